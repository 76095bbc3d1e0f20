import { entryOf } from '@/outbox/entries';
import type { Outcome } from '@/outbox/kind';
import { KINDS } from '@/outbox/kinds';
import { send, sendAndTell } from '@/outbox/send';
import type { CompanyStore } from '@/storage/schema/tables';
import { changeRequest, DOC_STATUS, letGoOfRequest, type PurchaseRequest } from './requestData';

/** What becomes of a purchase request: an order of the office, a draft, or nothing. */

const KIND = 'purchaseRequest';

/** A draft that was opened stays here when it is sent from there. */
export const submitRequest = async (db: CompanyStore, id: string, staysAsDraft = false): Promise<Outcome> => {
  const draft = staysAsDraft && db.get('purchase_request_coll', id);
  const outcome = await send(db, KIND, id);
  if (outcome.isTaken && draft) db.upsert('purchase_request_coll', draft);
  return outcome;
};

/** Keeps it under the drafts. */
export const keepAsDraft = (db: CompanyStore, request: PurchaseRequest): void => {
  const { doc_id: id } = request;
  db.write(() => {
    changeRequest(db, request, { doc_status: DOC_STATUS.draft });
    letGoOfRequest(db, id);
  });
  void sendAndTell(db, { kind: KIND, id, as: 'draft' });
};

/** What may have reached the office is cancelled there. */
export const clearRequest = (db: CompanyStore, id: string): void => {
  letGoOfRequest(db, id);
  if (entryOf(db, { kind: KIND, id })?.sent_as) void sendAndTell(db, { kind: KIND, id, as: 'cancelled' });
  else db.write(() => KINDS[KIND].remove(db, id));
};
