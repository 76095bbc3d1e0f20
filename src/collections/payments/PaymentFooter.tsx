import { StyleSheet, View } from 'react-native';
import { getFormattedDate } from '@/foundation/helper/dateTexts';
import { ifNegative } from '@/foundation/helper/moneyTexts';
import { flags, isOn } from '@/foundation/state/flags';
import { ScreenFooter } from '@/navigation/ScreenFooter';
import { Button } from '@/widgets/Button';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { corner, raised, shade, space, type } from '@/widgets/theme';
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

/** The customer's account in two figures, the day, and what can be done with the payment. */
export const PaymentFooter = ({ form, actions, onDate, onUnapplied }: PaymentFooterProps) => {
  const texts = useTexts();
  const { knockOff } = form.debts;
  const isLow = useIsLow();
  const isOff = form.entered.cust_code === '';
  const day = chequeDay(getFormattedDate(form.entered.date));
  return (
    <ScreenFooter style={[styles.footer, isLow && styles.low, isOff && styles.resting]}>
      <Touch
        disabled={!isOn(flags.app_payment_date)}
        onPress={onDate}
        style={[styles.date, isLow && styles.lowDate]}
      >
        <Icon name="event" size={18} color={shade.quiet} />
        <PlainText style={styles.dateText}>{`${paymentText('date')}: ${day}`}</PlainText>
      </Touch>
      <View style={[styles.row, isLow && styles.lowRow]}>
        <Touch onPress={onUnapplied} style={styles.box}>
          <View style={styles.line}>
            <PlainText numberOfLines={1} style={[styles.figure, { color: shade.accent }]}>
              {ifNegative(knockOff.unapplied, false)}
            </PlainText>
            <Icon name="touch-app" size={18} color={shade.accent} />
          </View>
          <PlainText style={styles.label}>{texts.unapplied_amount}</PlainText>
        </Touch>
        <View style={styles.box}>
          <PlainText numberOfLines={1} style={[styles.figure, { color: shade.danger }]}>
            {ifNegative(knockOff.outstanding, false)}
          </PlainText>
          <PlainText style={styles.label}>{texts.outstanding}</PlainText>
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

const styles = StyleSheet.create({
  footer: { padding: space.s, gap: space.s, backgroundColor: shade.paper, ...raised },
  /** Side by side as far as there is room, to leave the documents their height. */
  low: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', paddingVertical: 2 },
  lowRow: { flexGrow: 1, minWidth: 260 },
  lowDate: { alignSelf: 'center' },
  resting: { opacity: 0.3, pointerEvents: 'none' },
  date: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-end', gap: space.xs, minHeight: 32 },
  dateText: { ...type.body, color: shade.ink },
  row: { flexDirection: 'row', gap: space.s },
  line: { flexDirection: 'row', alignItems: 'center', gap: space.xs },
  box: { flex: 1, padding: space.s, borderRadius: corner.m, backgroundColor: shade.ground },
  figure: { ...type.title, flexShrink: 1 },
  label: { ...type.small, color: shade.quiet },
  button: { flex: 1, paddingHorizontal: space.xs },
});
