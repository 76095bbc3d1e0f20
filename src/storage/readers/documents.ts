import { ne } from '../engine/conditions';
import type { CompanyStore, Row } from '../schema/tables';

type Document = Row<'order_table'>;

/**
 * The customer's document that was changed last, ignoring orders of bundles, which can't take other products.
 */
export const lastDocumentFor = (
  db: CompanyStore,
  owner: Pick<Document, 'salesperson_id' | 'doc_type' | 'cust_code'>,
): Document | undefined =>
  db.from('order_table').where(owner).where(ne('has_event_items', true)).sort('updated_at', 'down').first();
