import { draftNumber, forgetDraft } from '@/documents/draft';
import { type PaymentEntry, storePayment } from '@/documents/payments/storePayment';
import { PAYMENT } from '@/foundation/constants/values';
import { report } from '@/platform/report';
import { flush } from '@/platform/sqlite';
import type { CompanyStore } from '@/storage/schema/tables';

/** Whether the payment was transferred in the meantime. It must not be restored, because it is final. */
const isGone = (db: CompanyStore, payment_id: string | undefined): boolean =>
  payment_id !== undefined && !db.from('salesperson_payment').where({ payment_id }).exists();

/**
 * Saves a payment under its own number, or under the number reserved for the entry, which its photos already
 * use. Returns the number, or `undefined` when saving failed.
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
    // If the browser has no space for it, the app shows a warning elsewhere. The payment is still in memory.
    await flush().catch(() => {});
    return saved;
  } catch (error) {
    report(error, 'saving a payment');
    return undefined;
  }
};
