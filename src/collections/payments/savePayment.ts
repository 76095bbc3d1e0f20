import { draftNumber, forgetDraft } from '@/documents/draft';
import { type PaymentEntry, storePayment } from '@/documents/payments/storePayment';
import { PAYMENT } from '@/foundation/constants/values';
import { report } from '@/platform/report';
import { flush } from '@/platform/sqlite';
import type { CompanyStore } from '@/storage/schema/tables';

/** One that has left this phone meanwhile is not brought back: the office has it for good. */
const isGone = (db: CompanyStore, payment_id: string | undefined): boolean =>
  payment_id !== undefined && !db.from('salesperson_payment').where({ payment_id }).exists();

/**
 * Saves a payment under the number of its entry, where its photos are, or under its own. Answers the number,
 * or nothing when it could not be saved.
 */
export const savePayment = async (db: CompanyStore, entry: PaymentEntry): Promise<string | undefined> => {
  const { salesperson_id } = entry;
  try {
    const saved = db.write(() => {
      if (isGone(db, entry.payment_id)) return undefined;
      const payment_id = entry.payment_id ?? draftNumber(db, PAYMENT, salesperson_id);
      storePayment(db, { ...entry, payment_id });
      if (!entry.payment_id) forgetDraft(db, PAYMENT, salesperson_id);
      return payment_id;
    });
    // When the browser can't keep it the window says so; the payment is here and can be sent.
    await flush().catch(() => {});
    return saved;
  } catch (error) {
    report(error, 'saving a payment');
    return undefined;
  }
};
