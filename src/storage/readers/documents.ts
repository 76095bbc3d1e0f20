import { ne } from '../engine/conditions';
import type { CompanyStore, Row } from '../schema/tables';

/** Saved documents. */

type Document = Row<'order_table'>;

/** The one that was last changed for a customer. An order of bundles takes no other goods. */
export const lastDocumentFor = (
  db: CompanyStore,
  owner: Pick<Document, 'salesperson_id' | 'doc_type' | 'cust_code'>,
): Document | undefined =>
  db.from('order_table').where(owner).where(ne('has_event_items', true)).sort('updated_at', 'down').first();
