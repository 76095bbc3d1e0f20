/*
 * Draws the top card of a document, with the coloured left edge taken from the document's type.
 * Credits and receipts show their amount only, other types also a balance.
 */
import { StyleSheet, View } from 'react-native';
import { shownDate } from '@/foundation/helper/dateTexts';
import { shownAmount } from '@/foundation/helper/moneyTexts';
import type { Amount } from '@/foundation/helper/numbers';
import { rowColour } from '@/server/pages/ageingDocument';
import { PlainText } from '@/widgets/PlainText';
import { shade, space, type as typeface } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { LabelledAmount } from './LabelledAmount';

/**
 * All optional, because `DocDetails` passes on the fields of a partial document. Missing amounts
 * are shown as zero.
 */
interface DocHeaderCardProps {
  code?: string;
  date?: string;
  amount?: Amount;
  balance?: Amount;
  type?: string;
}

/** The number, date and amounts of a document, shown above its lines. */
export const DocHeaderCard = ({ code, date, amount, balance, type = '' }: DocHeaderCardProps) => {
  const texts = useTexts();
  // The pattern for hiding the balance matches the whole type in any case: "Credit" and "receipt"
  // hide it, "credit note" would not. A missing type is an empty text, so the balance is shown.
  return (
    <View style={[styles.card, { borderLeftColor: rowColour(type) }]}>
      <View style={styles.row}>
        <PlainText style={styles.code}>{code}</PlainText>
        <PlainText style={styles.date}>{shownDate(date, true)}</PlainText>
      </View>
      <View style={styles.row}>
        <LabelledAmount label={texts.amount} value={shownAmount(amount ?? 0)} />
        {!/^(credit|receipt)$/i.test(type) && (
          <LabelledAmount label={texts.balance} value={shownAmount(balance ?? 0)} />
        )}
      </View>
    </View>
  );
};

/**
 * `borderLeftWidth` makes room for the colour that the component sets inline. The theme's `type`
 * is called `typeface` here, since the component has a prop named `type`.
 */
const styles = StyleSheet.create({
  card: {
    padding: space.m,
    gap: space.s,
    borderLeftWidth: 4,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: shade.line,
    backgroundColor: shade.paper,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  code: { ...typeface.body, fontWeight: '700', color: shade.ink, flex: 1 },
  date: { ...typeface.body, color: shade.quiet },
});
