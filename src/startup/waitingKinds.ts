/*
 * Goes through the items of the menu and keeps the saved kinds of which the active salesperson has
 * something to send by itself. Payments and documents that go along with another one still in the
 * store don't count. The result follows the order of the menu.
 */
import { sourcesOf } from '@/documents/companions';
import { isDocumentHere } from '@/documents/payments/documentPayment';
import { countSaved, type SavedKind } from '@/storage/access/savedCounts';
import { activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore } from '@/storage/schema/tables';
import { menu } from './menuEntries';
import type { Item } from './menuTypes';

const isWaiting = (db: CompanyStore, { count, documentType }: Item): boolean => {
  if (!count || countSaved(db, count) === 0) return false;
  const owner = { salesperson_id: activeSalesperson() };
  if (count === 'payment') {
    const payments = db.from('salesperson_payment').where({ ...owner, cancel_status: 0 });
    // One payment without its document here is enough: of two payments, one with its invoice and
    // one without, the kind is waiting.
    return payments.pick('with_doc_id').some(({ with_doc_id }) => !isDocumentHere(db, with_doc_id ?? ''));
  }
  // Without a documentType there are no sources to look up, so the count above decides alone.
  if (!documentType) return true;
  const documents = db.from('order_table').where({ ...owner, doc_type: documentType });
  return documents.pick('order_id').some(({ order_id }) => sourcesOf(db, 'document', order_id).length === 0);
};

/** The kinds of which the user has saved records that aren't sent with another document. */
export const waitingKinds = (db: CompanyStore): SavedKind[] =>
  menu
    .flat()
    .flatMap((entry) => ('items' in entry ? entry.items : []))
    .flatMap((item) => (item.count && isWaiting(db, item) ? [item.count] : []));
