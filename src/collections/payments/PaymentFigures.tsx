/*
 * Shows one row of figures in one of two forms, picked from the knock-off state alone. While
 * documents are selected, it gives their totals and a button that selects or clears all of them;
 * otherwise it splits the paid amount into its applied and unapplied parts. It keeps no state of
 * its own, and the button hands `toggleAll` to `onChange` for the owner of the state to run.
 */
import { StyleSheet, View } from 'react-native';
import { shownAmount } from '@/foundation/helper/moneyTexts';
import { CheckButton } from '@/widgets/CheckButton';
import { FText } from '@/widgets/FText';
import { PlainText } from '@/widgets/PlainText';
import { shade, space, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { appliedTotal, chosenFigures, type KnockOff, toggleAll } from './knockOff';
import { paymentText } from './paymentTexts';

interface PaymentFiguresProps {
  knockOff: KnockOff;
  /** The paid amount. */
  amount: number;
  /**
   * Takes a function of the earlier state, not a finished state, so a change builds on whatever is
   * current when it runs.
   */
  onChange: (next: (before: KnockOff) => KnockOff) => void;
}

/**
 * Takes the bare number and formats it here, so callers can calculate with amounts and compare
 * them with 0 first.
 */
const Figure = ({ label, value, colour }: { label: string; value: number; colour: string }) => (
  <View style={styles.figure}>
    <FText numberOfLines={1} style={[styles.value, { color: colour }]}>
      {shownAmount(value)}
    </FText>
    <PlainText style={styles.label}>{label}</PlainText>
  </View>
);

/** Shown below the documents: how the payment is distributed, or the totals of the selected documents. */
export const PaymentFigures = ({ knockOff, amount, onChange }: PaymentFiguresProps) => {
  const texts = useTexts();
  const chosen = chosenFigures(knockOff);
  // One selected document is enough to replace the distribution, whatever amount is entered.
  if (chosen.count > 0) {
    return (
      <View style={styles.row}>
        <CheckButton
          active={chosen.isAll}
          text={paymentText(chosen.isAll ? 'clear_all' : 'select_all')}
          fontSize={14}
          click={() => onChange(toggleAll)}
          style={styles.toggle}
        />
        {chosen.amount !== 0 && <Figure label={texts.amount} value={chosen.amount} colour={shade.ink} />}
        <Figure label={texts.balance} value={chosen.balance} colour={shade.danger} />
      </View>
    );
  }
  const applied = appliedTotal(knockOff);
  // With 100 paid, 60 applied and 250 outstanding, the row shows 60, 40 and 190. With nothing
  // applied, the first figure is dropped and the others are 100 and 250. The check is for "not 0",
  // so a negative rest would be shown as well.
  const left = amount - applied;
  return (
    <View style={styles.row}>
      {applied !== 0 && <Figure label={paymentText('applied')} value={applied} colour={shade.good} />}
      {left !== 0 && <Figure label={paymentText('unapplied')} value={left} colour={shade.accent} />}
      <Figure label={texts.outstanding} value={knockOff.shownOutstanding - applied} colour={shade.danger} />
    </View>
  );
};

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    minHeight: 52,
    paddingHorizontal: space.s,
    gap: space.s,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: shade.line,
    backgroundColor: shade.paper,
  },
  toggle: { flex: 1.4 },
  figure: { flex: 1, alignItems: 'flex-end' },
  value: { ...type.body, fontWeight: '700' },
  label: { ...type.small, color: shade.quiet },
});
