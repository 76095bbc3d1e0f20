/*
 * Puts the payment screen together around one form: the top, the list, the figures and the footer
 * work from the entered values and the knock-off state that `usePayment` returns. Presses on
 * documents don't edit that state directly but pass `change` a function that turns the state
 * before into the next one. A single `open` value decides which of the screen's own windows is
 * wanted. The details of a document are held apart from it by `useDocDetails`, and the unapplied
 * window is hidden while they are shown.
 */
import { useState } from 'react';
import { tell } from '@/foundation/messages';
import { useOnFocus } from '@/navigation/useScreen';
import { SendingBar } from '@/outbox/SendingBar';
import { AboveKeyboard } from '@/widgets/AboveKeyboard';
import { shade } from '@/widgets/theme';
import { useLatest } from '@/widgets/useLatest';
import { useTexts } from '@/widgets/useTexts';
import { DocDetailsModal } from '../statements/DocDetailsModal';
import { useDocDetails } from '../statements/useDocDetails';
import { ChequeCalendarModal } from './ChequeCalendarModal';
import { DebtList, type WhenEmpty } from './DebtList';
import type { Debt } from './debts';
import { timeOn } from './enteredPayment';
import { KnockOffAmountModal } from './KnockOffAmountModal';
import { appliedTotal, chosenFigures, proposal, settle, showMonth, toggleChosen } from './knockOff';
import { PaymentFigures } from './PaymentFigures';
import { PaymentFooter } from './PaymentFooter';
import { PaymentTop } from './PaymentTop';
import { paymentText } from './paymentTexts';
import { UnappliedInfoModal } from './UnappliedInfoModal';
import { usePayment } from './usePayment';
import { usePaymentActions } from './usePaymentActions';
import { usePaymentHeader } from './usePaymentHeader';

/**
 * Months count from 0, so this is 1 January 2019 in local time.
 */
const FIRST_DAY = new Date(2019, 0, 1);

/** A customer's payment, and the documents that it settles. */
export const Payment = () => {
  const texts = useTexts();
  const form = usePayment();
  // The id that the payment actions report through `setSent`, passed on to the sending bar.
  const [sent, setSent] = useState('');
  const actions = usePaymentActions(form, setSent);
  usePaymentHeader(form, actions);
  const details = useDocDetails();
  // A debt stands for its own amount window, so at most one of the three is open and no second
  // state has to be kept in step.
  const [open, setOpen] = useState<'date' | 'unapplied' | Debt>();
  const close = () => setOpen(undefined);
  // A refused payment can be opened from a notice in such a window, which would cover it.
  useOnFocus(() => () => {
    close();
    details.close();
  });

  const { entered, enter, debts, opened } = form;
  const { knockOff, change } = debts;
  // Derived from the selected documents rather than stored, so deselecting the last one also ends
  // the selection.
  const isChoosing = chosenFigures(knockOff).count > 0;

  // A long press starts a selection only while nothing is applied: with 50 applied and nothing
  // selected it is ignored.
  const choose = useLatest((debt: Debt) => {
    if (isChoosing || appliedTotal(knockOff) === 0) change((before) => toggleChosen(before, debt.key));
  });
  // A tap adds to or takes from a selection if there is one. Otherwise it opens the amount window,
  // which needs an entered amount and a document that isn't in progress.
  const press = useLatest((debt: Debt) => {
    if (isChoosing) choose(debt);
    else if (entered.amount !== 0 && !debt.isInProgress) setOpen(debt);
  });
  const showPlace = useLatest((place: number) => change((before) => showMonth(before, place)));
  const retry = useLatest(() => debts.load(entered.cust_code, opened?.payment.payment_id));

  // This is `false` without documents, which `|| undefined` below turns into a missing foot.
  const figures = knockOff.debts.length > 0 && (
    <PaymentFigures knockOff={knockOff} amount={entered.amount} onChange={change} />
  );
  // Before that they only repeat the outstanding amount.
  const areFiguresPinned = isChoosing || entered.amount !== 0;

  // The order matters: a missing customer comes first, and a stored payment without documents must
  // not be mistaken for a customer who owes nothing.
  const whenEmpty = (): WhenEmpty => {
    if (entered.cust_code === '')
      return { emptyText: texts.plz_sel_cust, emptyWhy: paymentText('debts_here') };
    if (knockOff.isStored) {
      const emptyAction = { text: paymentText('show_debts'), onPress: retry };
      return { emptyText: paymentText('settles_nothing'), emptyAction };
    }
    const emptyText = debts.loading === 'none' ? texts.no_aging : texts.no_outstanding;
    return { emptyText, emptyWhy: paymentText('owes_nothing') };
  };

  // The debt is the object from the moment its window opened, and the list may have changed since,
  // so its key is looked up in the current documents first. Discarding arrives here as an amount
  // of 0.
  const settleOne = ({ key }: Debt, amount: number): void => {
    close();
    if (knockOff.debts.some((debt) => debt.key === key)) change((before) => settle(before, key, amount));
    else tell(texts.invalid_selection, 'danger');
  };

  return (
    <AboveKeyboard>
      <DebtList
        head={<PaymentTop form={form} />}
        foot={areFiguresPinned ? undefined : figures || undefined}
        {...whenEmpty()}
        debts={knockOff.debts}
        months={knockOff.months}
        month={knockOff.month}
        loading={debts.loading}
        onMonth={showPlace}
        onPress={press}
        onLongPress={choose}
        onRetry={retry}
      />
      {areFiguresPinned && figures}
      <SendingBar kind="payment" id={sent} colour={shade.accent} />
      <PaymentFooter
        form={form}
        actions={actions}
        onDate={() => setOpen('date')}
        onUnapplied={() => setOpen('unapplied')}
      />

      {typeof open === 'object' && (
        <KnockOffAmountModal
          debt={open}
          remaining_bal={proposal(knockOff, open, entered.amount)}
          onClose={close}
          save={(amount) => settleOne(open, amount)}
          discard={() => settleOne(open, 0)}
        />
      )}
      {open === 'date' && (
        <ChequeCalendarModal
          title={paymentText('date')}
          date={entered.date ?? new Date()}
          minDate={FIRST_DAY}
          onClose={(day) => {
            // Runs without a day too, and then the entered date stays as it is.
            close();
            if (day) enter({ date: timeOn(day) });
          }}
        />
      )}
      <UnappliedInfoModal
        triggerModal={open === 'unapplied' && !details.shown}
        data={knockOff.unappliedDocuments}
        onClose={close}
        getDocDetails={details.getDocDetails}
      />
      {details.shown && (
        <DocDetailsModal
          key={details.shown.code}
          modalOpen
          hidePDF
          docs={details.shown.docs}
          docDetails={details.shown.docDetails}
          onClose={details.close}
        />
      )}
    </AboveKeyboard>
  );
};
