/*
 * Lays out labelled amounts side by side and wraps them onto further lines when the row is full.
 * Each amount is nested in the text of its label, so the two flow as one piece.
 */
import { StyleSheet, View } from 'react-native';
import { shownAmount } from '@/foundation/helper/moneyTexts';
import type { Amount } from '@/foundation/helper/numbers';
import { PlainText } from '@/widgets/PlainText';
import { shade, space, type } from '@/widgets/theme';

interface Figure {
  /**
   * Also the React key, so labels must differ within one row.
   */
  readonly label: string;
  readonly amount: Amount;
  /**
   * Names a colour in `shade`. Without it, the amount keeps the normal ink colour.
   */
  readonly tone?: 'good' | 'danger';
}

/** Labelled amounts in a row. */
export const Figures = ({ figures }: { figures: readonly Figure[] }) => (
  <View style={styles.figures}>
    {figures.map(({ label, amount, tone }) => (
      <PlainText key={label} style={styles.label}>
        {`${label} `}
        <PlainText style={[styles.amount, tone && { color: shade[tone] }]}>{shownAmount(amount)}</PlainText>
      </PlainText>
    ))}
  </View>
);

const styles = StyleSheet.create({
  figures: { flexDirection: 'row', flexWrap: 'wrap', columnGap: space.m },
  label: { ...type.small, color: shade.quiet },
  amount: { ...type.small, fontWeight: '700', color: shade.ink },
});
