/*
 * Saves, sends, prints and clears a payment on behalf of its form. Saving actions go through
 * `saveThen`, which checks the entries, stores the record, empties or closes the form and only
 * then hands the number and record to the action's own follow-up. Follow-ups send a draft, start
 * the transfer, open the PDF or print. `opened` decides most branches: it is set for a payment
 * that was saved before and missing for a new one. A ref holds the position that a new payment
 * records as its remark.
 */
import { useRef } from 'react';
import { agreedPosition } from '@/documents/agreedPosition';
import type { PaymentEntry } from '@/documents/payments/storePayment';
import { PAYMENT } from '@/foundation/constants/values';
import { shownAmount } from '@/foundation/helper/moneyTexts';
import { once } from '@/foundation/helper/once';
import { notify, tell, tellMissing } from '@/foundation/messages';
import { notifySaved } from '@/foundation/notifySaved';
import { rulesFor } from '@/foundation/state/documentRules';
import { flags, isOn } from '@/foundation/state/flags';
import { navigate, show } from '@/navigation/go';
import { useIsConnected } from '@/navigation/useIsConnected';
import { useOnFocus } from '@/navigation/useScreen';
import { watchUser } from '@/navigation/watchUser';
import { sendAndTell } from '@/outbox/send';
import { hasPrinter } from '@/output/printer/withPrinter';
import type { Position } from '@/platform/location';
import { companyDB } from '@/storage/files/companyDB';
import { useLatest } from '@/widgets/useLatest';
import { useTexts } from '@/widgets/useTexts';
import { paymentFault, paymentRecord } from './enteredPayment';
import { appliedTotal, stillOwed } from './knockOff';
import { paymentText } from './paymentTexts';
import { generateThermalPrint, paymentReceiptData } from './receipt';
import { savePayment } from './savePayment';
import { transferPayment } from './transferPayment';
import { CLEARED_PAYMENT, type PaymentForm } from './usePayment';

