import { flags, isOn } from '@/foundation/state/flags';
import { timeout } from '@/server/reachability';
import { v3api_getPaymentBillInfo } from '@/server/rest/v3api_get';
import { any, eq } from '@/storage/engine/conditions';
import type { CompanyStore } from '@/storage/schema/tables';

/** Payments made on the server's payment page. They count as paid once the server confirms them. */

/** Asks the server and updates the stored payment. Returns `undefined` if there is no answer. */
export const isPaidOnline = async (db: CompanyStore, payment_id: string): Promise<boolean | undefined> => {
  const answer = await v3api_getPaymentBillInfo(payment_id);
  if (typeof answer !== 'object') return undefined;
  const isPaid = answer.bill.some(({ bill_state }) => bill_state === 'paid');
  if (isPaid) db.from('salesperson_payment').where({ payment_id }).update({ is_paid: true });
  return isPaid;
};

const TRIES = 4;
const BETWEEN_TRIES = 1000;

/**
 * Retries for some seconds after the user returns from the payment page, because the server may learn of the
 * payment later.
 */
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

/**
 * Payments through a link aren't reported to the device. Call this before a payment, or the document that it is
 * for, is deleted.
 */
export const notePaidOnline = async (db: CompanyStore, number: string): Promise<void> => {
  if (!number) return;
  const open = db
    .from('salesperson_payment')
    .where(eq('is_paid', false), any(eq('with_doc_id', number), eq('payment_id', number)))
    .pick('payment_id');
  if (open.length === 0 || !canPayOnline()) return;
  const answers = Promise.all(open.map(({ payment_id }) => isPaidOnline(db, payment_id)));
  await Promise.race([answers, timeout(LONGEST_WAIT)]);
};
