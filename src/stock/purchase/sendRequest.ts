/*
 * Submits or cancels a request and tells the user how it went. Both functions call `watchUser`
 * before sending and read its result only once the outcome is known.
 */
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { tellResult, watchUser } from '@/navigation/watchUser';
import { offerNextStep } from '@/outbox/offerNextStep';
import { send } from '@/outbox/send';
import type { CompanyStore } from '@/storage/schema/tables';
import { confirmCancel } from './confirmCancel';
import { submitRequest } from './requestActions';
import { requestText } from './requestTexts';

/** Submits a request and tells the user the result. Returns whether the office accepted it. */
export const transferRequest = async (
  db: CompanyStore,
  id: string,
  staysAsDraft?: boolean,
): Promise<boolean> => {
  const userState = watchUser();
  const outcome = await submitRequest(db, id, staysAsDraft);
  const { tran_order_success, tran_order_fail } = currentLanguage.language();
  if (!outcome.isTaken) {
    // A repeat runs the whole function again with the same id and draft choice, so it concerns the
    // same request, and a further failure offers the next step again.
    const again = () => transferRequest(db, id, staysAsDraft);
    return offerNextStep(
      userState(),
      { outcome, name: id, failure: tran_order_fail, noAnswer: requestText('no_answer') },
      { again },
    );
  }
  tellResult(userState(), `${id}\n\n${tran_order_success}`, 'good');
  return true;
};

/** Drafts are cancelled at the office too, because it may have received them. */
export const cancelRequest = async (db: CompanyStore, id: string): Promise<void> => {
  // The watch starts only after the question is answered, so the time spent in the dialog isn't
  // part of it.
  if (!(await confirmCancel(db, id))) return;
  const userState = watchUser();
  const { isTaken, isLater, reason } = await send(db, 'purchaseRequest', id, 'cancelled');
  const { doc_deleted, del_order_fail } = currentLanguage.language();
  // A cancellation that is left for later is also reported as deleted.
  const isGone = isTaken || isLater;
  // Without a reason the last part drops out, leaving no empty lines at the end.
  const message = [id, isGone ? doc_deleted : del_order_fail, reason].filter(Boolean).join('\n\n');
  tellResult(userState(), message, isGone ? 'good' : 'bad');
};