/** The actions of the payment form. Only one runs at a time, however often a button is tapped. */
export const usePaymentActions = (form: PaymentForm, onSent: (paymentId: string) => void) => {
  const texts = useTexts();
  const isConnected = useIsConnected();
  const { opened, entered, salesperson, debts } = form;
  // An empty customer code counts as not begun. `transfer` passes this test on for a new payment,
  // whose form has already been cleared by then.
  const hasBegun = useLatest(() => form.entered.cust_code !== '');

  const position = useRef<Position>(null);
  // Returns at once and lets the search go on. Until a position arrives the ref keeps its value,
  // and a search without a result changes nothing.
  const findPosition = (): undefined => {
    agreedPosition().then((found) => {
      if (found) position.current = found;
    });
  };
  useOnFocus(findPosition);

  /** The next payment may be taken elsewhere, so the old position must not be reused. */
  const startAnew = () => {
    position.current = null;
    findPosition();
    // The result of `clear` is passed on because the `clear` action below uses it as its undo
    // handler.
    return form.clear();
  };

  const place = (): string => {
    // Without a position both numbers fall back to 0, so the text is "0,0". Latitude 3.1 and
    // longitude 101.6 give "3.1,101.6".
    const { latitude = 0, longitude = 0 } = position.current ?? {};
    return `${latitude},${longitude}`;
  };

  // Builds the record from the current entries. A new payment has no `payment_id` yet, and its
  // remark is the position. An opened one keeps its id and its remark, so editing it elsewhere
  // does not change the recorded place.
  const record = (): PaymentEntry =>
    paymentRecord(entered, debts.knockOff, {
      payment_id: opened?.payment.payment_id,
      salesperson_id: salesperson,
      payment_remark: opened ? opened.payment.payment_remark : place(),
      attachment: form.attachment(),
    });

  /** Money that could settle invoices must not stay unapplied by mistake. */
  const savedText = ({ unapplied_amount }: PaymentEntry): string => {
    // With a stored knock-off, what is owed is the opened payment's outstanding amount less what
    // is applied now: 500 outstanding and 300 applied leave 200. If 50 of the payment is then
    // unapplied and the flag is on, the warning appears instead of the plain text.
    const owed = debts.knockOff.isStored
      ? (opened?.payment.outstanding_amount ?? 0) - appliedTotal(debts.knockOff)
      : stillOwed(debts.knockOff);
    const isForgotten = isOn(flags.app_payment_ko) && owed > 0 && Number(unapplied_amount) > 0;
    return isForgotten
      ? paymentText('saved_unapplied', { amount: shownAmount(unapplied_amount) })
      : texts.payment_saved;
  };

  const refuse = (message: string): void => {
    tell(message, 'danger');
  };

  /** Whether the payment can be saved; otherwise tells the user why not. */
  const isRight = (): boolean => {
    const isCutOff = isOn(flags.checkout_restrict_save) && !isConnected;
    if (isCutOff) {
      notify(texts.not_connected, { tone: 'bad' });
      return false;
    }
    // Where a customer, amount or method is lacking, the message comes with the form function that
    // leads to that entry. It is not awaited, so the result is false before the user has reacted.
    const wrong = paymentFault(entered, debts.knockOff, form.attachment() !== '', texts);
    if (wrong?.lacks === 'customer') void tellMissing(wrong.text, form.chooseCustomer);
    else if (wrong?.lacks === 'amount') void tellMissing(wrong.text, form.focusAmount);
    else if (wrong?.lacks === 'method') void tellMissing(wrong.text, form.chooseMethod);
    else if (wrong) refuse(wrong.text);
    return !wrong;
  };

  /**
   * Saves the payment and clears the form. `next` gets the number and the saved record, since the form is
   * empty by then.
   */
  const saveThen = (next: (paymentId: string, saved: PaymentEntry) => unknown): Promise<void> =>
    once('payment', async () => {
      if (!isRight()) return;
      // Taken before the form is emptied below, and handed to `next` afterwards.
      const entry = record();
      const paymentId = await savePayment(companyDB(), entry);
      if (!paymentId) {
        // An opened payment that is no longer in the database gets its own message. Either way the
        // function returns before the form is closed or cleared, so the entries stay.
        const isGone = opened && !companyDB().get('salesperson_payment', opened.payment.payment_id);
        return refuse(paymentText(isGone ? 'gone' : 'not_saved'));
      }
      if (opened) form.close();
      else startAnew();
      next(paymentId, entry);
    });

  /** Sends a draft at once, which can still be changed. */
  const sendDraft = (id: string): void => {
    void sendAndTell(companyDB(), { kind: 'payment', id, as: 'draft' });
  };

  const sharePdf = (): Promise<void> =>
    saveThen((paymentId) => {
      sendDraft(paymentId);
      // Read back from the database, since the PDF screen takes the stored row and not just the
      // number.
      const paymentData = companyDB().get('salesperson_payment', paymentId);
      if (paymentData) navigate('PaymentPDF', { paymentData });
    });

  return {
    save: () =>
      saveThen((paymentId, saved) => {
        sendDraft(paymentId);
        notifySaved(savedText(saved));
      }),

    transfer: () =>
      saveThen((paymentId) => {
        onSent(paymentId);
        // `opened` is the value this render captured, so it still tells which kind of payment was
        // sent although the form has been closed.
        const userState = watchUser(opened ? { place: 'EditSavedPayment' } : { place: 'Payment', hasBegun });
        void transferPayment(companyDB(), paymentId, userState);
      }),

    /** A new payment is saved first, because its receipt contains the number. */
    print: async (): Promise<void> => {
      // An opened payment already has its number, so nothing is saved here. The receipt is built
      // from the current entries and that number.
      if (opened) {
        const data = paymentReceiptData(companyDB(), record(), opened.payment.payment_id);
        return once('payment', () => generateThermalPrint(data));
      }
      const share = rulesFor(PAYMENT).isPdfBlocked ? undefined : sharePdf;
      // Checked before the printer is looked for, so that an incomplete payment stops early.
      // `saveThen` checks again, because the entries or the connection may change during the wait.
      if (!isRight() || !(await hasPrinter(share))) return;
      await saveThen(async (paymentId, saved) => {
        sendDraft(paymentId);
        const data = paymentReceiptData(companyDB(), saved, paymentId);
        notifySaved(savedText(saved));
        await generateThermalPrint(data);
      });
    },

    clear: () =>
      once('payment', async () => {
        if (!opened) {
          // `startAnew()` runs right here, not on the tap: it clears the form while the action is
          // built, and the function it returns becomes the undo handler.
          const action = { text: texts.undo.toUpperCase(), onPress: startAnew() };
          return notify(paymentText('cleared'), { about: CLEARED_PAYMENT, action });
        }
        // The saved payment stays unchanged. There is only one form for new payments, so that no two share a
        // number.
        form.close();
        show('Payment');
      }),
  };
};

export type PaymentActions = ReturnType<typeof usePaymentActions>;
