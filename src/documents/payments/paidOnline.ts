import { flags, isOn } from '@/foundation/state/flags';
import { timeout } from '@/server/reachability';
import { v3api_getPaymentBillInfo } from '@/server/rest/v3api_get';
import type { CompanyStore } from '@/storage/schema/tables';

/** Money that is paid on the office's payment page: it counts when the office says so. */

/** Asks the office, and notes it with the stored payment. Nothing when there is no answer. */
export const isPaidOnline = async (db: CompanyStore, payment_id: string): Promise<boolean | undefined> => {
  const answer = await v3api_getPaymentBillInfo(payment_id);
  if (typeof answer !== 'object') return undefined;
  const isPaid = answer.bill.some(({ bill_state }) => bill_state === 'paid');
  if (isPaid) db.from('salesperson_payment').where({ payment_id }).update({ is_paid: true });
  return isPaid;
};

const TRIES = 4;
const BETWEEN_TRIES = 1000;

/** For who comes from the payment page: the office may hear of the money some seconds later. */
export const isSoonPaidOnline = async (db: CompanyStore, payment_id: string): Promise<boolean> => {
  for (let tries = 1; tries <= TRIES; tries += 1) {
    if (await isPaidOnline(db, payment_id)) return true;
    if (tries < TRIES) await timeout(BETWEEN_TRIES);
  }
  return false;
};

export const canPayOnline = (): boolean =>
  isOn(flags.app_payment_online) || isOn(flags.app_payment_online_mandatory);

const LONGEST_WAIT = 3000;

/** Asks what was paid for a document through a link, which this phone doesn't hear of, before it is given up. */
export const notePaidOnline = async (db: CompanyStore, with_doc_id: string): Promise<void> => {
  const open = db.from('salesperson_payment').where({ with_doc_id, is_paid: false }).pick('payment_id');
  if (open.length === 0 || !canPayOnline()) return;
  const answers = Promise.all(open.map(({ payment_id }) => isPaidOnline(db, payment_id)));
  await Promise.race([answers, timeout(LONGEST_WAIT)]);
};
