/*
 * Draws the form that records a payment for a cart document. The entered values live in
 * useDocumentPayment: each field shows a part of them and hands a partial change back, and the
 * page itself keeps only the text of the date field. Save runs the hook's save, which calls
 * onClose with the payment; closing by hand calls it with false. The page is mounted only while
 * the modal is open, so each opening reads the stored payment afresh.
 */
import { useState } from 'react';
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { METHODS, type Method, methodName } from '@/documents/payments/methods';
import { COLOR_GREEN, COLOR_RED } from '@/foundation/constants/colours';
import { writeDate } from '@/foundation/helper/datePatterns';
import { shownAmount, withoutSign } from '@/foundation/helper/moneyTexts';
import type { Texts } from '@/foundation/texts/UiTexts';
import { askToDrop } from '@/navigation/useAskToDrop';
import { useStored } from '@/storage/useStored';
import { AppRenameComponent } from '@/widgets/AppRenameComponent';
import { Button } from '@/widgets/Button';
import { MoneyField } from '@/widgets/input/MoneyField';
import { PlainText } from '@/widgets/PlainText';
import { pictures } from '@/widgets/pictures/appPictures';
import { ScreenModal } from '@/widgets/ScreenModal';
import { SwitchRow } from '@/widgets/SwitchRow';
import { TextField } from '@/widgets/TextField';
import { shade, space, type } from '@/widgets/theme';
import { RadioList } from '../extras/RadioList';
import { Section } from '../extras/Section';
import { dateMask, typedDate } from './enteredPayment';
import type { OnlinePayment } from './PaymentGateway';
import { PaymentPhoto } from './PaymentPhoto';
import { paymentText } from './paymentTexts';
import { type PaidDocument, useDocumentPayment } from './useDocumentPayment';

/**
 * PaymentPage splits off the language, the colour and onClose, and passes what remains to
 * useDocumentPayment as the PaidDocument.
 */
interface DocumentPaymentModalProps extends PaidDocument {
  /**
   * Setting this to false unmounts the page, and input that was not saved goes with it.
   */
  open: boolean;
  language: Texts;
  /**
   * Used for the figures in the amount field only.
   */
  docColor: string;
  /** Called with the stored payment, or false when none was saved. */
  onClose: (result: OnlinePayment | false) => void;
}

const { get_label } = AppRenameComponent;

