/*
 * Draws one earlier sale as a block with a coloured left edge: kind and date, document number and
 * product code, product name, then the price line. The kind decides both the edge colour and the
 * heading, through the KINDS table. The discount is joined to the price here, and SaleLine only
 * places the finished texts.
 */
import { StyleSheet, View } from 'react-native';
import { COLOR_BLUE, COLOR_POWERBLUE } from '@/foundation/constants/colours';
import { CREDIT, SALES } from '@/foundation/constants/values';
import { shownDate } from '@/foundation/helper/dateTexts';
import { stripHTML } from '@/foundation/helper/html';
import { inCapitals, removeOurLastChar } from '@/foundation/helper/text';
import { PlainText } from '@/widgets/PlainText';
import { shade, space, type } from '@/widgets/theme';
import { discountBracket, type ShownSale } from './earlierSales';
import { infoText } from './infoTexts';
import { SaleLine } from './SaleLine';

/**
 * Keyed by the values that a sale's type can hold. A kind added here needs a text key that
 * infoText accepts, so the union has to grow with it.
 */
const KINDS: { readonly [kind: string]: { color: string; text: 'sales' | 'credit' } } = {
  [SALES]: { color: COLOR_POWERBLUE, text: 'sales' },
  [CREDIT]: { color: 'coral', text: 'credit' },
};

interface PriceHistoryItemProps {
  itemSource: ShownSale;
}

/** An earlier sale with its date and price. */
export const PriceHistoryItem = ({ itemSource }: PriceHistoryItemProps) => {
  // An empty type counts as a sales order, just like a missing one.
  const kind = itemSource.type || SALES;
  // A kind outside the table yields an empty object, so the destructuring still works: the colour
  // falls back to blue, and the heading shows the raw type in capitals.
  const { color = COLOR_BLUE, text } = KINDS[kind] ?? {};
  // The filter drops an empty bracket together with its dash: "RM10.00" with a discount of "5%"
  // gives "RM10.00 - (5%)", but with "0%" it stays "RM10.00".
  const price = [itemSource.lastSelling_price, discountBracket(itemSource)].filter(Boolean).join(' - ');
  return (
    <View style={[styles.row, { borderLeftColor: color }]}>
      <View style={styles.ends}>
        <PlainText style={[styles.kind, { color }]}>{text ? infoText(text) : kind.toUpperCase()}</PlainText>
        <PlainText style={styles.quiet}>{shownDate(itemSource.lastSelling_date, true)}</PlainText>
      </View>
      <View style={styles.ends}>
        {itemSource.lastSelling_id !== '' && (
          <PlainText
            selectable
            style={[styles.quiet, styles.document]}
          >{`#${itemSource.lastSelling_id}`}</PlainText>
        )}
        <PlainText style={[styles.quiet, styles.code]}>{itemSource.lastSelling_product_code}</PlainText>
      </View>
      <PlainText style={styles.name}>
        {removeOurLastChar(stripHTML(itemSource.lastSelling_product))}
      </PlainText>
      <SaleLine
        price={price}
        quantity={`${itemSource.lastSelling_quantity}${inCapitals(itemSource.lastSelling_uom)}`}
        total={itemSource.lastSelling_total}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  row: {
    gap: 2,
    marginVertical: 2,
    paddingHorizontal: space.m,
    paddingVertical: space.s,
    borderLeftWidth: 3,
    borderBottomWidth: 1,
    borderBottomColor: shade.line,
  },
  ends: { flexDirection: 'row', justifyContent: 'space-between', gap: space.s },
  kind: { ...type.small, fontWeight: '700' },
  quiet: { ...type.small, color: shade.quiet },
  document: { textDecorationLine: 'underline' },
  code: { fontWeight: '700', flexShrink: 1 },
  name: { fontSize: 15, lineHeight: 20, color: shade.ink },
});
