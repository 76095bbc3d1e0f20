import type { Outcome } from '@/outbox/kind';
import { KINDS } from '@/outbox/kinds';
import { entryOf } from '@/outbox/outboxTable';
import { send, sendAndTell } from '@/outbox/send';
import type { CompanyStore } from '@/storage/schema/tables';
import { changeRequest, DOC_STATUS, letGoOfRequest, type PurchaseRequest } from './requestData';

/** Submits a purchase request, saves it as a draft, or discards it. */

const KIND = 'purchaseRequest';

/** With `staysAsDraft`, the draft remains on the phone after it was sent. */
export const submitRequest = async (db: CompanyStore, id: string, staysAsDraft = false): Promise<Outcome> => {
  const draft = staysAsDraft && db.get('purchase_request_coll', id);
  const outcome = await send(db, KIND, id);
  if (outcome.isTaken && draft) db.upsert('purchase_request_coll', draft);
  return outcome;
};

export const keepAsDraft = (db: CompanyStore, request: PurchaseRequest): void => {
  const { doc_id: id } = request;
  db.write(() => {
    changeRequest(db, request, { doc_status: DOC_STATUS.draft });
    letGoOfRequest(db, id);
  });
  void sendAndTell(db, { kind: KIND, id, as: 'draft' });
};

/** If the office may have received the request, it is cancelled there too. */
export const clearRequest = (db: CompanyStore, id: string): void => {
  letGoOfRequest(db, id);
  if (entryOf(db, { kind: KIND, id })?.sent_as) void sendAndTell(db, { kind: KIND, id, as: 'cancelled' });
  else db.write(() => KINDS[KIND].remove(db, id));
};
