import { useCallback, useContext, useEffect, useRef, useState } from 'react';
import type { TextInput } from 'react-native';
import { draftNumber, keptNumber } from '@/documents/draft';
import { BIND_TYPE_PAYMENT, FROM_PAYMENT, FROM_SAVED_PAYMENT, PAYMENT } from '@/foundation/constants/values';
import { getFormattedDate } from '@/foundation/helper/dateTexts';
import { choose } from '@/foundation/messages';
import { dropNoticesAbout } from '@/foundation/state/notices';
import { IsShown } from '@/navigation/shownArea';
import { useAskToDrop } from '@/navigation/useAskToDrop';
import { useScreen } from '@/navigation/useScreen';
import { uploadsOf } from '@/storage/access/uploadBindings';
import { companyDB } from '@/storage/files/companyDB';
import { activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore } from '@/storage/schema/tables';
import { useStored } from '@/storage/useStored';
import { useLatest } from '@/widgets/useLatest';
import { useTexts } from '@/widgets/useTexts';
import { chequePhoto, dropChequePhoto, entryPhotos } from './chequePhoto';
import {
  CASH,
  CHEQUE,
  dateForNext,
  type EnteredPayment,
  NOTHING_ENTERED,
  storedEntry,
} from './enteredPayment';
import { appliedTotal, discardAll, settledDocuments, storedDebts } from './knockOff';
import { keepPayment, keptPayment } from './paymentDraft';
import { paymentText } from './paymentTexts';
import { useDebts } from './useDebts';

declare module '@/navigation/params' {
  interface ScreenParams {
    Payment: {
      /** The number of the saved payment to change. */
      editPayment?: string;
    };
  }
}

const openedPayment = (payment_id: string | undefined) => {
  const payment = payment_id ? companyDB().get('salesperson_payment', payment_id) : undefined;
  if (!payment) return undefined;
  const customer = companyDB().get('customer_table', payment.cust_code);
  return { payment, name: customer?.cust_company_name ?? '' };
};

/** The notice that offers to bring a cleared payment back, until the next one is begun. */
export const CLEARED_PAYMENT = 'cleared payment';

/** In ms. The amount field can't get the focus before the message has closed. */
const MESSAGE_CLOSES = 400;

