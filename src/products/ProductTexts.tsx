/*
 * Shows a product's texts, with an optional badge above and stock and price below. The table
 * `TEXTS` drives the middle part: it sets the order of the fields, how each is read and styled,
 * and how many lines it may take. `Lines` filters that table for the product and renders what is
 * left, highlighting search words in one field at most.
 */
import type { ReactNode } from 'react';
import { StyleSheet, type TextStyle, View } from 'react-native';
import {
  PREF_SEARCH_PCODE,
  PREF_SEARCH_PDESC,
  PREF_SEARCH_PNAME,
  PREF_SEARCH_PREMARK,
} from '@/foundation/constants/preferenceValues';
import { stripHTML } from '@/foundation/helper/html';
import { PlainText } from '@/widgets/PlainText';
import { shade, space, type } from '@/widgets/theme';
import { HighlightedText } from './search/HighlightedText';

interface ShownProduct {
  readonly product_code?: string | null;
  readonly product_name?: string | null;
  readonly product_desc?: string | null;
  readonly product_remark?: string | null;
}

export interface ProductTextsProps {
  product: ShownProduct;
  /** Names of the fields to show; all by default. */
  fields?: readonly string[];
  /** Search words to highlight in the field `marked`. */
  words?: readonly string[];
  marked?: string;
  /** Shortens longer names; needed where the height is fixed. */
  nameLines?: number;
  /** Shown above the texts. */
  badge?: ReactNode;
  /** Shown at the right; includes the unit. */
  price?: string;
  /** One line below the texts. */
  stock?: ReactNode;
}

interface TextLine {
  readonly field: string;
  readonly read: (product: ShownProduct) => string | null | undefined;
  readonly style: TextStyle;
  /**
   * Takes precedence over `nameLines`; without either, the text isn't shortened.
   */
  readonly lines?: number;
}

const Lines = ({ product, fields, words = [], marked, nameLines }: ProductTextsProps) => {
  // The order comes from `TEXTS`, not from `fields`: if name and code are selected in that order,
  // the code still comes first. Null and empty texts are dropped, so they leave no gap.
  const filled = TEXTS.filter(({ field, read }) => (!fields || fields.includes(field)) && read(product));
  // Shows at least the code if all selected fields are empty.
  const shown = filled.length > 0 ? filled : TEXTS.slice(0, 1);
  // The default applies only to entries without `lines` of their own. Description and remark
  // therefore keep 2, the name gets `nameLines`, and the code has no limit.
  return shown.map(({ field, read, style, lines = field === PREF_SEARCH_PNAME ? nameLines : undefined }) => {
    // Only the fallback to the code can be empty here, because the filter has removed the other
    // empty texts.
    const text = read(product) ?? '';
    return field === marked ? (
      <HighlightedText key={field} text={text} words={words} numberOfLines={lines} style={style} />
    ) : (
      <PlainText key={field} numberOfLines={lines} style={style}>
        {text}
      </PlainText>
    );
  });
};

/**
 * The stock container is there even if only a price is given; it grows and so takes the free width
 * to the left of the price.
 */
const Figures = ({ stock, price }: ProductTextsProps) =>
  (stock || price) && (
    <View style={styles.figures}>
      <View style={styles.stock}>
        {typeof stock === 'string' ? <PlainText style={styles.quiet}>{stock}</PlainText> : stock}
      </View>
      {price && <PlainText style={styles.price}>{price}</PlainText>}
    </View>
  );

/** What lists show about a product beside its picture, or below it in a tile. */
export const ProductTexts = (props: ProductTextsProps) => (
  <View style={styles.texts}>
    {props.badge}
    <Lines {...props} />
    <Figures {...props} />
  </View>
);

const styles = StyleSheet.create({
  texts: { flex: 1, gap: 2 },
  code: { ...type.small, color: shade.accent },
  name: { ...type.body, fontWeight: '500', color: shade.ink },
  description: { fontSize: 14, lineHeight: 19, color: shade.ink },
  quiet: { ...type.small, color: shade.quiet },
  figures: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: space.s },
  stock: {
    flexGrow: 1,
    maxWidth: '100%',
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: 12,
    rowGap: 2,
  },
  price: { ...type.body, marginLeft: 'auto', textAlign: 'right', fontWeight: '700', color: shade.ink },
});

/**
 * Must stay below `styles`, which it reads as soon as the module loads. `Lines` reads this table
 * only when it renders, so it can stand above.
 */
const TEXTS: readonly TextLine[] = [
  { field: PREF_SEARCH_PCODE, read: (product) => product.product_code, style: styles.code },
  { field: PREF_SEARCH_PNAME, read: (product) => product.product_name, style: styles.name },
  {
    field: PREF_SEARCH_PDESC,
    // The filter calls this too, so whether a description counts as empty is decided after
    // `stripHTML`.
    read: (product) => stripHTML(product.product_desc),
    style: styles.description,
    lines: 2,
  },
  {
    field: PREF_SEARCH_PREMARK,
    read: (product) => product.product_remark,
    style: styles.quiet,
    lines: 2,
  },
];
