/*
 * Shows the date and the customer's two amounts above the clear, transfer and save buttons. The
 * amounts come from the form's debts, and a dash takes the place of an amount that isn't known, so
 * that a missing reply doesn't read as zero. The buttons call the payment actions directly, while
 * the date and the unapplied amount report their taps to the screen, which owns the windows.
 */
import { StyleSheet, View } from 'react-native';
import { getFormattedDate } from '@/foundation/helper/dateTexts';
import { shownAmount } from '@/foundation/helper/moneyTexts';
import type { IconName } from '@/foundation/iconNames';
import { flags, isOn } from '@/foundation/state/flags';
import { ScreenFooter } from '@/navigation/ScreenFooter';
import { Button } from '@/widgets/Button';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { corner, raised, shade, space, TOUCH, type } from '@/widgets/theme';
import { useIsLow } from '@/widgets/useIsLow';
import { useTexts } from '@/widgets/useTexts';
import { chequeDay } from './chequeFields';
import { paymentText } from './paymentTexts';
import type { PaymentForm } from './usePayment';
import type { PaymentActions } from './usePaymentActions';

interface PaymentFooterProps {
  form: PaymentForm;
  actions: PaymentActions;
  onDate: () => void;
  onUnapplied: () => void;
}

/**
 * Takes text rather than a number, because the date and the dash for an unknown amount are shown
 * in the same way.
 */
const Figure = ({ text, colour }: { text: string; colour: string }) => (
  <PlainText style={[styles.figure, { color: colour }]}>{text}</PlainText>
);

/**
 * The icon marks the boxes that react to a tap; the outstanding amount is a plain view and has
 * none.
 */
const Caption = ({ icon, text }: { icon?: IconName; text: string }) => (
  <View style={styles.caption}>
    {icon && <Icon name={icon} size={14} color={shade.quiet} />}
    <PlainText style={styles.label}>{text}</PlainText>
  </View>
);

/** The date, the customer's outstanding and unapplied amounts, and the payment's buttons. */
export const PaymentFooter = ({ form, actions, onDate, onUnapplied }: PaymentFooterProps) => {
  const texts = useTexts();
  const { knockOff, loading } = form.debts;
  /** Without a reply, an amount is only known if an earlier one contained it. */
  const isKnown = (amount: number): boolean =>
    amount !== 0 || (loading !== 'loading' && loading !== 'failed');
  // While loading, 0 becomes a dash, but 120 from an earlier reply stays visible. Once the load
  // has ended without failing, 0 is shown as a real amount.
  const told = (amount: number): string => (isKnown(amount) ? shownAmount(amount) : '–');
  // Decides the tap as well as the colour: the list of unapplied documents can't be opened while
  // its total is unknown.
  const isUnappliedKnown = isKnown(knockOff.unapplied);
  // A saved payment that settles nothing doesn't tell what the customer owes.
  const isDebtKnown = !knockOff.isStored || knockOff.debts.length > 0;
  // Rearranges the footer through the `low` styles, which put the amounts and the buttons side by
  // side.
  const isLow = useIsLow();
  // Without a customer the whole footer rests, not just single buttons.
  const isOff = form.entered.cust_code === '';
  // Without this flag the date stays readable but can't be pressed, and it loses the accent
  // colour.
  const canChangeDate = isOn(flags.app_payment_date);
  // Two steps: the entered date becomes date text first, which `chequeDay` then turns into the
  // text shown.
  const day = chequeDay(getFormattedDate(form.entered.date));
  return (
    <ScreenFooter isResting={isOff} style={[styles.footer, isLow && styles.low]}>
      <View style={[styles.row, isLow && styles.lowRow]}>
        <Touch disabled={!canChangeDate} onPress={onDate} style={styles.box}>
          <Figure text={day} colour={canChangeDate ? shade.accent : shade.ink} />
          <Caption icon="event" text={paymentText('date')} />
        </Touch>
        <Touch disabled={!isUnappliedKnown} onPress={onUnapplied} style={styles.box}>
          <Figure text={told(knockOff.unapplied)} colour={isUnappliedKnown ? shade.accent : shade.ink} />
          <Caption icon="touch-app" text={texts.unapplied_amount} />
        </Touch>
        <View style={styles.box}>
          <Figure text={isDebtKnown ? told(knockOff.outstanding) : '–'} colour={shade.danger} />
          <Caption text={texts.outstanding} />
        </View>
      </View>
      <View style={[styles.row, isLow && styles.lowRow]}>
        <Button kind="danger" text={texts.clear} onPress={actions.clear} style={styles.button} />
        <Button kind="secondary" text={texts.tran_caps} onPress={actions.transfer} style={styles.button} />
        <Button text={texts.save} onPress={actions.save} style={styles.button} />
      </View>
    </ScreenFooter>
  );
};

/**
 * On a low screen each of the two rows asks for at least 260 and grows into the room left. If both
 * don't fit beside each other, `flexWrap` puts the second below the first. The boxes grow from the
 * width of their text, so a long amount gets more room than a short one, whereas the buttons share
 * their row equally through `flex: 1`.
 */
const styles = StyleSheet.create({
  footer: { padding: space.s, gap: space.s, backgroundColor: shade.paper, ...raised },
  /** In a row if there is room, to leave more height for the documents. */
  low: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', paddingVertical: 2 },
  lowRow: { flexGrow: 1, minWidth: 260 },
  /** Wraps if the amounts are large. */
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: space.xs },
  box: {
    flexGrow: 1,
    minHeight: TOUCH,
    justifyContent: 'center',
    padding: space.xs + 2,
    borderRadius: corner.m,
    backgroundColor: shade.ground,
  },
  figure: { ...type.body, fontWeight: '700' },
  caption: { flexDirection: 'row', alignItems: 'center', gap: 2 },
  label: { ...type.small, fontSize: 12, color: shade.quiet },
  button: { flex: 1, paddingHorizontal: space.xs },
});