/** The state of the payment form. */
export const usePayment = () => {
  const texts = useTexts();
  const screen = useScreen<'Payment'>();
  const salesperson = activeSalesperson();
  const [opened] = useState(() => openedPayment(screen.getParam('editPayment')));
  const stored = opened?.payment;
  const [first] = useState(() =>
    opened
      ? { entered: storedEntry(opened.payment, opened.name), knockOff: storedDebts(opened.payment) }
      : keptPayment(companyDB(), salesperson),
  );
  const [entered, setEntered] = useState(first.entered);
  const debts = useDebts(first.knockOff);
  const { knockOff, change: changeDebts, load, loadUnapplied, clear: clearDebts } = debts;
  const allowLeaving = useAskToDrop(opened && [entered, settledDocuments(knockOff)]);
  const enter = useCallback((changed: Partial<EnteredPayment>) => {
    const day = changed.date && { dateChosen: getFormattedDate() };
    setEntered((before) => ({ ...before, ...changed, ...day }));
  }, []);

  useEffect(() => {
    if (stored) loadUnapplied(stored.cust_code, stored.payment_id);
  }, [stored, loadUnapplied]);

  // Debts may have been settled in another area while this screen stayed rendered.
  const isShown = useContext(IsShown);
  const loadAgain = useLatest(() => {
    if (!stored && entered.cust_code) void load(entered.cust_code);
  });
  useEffect(() => {
    if (isShown) loadAgain();
  }, [isShown, loadAgain]);

  useEffect(() => {
    if (!stored) keepPayment(companyDB(), salesperson, { entered, knockOff });
  }, [stored, salesperson, entered, knockOff]);

  useEffect(() => () => dropNoticesAbout(CLEARED_PAYMENT), []);

  /** The payment's current or future number, under which its photos are stored. */
  const number = () => stored?.payment_id ?? draftNumber(companyDB(), PAYMENT, salesperson);
  /** Without a number, the payment has no photos. */
  const numberSoFar = (db: CompanyStore) => stored?.payment_id ?? keptNumber(db, PAYMENT, salesperson);
  const photos =
    useStored((db) => {
      const own = numberSoFar(db);
      return own ? uploadsOf(db, own).where({ upload_bind_type: BIND_TYPE_PAYMENT }).count() : 0;
    }) ?? 0;

  const chooseCustomer = () => {
    dropNoticesAbout(CLEARED_PAYMENT);
    const onGoBack = ({ cust_code, cust_name }: Pick<EnteredPayment, 'cust_code' | 'cust_name'>) => {
      if (cust_code !== entered.cust_code) clearDebts();
      // The customer list has emptied the draft if the user starts over.
      const kept = stored ? entered : keptPayment(companyDB(), salesperson).entered;
      setEntered({ ...kept, ...dateForNext(entered), cust_code, cust_name });
      load(cust_code, stored?.payment_id);
    };
    const payment = stored?.payment_id;
    if (payment) screen.navigate('EditCustomerSelect', { from: FROM_SAVED_PAYMENT, payment, onGoBack });
    else screen.navigate('CustomerSelection', { from: FROM_PAYMENT, onGoBack });
  };

  const chooseMethod = async () => {
    const methods = [CASH, CHEQUE] as const;
    const options = methods.map((method) => ({
      text: paymentText(method),
      method,
      isCurrent: method === entered.method,
    }));
    const chosen = await choose(texts.payment_method, options);
    if (chosen?.method === CASH) {
      enter({ method: CASH, cheque: undefined });
      const own = numberSoFar(companyDB());
      if (own) dropChequePhoto(companyDB(), own);
    }
    if (chosen?.method !== CHEQUE) return;
    enter({ method: CHEQUE });
    screen.navigate(stored ? 'EditPaymentMethod' : 'PaymentMethod', {
      cheque: entered.cheque,
      bind_id: number(),
      onChequeSaved: (cheque) => enter({ cheque }),
    });
  };

  /** Changing the amount discards how it was distributed. */
  const enterAmount = (amount: number) => {
    enter({ amount });
    changeDebts((before) => (appliedTotal(before) > 0 ? discardAll(before) : before));
  };

  const amountField = useRef<TextInput>(null);

  /**
   * Prepares the next payment. A chosen date is kept, since users enter several payments for one day. Returns a
   * function that brings the former payment back.
   */
  const clear = () => {
    const photos = entryPhotos(companyDB(), salesperson);
    const taken = photos.all();
    photos.delete();
    setEntered(({ date, dateChosen }) => ({ ...NOTHING_ENTERED, date, dateChosen }));
    clearDebts();
    return () => {
      companyDB().upsert('salesperson_upload_v2', taken);
      setEntered(entered);
      changeDebts(() => knockOff);
      void load(entered.cust_code);
    };
  };

  return {
    screen,
    salesperson,
    /** The saved payment that is being changed, in its original state. */
    opened,
    entered,
    enter,
    enterAmount,
    amountField,
    focusAmount: () => setTimeout(() => amountField.current?.focus(), MESSAGE_CLOSES),
    debts,
    photos,
    number,
    /** The photo of the cheque or transfer. */
    attachment: () => {
      const own = numberSoFar(companyDB());
      return own ? chequePhoto(companyDB(), own) : '';
    },
    chooseCustomer,
    chooseMethod,
    clear,
    /** Closes a saved payment. */
    close: () => {
      allowLeaving();
      screen.goBack();
    },
  };
};

export type PaymentForm = ReturnType<typeof usePayment>;
