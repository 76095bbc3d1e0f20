import { currentDocument } from '@/foundation/state/currentDocument';
import { ne } from '../engine/conditions';
import { withCompanyDB } from '../files/activeStore';
import type { CompanyStore, Row } from '../schema/tables';
import { type Id, wholeNumber } from './wholeNumber';

/** Saved documents. */

type Document = Row<'order_table'>;

/** The one that was last changed for a customer. An order of bundles takes no other goods. */
export const lastDocumentFor = (
  db: CompanyStore,
  owner: Pick<Document, 'salesperson_id' | 'doc_type' | 'cust_code'>,
): Document | undefined =>
  db.from('order_table').where(owner).where(ne('has_event_items', true)).sort('updated_at', 'down').first();

/** The salesperson's documents of the current type. */
export const getOrderListBySalespersonId = (salespersonId: Id): Promise<Document[]> =>
  withCompanyDB(
    (db) =>
      db
        .from('order_table')
        .where({ salesperson_id: wholeNumber(salespersonId), doc_type: currentDocument.doc() ?? '' })
        .all(),
    [],
  );