const PaymentPage = ({
  language,
  docColor,
  onClose,
  ...document
}: Omit<DocumentPaymentModalProps, 'open'>) => {
  const { docId, custCode } = document;
  // onClose doubles as the hook's onSaved, so a successful save closes the form and hands the
  // payment over in one call.
  const payment = useDocumentPayment(document, onClose);
  // Here `open` is the amount still due when the form was opened, not the prop that shows the
  // modal. With a total of 100 and 30 paid before, it is 70.
  const { open, paymentId, banks, entered, change, fault, isPaid, isOnlineOnly, isFull } = payment;
  // The typed text needs its own state because a half-typed date has no valid Date. "31/1" puts an
  // invalid date into entered.date, and text written from that would replace what the user is
  // typing.
  const [day, setDay] = useState(() => writeDate(entered.date, 'DD/MM/YYYY'));
  // May be undefined when the customer isn't stored; the last line of the form then shows the
  // customer code instead.
  const customer = useStored((db) => db.get('customer_table', custCode)?.cust_company_name, [custCode]);
  // Below zero when the customer hands over more than is due: 70 open and 100 entered give -30,
  // which shows in green and adds a line with 30 as change.
  const outstanding = open - entered.amount;
  // Derived from the amount and not stored, so the switch also turns on when the user types
  // exactly the open amount, and off again when they alter it.
  const isAll = entered.amount === open;
  // Input that differs from the last save is dropped only after the user agrees. The false keeps
  // CartPayment from starting an online payment. After a save that was stored but not accepted by
  // the back office nothing differs, so the form closes without a question.
  const close = async () => {
    if (!payment.hasChanges() || (await askToDrop())) onClose(false);
  };
  // Cash can't be paid online, so it is left out where online payment is mandatory. The stored
  // name serves as the key because the chosen key goes into the payment record as it is; this is
  // also why the cast to Method below holds.
  const methods = METHODS.filter(({ stored }) => !isOnlineOnly || stored !== 'Cash').map(
    ({ key, stored }) => ({ key: stored, title: get_label(key, methodName(stored)) }),
  );

  // `open` is constant here, since DocumentPaymentModal decides whether the page exists at all.
  return (
    <ScreenModal open title={`${language.payment_for.toUpperCase().trim()} #${docId}`} onClose={close}>
      <ScrollView keyboardShouldPersistTaps="handled" style={styles.page}>
        <View style={styles.money}>
          {fault !== '' && (
            <PlainText role="alert" style={styles.fault}>
              {fault}
            </PlainText>
          )}
          <MoneyField
            autoFocus={!isFull && !isPaid}
            label={paymentText('amount')}
            placeholder="0.00"
            editable={!isFull && !isPaid}
            value={entered.amount}
            onChange={(amount) => change({ amount })}
            style={[styles.amount, { color: docColor }]}
          />
          <View style={styles.line}>
            <PlainText style={styles.quiet}>{language.outstanding}</PlainText>
            <PlainText style={[styles.figure, { color: outstanding > 0 ? COLOR_RED : COLOR_GREEN }]}>
              {shownAmount(outstanding)}
            </PlainText>
          </View>
          {outstanding < 0 && (
            <View style={styles.line}>
              <PlainText style={styles.quiet}>{language.change}</PlainText>
              <PlainText style={styles.figure}>{withoutSign(-outstanding)}</PlainText>
            </View>
          )}
        </View>
        <SwitchRow
          title={language.collectfull}
          subtitle={withoutSign(open)}
          value={isAll}
          disabled={isFull || isPaid}
          onChange={(isOn) => change({ amount: isOn ? open : 0 })}
        />
        <Section title={paymentText('pay_by')}>
          <RadioList
            choices={methods}
            chosen={entered.method}
            onChoose={(method) => change({ method: method as Method })}
          />
        </Section>
        {entered.method !== 'Cash' && banks.length > 0 && (
          <Section title={paymentText('pay_into')}>
            <RadioList
              choices={banks.map((bank) => ({ key: bank, title: get_label(bank, bank) }))}
              chosen={entered.bank}
              onChoose={(bank) => change({ bank: bank === entered.bank ? '' : bank })}
            />
          </Section>
        )}
        <Section title={language.payment_info}>
          {entered.method !== 'Cash' && (
            <TextField
              label={paymentText('reference')}
              value={entered.reference}
              onChangeText={(reference) => change({ reference })}
            />
          )}
          <TextField
            label={paymentText('date')}
            inputMode="numeric"
            placeholder="DD/MM/YYYY"
            value={day}
            onChangeText={(typed) => {
              // Typing "31122026" gives "31/12/2026". Characters other than digits are removed
              // first, so slashes that the user types do no harm.
              const text = dateMask(typed);
              setDay(text);
              // An unfinished date such as "31/12/20" is kept as an invalid Date, since its year
              // is below 1000, and save refuses it. An emptied field counts as the current time.
              change({ date: typedDate(text) });
            }}
          />
          <PaymentPhoto
            photo={entered.attachment}
            isFixed={isPaid}
            onChange={(attachment) => change({ attachment })}
          />
          <PlainText style={styles.quiet}>{[customer || custCode, paymentId].join(' · ')}</PlainText>
        </Section>
      </ScrollView>
      <View style={styles.foot}>
        {isPaid ? (
          <Image
            source={pictures.paid}
            aria-label={paymentText('is_paid')}
            resizeMode="contain"
            style={styles.stamp}
          />
        ) : (
          <Button text={language.save} disabled={entered.amount <= 0} onPress={payment.save} />
        )}
      </View>
    </ScreenModal>
  );
};

/** The form for a payment with the document in the cart. */
export const DocumentPaymentModal = ({ open, ...page }: DocumentPaymentModalProps) =>
  open && <PaymentPage {...page} />;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: shade.ground },
  money: { gap: space.s, padding: space.m, backgroundColor: shade.paper },
  fault: { ...type.body, color: shade.danger },
  amount: { fontSize: 28, fontWeight: '600' },
  line: { flexDirection: 'row', justifyContent: 'space-between' },
  quiet: { ...type.small, color: shade.quiet },
  figure: { ...type.body, fontWeight: '600', color: shade.ink },
  foot: { padding: space.m, backgroundColor: shade.paper },
  stamp: { height: 64, alignSelf: 'center', width: 160 },
});
