/*
 * Lists the active salesperson's stored payments and lets each be opened, deleted or transferred.
 * Deleting and transferring ask first and share one `once` key, so a question about one payment
 * also holds back the other action. Payments can start being sent at any time, so every action
 * checks `isUnderWay` right before it acts, not just when the row is drawn. The work itself is
 * left to `cancelPayment` and `transferPayment`.
 */
import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { notePaidOnline } from '@/documents/payments/paidOnline';
import { PAYMENT } from '@/foundation/constants/values';
import { once } from '@/foundation/helper/once';
import { askToRemove, askWhich, notify } from '@/foundation/messages';
import { rulesFor } from '@/foundation/state/documentRules';
import { flags, isOn } from '@/foundation/state/flags';
import { show } from '@/navigation/go';
import { useHeader } from '@/navigation/useHeader';
import { useIsConnected } from '@/navigation/useIsConnected';
import { useScreen } from '@/navigation/useScreen';
import { nameOf } from '@/outbox/kinds';
import { isUnderWay } from '@/outbox/progress';
import { isInMenu } from '@/startup/isInMenu';
import { companyDB } from '@/storage/files/companyDB';
import { activeSalesperson } from '@/storage/files/companyList';
import { useStored } from '@/storage/useStored';
import { SearchableList } from '@/widgets/SearchableList';
import { shade, space } from '@/widgets/theme';
import { useLatest } from '@/widgets/useLatest';
import { useTexts } from '@/widgets/useTexts';
import { paymentText } from './paymentTexts';
import { SavedPaymentItem } from './SavedPaymentItem';
import { isChangeable, type SavedPaymentEntry, savedPayments } from './savedPayments';
import { cancelPayment, transferPayment } from './transferPayment';

/**
 * Defined outside the component, so the list gets the same functions at each render.
 */
const idOf = ({ payment_id }: SavedPaymentEntry): string => payment_id;
const customerOf = ({ cust_company_name }: SavedPaymentEntry): string => cust_company_name;

/**
 * Deleting is allowed unless the payment rules list it as a restriction.
 */
const mayDelete = (): boolean => !rulesFor(PAYMENT).restrictions('payment_list').includes('delete');

/** The payments on this device that haven't been transferred yet. */
export const SavedPayment = () => {
  const texts = useTexts();
  const { navigate } = useScreen();
  const isConnected = useIsConnected();
  // The function itself is passed, not its result, so the rules are read once when the screen is
  // first rendered.
  const [isDeleteAllowed] = useState(mayDelete);
  const salesperson = activeSalesperson();
  // The salesperson is listed as a dependency because the query uses it; otherwise the rows could
  // stay those of the previous one.
  const payments = useStored((db) => savedPayments(db, salesperson), [salesperson]);
  useHeader({ title: texts.saved_payment_title });

  /** Ignores repeated taps while a question is open. */
  const ask = (work: () => Promise<unknown>) => once('saved payments', work);

  // A tap on a payment that can't be changed or is being sent does nothing.
  const open = useLatest((payment: SavedPaymentEntry) => {
    const editPayment = payment.payment_id;
    if (isChangeable(payment) && !isUnderWay('payment', editPayment))
      navigate('EditPayment', { editPayment });
  });

  const remove = useLatest((paymentId: string) =>
    ask(async () => {
      // The checks that need no waiting come first, so a forbidden deletion ends before any
      // payment is looked up.
      if (!isDeleteAllowed) return notify(texts.not_allowed_delete, { tone: 'info' });
      // Being offline prevents a deletion only if this flag is on.
      if (isOn(flags.checkout_restrict_delete) && !isConnected) {
        return notify(texts.not_connected, { tone: 'bad' });
      }
      // Has to finish before the next step, which reads `is_paid` from the stored payment. The row
      // on the screen may be older than that.
      await notePaidOnline(companyDB(), paymentId);
      if (companyDB().get('salesperson_payment', paymentId)?.is_paid) {
        return notify(paymentText('paid_online'), { tone: 'info' });
      }
      const isMeant = await askToRemove(
        [nameOf(companyDB(), 'payment', paymentId), texts.delete_payment_msg].join('\n'),
        { yes: texts.delete, no: texts.cancel },
        texts.delete_payment,
      );
      // Checked again because sending may have begun while the question was open. The cancellation
      // isn't awaited, so the shared key isn't held until it ends.
      if (isMeant && !isUnderWay('payment', paymentId)) void cancelPayment(companyDB(), paymentId);
    }),
  );

  const transfer = useLatest((paymentId: string) =>
    ask(async () => {
      // Cancelling gives `undefined`, which the check below treats as no answer.
      const answer = await askWhich<'transfer' | 'preview' | undefined>(
        [paymentId, texts.transfer_payment_msg].join('\n'),
        [
          { text: texts.cancel, answer: undefined, style: 'cancel' },
          { text: texts.transfer, answer: 'transfer' },
          { text: texts.preview_transfer, answer: 'preview' },
        ],
        texts.transfer_payment,
      );
      if (!answer || isUnderWay('payment', paymentId)) return;
      // Once transferred, the payment is deleted from the device.
      const payment = companyDB().get('salesperson_payment', paymentId);
      // Not awaited, so the list can be used while the payment is on its way.
      const sent = transferPayment(companyDB(), paymentId);
      // The preview opens after the transfer and only if that reports success. It shows the copy
      // read beforehand; without such a copy the payment is still transferred, but no preview
      // follows.
      if (answer === 'preview' && payment) {
        sent.then((isThere) => isThere && navigate('PaymentPDF', { paymentData: payment }));
      }
    }),
  );

  // Stays the same function as long as the three handlers do, so a render of the screen alone
  // gives the list no reason to draw its rows again.
  const renderRow = useCallback(
    (payment: SavedPaymentEntry) => (
      <SavedPaymentItem
        itemSource={payment}
        onDocumentClick={open}
        onDeleteClick={remove}
        onTransferClick={transfer}
      />
    ),
    [open, remove, transfer],
  );
  return (
    <View style={styles.screen}>
      <SearchableList
        isLenient
        rows={payments}
        keyOf={idOf}
        textOf={customerOf}
        placeholder={`${texts.search_cust}...`}
        onOpen={open}
        renderRow={renderRow}
        emptyWhy={paymentText('saved_here')}
        emptyAction={
          isInMenu('Payment')
            ? { text: paymentText('new_payment'), onPress: () => show('Payment') }
            : undefined
        }
        contentContainerStyle={styles.rows}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: shade.ground },
  rows: { paddingBottom: space.s },
});
