/*
 * Lays out one document: a header card, then its lines in a scrolling page. The type of each line,
 * not that of the document, decides how it is drawn. Lines of a receipt show a settled document
 * with amount and balance, other lines show goods with price, quantity and total.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { shownAmount } from '@/foundation/helper/moneyTexts';
import type { AgeingDocument } from '@/server/pages/ageingDocument';
import type { DocumentLine } from '@/server/pages/documents';
import { FText } from '@/widgets/FText';
import { PlainText } from '@/widgets/PlainText';
import { shade, space, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { DocHeaderCard } from './DocHeaderCard';
import { LabelledAmount } from './LabelledAmount';

/** A document of the back office with its lines. */
export interface DetailedDocument extends Partial<AgeingDocument> {
  /**
   * May be missing. The page then consists of the header card alone.
   */
  readonly details?: readonly DocumentLine[];
}

const money = (amount: number): string => shownAmount(amount);

/** A document that a receipt settled. */
const PaidDocument = ({ line }: { line: DocumentLine }) => {
  const texts = useTexts();
  return (
    <View style={styles.line}>
      <PlainText style={styles.paid}>{line.item_code}</PlainText>
      <View style={styles.cells}>
        <LabelledAmount label={texts.amount} value={money(line.total_price)} />
        <LabelledAmount label={texts.balance} value={money(line.ourstanding_amount)} />
      </View>
    </View>
  );
};

const SoldGoods = ({ line }: { line: DocumentLine }) => {
  const { discount } = line;
  // The discount is a text and is appended to the price as it stands: "5%" adds "-(5%)", while an
  // empty text and "0" add nothing.
  const off = discount !== '' && discount !== '0' ? `-(${discount})` : '';
  return (
    <View style={styles.line}>
      <PlainText style={styles.code}>{line.item_code}</PlainText>
      <PlainText style={styles.name}>{line.item_name}</PlainText>
      <View style={styles.cells}>
        <FText style={[styles.cell, styles.price]}>{money(line.item_price) + off}</FText>
        <FText style={[styles.cell, styles.middle]}>{`${line.quantity} ${line.uom}`}</FText>
        <FText style={[styles.cell, styles.total]}>{money(line.total_price)}</FText>
      </View>
    </View>
  );
};

export const DocDetails = ({ documents }: { documents: DetailedDocument }) => {
  // `type` is renamed to `kind` because the theme's `type` is imported under the same name. Every
  // field may be undefined here, as the document is partial.
  const { code, date, amount, balance, type: kind, details = [] } = documents;
  return (
    <ScrollView style={styles.page}>
      <DocHeaderCard code={code} date={date} amount={amount} balance={balance} type={kind} />
      {details.map((line, place) => {
        // The variable needs its capital letter, since JSX would take a lowercase name for a
        // built-in element.
        const Line = line.type === 'receipt' ? PaidDocument : SoldGoods;
        // biome-ignore lint/suspicious/noArrayIndexKey: a product may stand in several lines
        return <Line key={place} line={line} />;
      })}
    </ScrollView>
  );
};

/**
 * `price`, `middle` and `total` come after `cell` in the style arrays, so their values win. With
 * flex 1.3 beside 1 and 1, the price gets 1.3 / 3.3, about 39% of the width left after the gaps,
 * and the others about 30% each.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: shade.paper },
  line: {
    padding: space.m,
    gap: space.xs,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: shade.line,
  },
  paid: { ...type.title, color: shade.ink },
  code: { ...type.small, fontWeight: '700', color: shade.quiet },
  name: { ...type.body, color: shade.ink },
  cells: { flexDirection: 'row', gap: space.s },
  cell: { ...type.body, flex: 1, color: shade.ink },
  /** Leaves room for a discount. */
  price: { flex: 1.3 },
  middle: { textAlign: 'center' },
  total: { textAlign: 'right', fontWeight: '700' },
});
