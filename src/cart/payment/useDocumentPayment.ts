/*
 * Holds what is entered for a document's payment and saves it. The form starts from the payment
 * stored for the document, if there is one. Saving checks the date, stores the payment, flushes
 * the database and then sends the payment as a draft. Where online payment is mandatory it waits
 * until the back office has taken the draft; otherwise the sending goes on by itself and onSaved
 * follows at once.
 */
import { useEffect, useState } from 'react';
import { paidBefore } from '@/documents/companions';
import { paymentNumber, paymentOf } from '@/documents/payments/documentPayment';
import { canPayOnline, isPaidOnline } from '@/documents/payments/paidOnline';
import { storePayment } from '@/documents/payments/storePayment';
import { trimTrailingDecimal } from '@/foundation/helper/moneyTexts';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { flags, isOn, listOf } from '@/foundation/state/flags';
import { send, sendAndTell } from '@/outbox/send';
import { report } from '@/platform/report';
import { flush } from '@/platform/sqlite';
import { companyDB } from '@/storage/files/companyDB';
import { activeSalesperson } from '@/storage/files/companyList';
import { useStored } from '@/storage/useStored';
import { useIsOpen } from '@/widgets/useIsOpen';
import { type EnteredPayment, enteredBefore, isPossibleDate, paymentRecord } from './enteredPayment';
import type { OnlinePayment } from './PaymentGateway';
import { paymentText } from './paymentTexts';

export interface PaidDocument {
  readonly docId: string;
  readonly docType: string;
  readonly grandTotal: number;
  readonly custCode: string;
}

/** The form state of a document's payment. Saving stores it under the document's number. */
export const useDocumentPayment = (
  { docId, docType, grandTotal, custCode }: PaidDocument,
  onSaved: (payment: OnlinePayment) => void,
) => {
  const isOnlineOnly = isOn(flags.app_payment_online_mandatory);
  const isFull = isOn(flags.app_payment_online_full);
  // Copied first, because sort works in place and would reorder the list it was given.
  const [banks] = useState(() => [...listOf(flags.app_bank)].sort());
  // Taken once per form, so that storing, sending and the online check all use the same number,
  // also when the user saves again.
  const [paymentId] = useState(() => paymentNumber(companyDB(), docId, docType));
  const [fault, setFault] = useState('');
  // Fixed when the form opens, so the amount due doesn't move while the user types.
  const [open] = useState(() => trimTrailingDecimal(grandTotal - paidBefore(companyDB(), docId)));
  // A stored is_paid wins, even when it is false. Only without one do the amounts decide, and a
  // document with a total of 0 doesn't count as paid.
  const isPaid = useStored((db) => paymentOf(db, docId)?.is_paid, [docId]) ?? (grandTotal > 0 && open <= 0);
  // Later spreads override earlier ones. With full payment required and 70 open, an unpaid stored
  // amount of 50 becomes 70; a paid one stays as it was. An overpaid document starts at 0, not
  // below.
  const [entered, setEntered] = useState<EnteredPayment>(() => {
    const before = paymentOf(companyDB(), docId);
    const first: EnteredPayment = before
      ? enteredBefore(before, banks)
      : { amount: 0, method: 'Cash', bank: '', reference: '', date: new Date(), attachment: '' };
    return {
      ...first,
      ...(isFull && !before?.is_paid && { amount: Math.max(open, 0) }),
      ...(isOnlineOnly && first.method === 'Cash' && { method: 'Wire payment' }),
    };
  });

  const [kept, setKept] = useState(entered);
  // Compares by content: dates become text, so two Date objects for the same moment count as
  // equal.
  const hasChanges = (): boolean => JSON.stringify(entered) !== JSON.stringify(kept);

  const isOpen = useIsOpen();

  // Asks only for a payment that is already stored. The answer isn't used here, since isPaid
  // follows the stored row.
  useEffect(() => {
    if (canPayOnline() && paymentOf(companyDB(), docId)) void isPaidOnline(companyDB(), paymentId);
  }, [docId, paymentId]);

  const change = (changed: Partial<EnteredPayment>): void => {
    setFault('');
    setEntered((before) => ({ ...before, ...changed }));
  };

  const save = async (): Promise<void> => {
    if (!isPossibleDate(entered.date)) return setFault(paymentText('wrong_date'));
    const db = companyDB();
    const owner = { payment_id: paymentId, cust_code: custCode, salesperson_id: activeSalesperson() };
    try {
      // The total passed on is the open amount, not the document's: 70 open and 50 entered leave
      // 20 outstanding.
      storePayment(db, paymentRecord(entered, { ...owner, documentId: docId, total: open }));
      // From here closing asks no question, even if sending fails below.
      setKept(entered);
    } catch (error) {
      report(error, 'saving the payment of a document');
      return setFault(paymentText('not_saved'));
    }
    // If the browser has no space for it, the app shows a warning elsewhere. The payment is still in memory.
    await flush().catch(() => {});
    const item = { kind: 'payment', id: paymentId, as: 'draft' } as const;
    if (isOnlineOnly) {
      const { isTaken, reason } = await send(db, item.kind, item.id, item.as);
      // The form stays open with the reason. The payment is stored already, and another save uses
      // the same number.
      if (!isTaken) return setFault(reason ?? currentLanguage.language().no_connection);
      // The user may have gone on without waiting for the reply.
      if (!isOpen()) return;
    } else void sendAndTell(db, item);
    onSaved({ payment_id: paymentId, cust_code: custCode, payment_amount: entered.amount });
  };

  return { open, paymentId, banks, entered, change, hasChanges, save, fault, isPaid, isOnlineOnly, isFull };
};
