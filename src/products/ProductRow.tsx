import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import {
  PREF_SEARCH_PCODE,
  PREF_SEARCH_PDESC,
  PREF_SEARCH_PNAME,
  PREF_SEARCH_PREMARK,
} from '@/foundation/constants/preferenceValues';
import { stripHTML } from '@/foundation/helper/html';
import { controlName } from '@/widgets/controlNames';
import { Icon } from '@/widgets/Icon';
import { IconButton } from '@/widgets/IconButton';
import { PlainText } from '@/widgets/PlainText';
import { RemoteImage } from '@/widgets/pictures/RemoteImage';
import { Touch } from '@/widgets/Touch';
import { shade, space, TOUCH, type } from '@/widgets/theme';
import { HighlightedText } from './search/HighlightedText';

interface ShownProduct {
  readonly product_code?: string | null;
  readonly product_name?: string | null;
  readonly product_desc?: string | null;
  readonly product_remark?: string | null;
}

interface ProductRowProps {
  product: ShownProduct;
  /** Names of the fields to show; all by default. */
  fields?: readonly string[];
  /** Search words to highlight in the field `marked`. */
  words?: readonly string[];
  marked?: string;
  /** URL of a picture. Without it no space is reserved. */
  picture?: string;
  onPicture?: () => void;
  /** Shown above the texts. */
  badge?: ReactNode;
  /** Shown at the right; includes the unit. */
  price?: string;
  /** One line below the texts. */
  stock?: ReactNode;
  /** A text or control at the right edge, or "arrow" if a tap opens another page. */
  end?: ReactNode;
  onRemove?: () => void;
  onPress?: () => void;
  /** Shown below at full width. */
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

interface TextLine {
  readonly field: string;
  readonly read: (product: ShownProduct) => string | null | undefined;
  readonly style: TextStyle;
  readonly lines?: number;
}

const Texts = ({ product, fields, words = [], marked }: ProductRowProps) => {
  const filled = TEXTS.filter(({ field, read }) => (!fields || fields.includes(field)) && read(product));
  // Shows at least the code if all selected fields are empty.
  const shown = filled.length > 0 ? filled : TEXTS.slice(0, 1);
  return shown.map(({ field, read, style, lines }) => {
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

const Figures = ({ stock, price }: ProductRowProps) =>
  (stock || price) && (
    <View style={styles.figures}>
      <View style={styles.stock}>
        {typeof stock === 'string' ? <PlainText style={styles.quiet}>{stock}</PlainText> : stock}
      </View>
      {price && <PlainText style={styles.price}>{price}</PlainText>}
    </View>
  );

const End = ({ end }: { end: string }) =>
  end === 'arrow' ? (
    <Icon name="chevron-right" size={24} color={shade.quiet} />
  ) : (
    <PlainText style={styles.price}>{end}</PlainText>
  );

/** The common look of a product in lists. */
export const ProductRow = (props: ProductRowProps) => {
  const { product, picture, onPicture, badge, end, onRemove, onPress, children, style } = props;
  const image = picture !== undefined && <RemoteImage link={picture} height={PICTURE} width={PICTURE} />;
  const body = (
    <>
      {!onPicture && image && <View style={styles.picture}>{image}</View>}
      <View style={styles.texts}>
        {badge}
        <Texts {...props} />
        <Figures {...props} />
      </View>
      {typeof end === 'string' && <End end={end} />}
    </>
  );
  return (
    <View style={[styles.row, style]}>
      <View style={styles.main}>
        {onPicture && image && (
          <Touch aria-label={controlName('preview')} onPress={onPicture} style={styles.picture}>
            {image}
          </Touch>
        )}
        {onPress ? (
          <Touch onPress={onPress} style={styles.body}>
            {body}
          </Touch>
        ) : (
          <View style={styles.body}>{body}</View>
        )}
        {typeof end !== 'string' && end}
        {onRemove && (
          <IconButton
            name="delete"
            aria-label={`${controlName('delete')} ${product.product_code}`}
            size={24}
            width={TOUCH}
            color={shade.danger}
            onClick={onRemove}
          />
        )}
      </View>
      {children}
    </View>
  );
};

const PICTURE = 70;

const styles = StyleSheet.create({
  row: {
    gap: space.xs,
    paddingHorizontal: space.m,
    paddingVertical: space.s,
    backgroundColor: shade.paper,
    borderBottomWidth: 1,
    borderBottomColor: shade.line,
  },
  main: { flexDirection: 'row', alignItems: 'center', gap: space.s + space.xs },
  body: { flex: 1, minHeight: TOUCH, flexDirection: 'row', alignItems: 'center', gap: space.s + space.xs },
  picture: { width: PICTURE, height: PICTURE, alignSelf: 'flex-start' },
  texts: { flex: 1, gap: 2 },
  code: { ...type.small, color: shade.accent },
  name: { ...type.body, fontWeight: '500', color: shade.ink },
  description: { fontSize: 14, lineHeight: 19, color: shade.ink },
  quiet: { ...type.small, color: shade.quiet },
  figures: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: space.s },
  stock: { flexGrow: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 12 },
  price: { ...type.body, marginLeft: 'auto', fontWeight: '700', color: shade.ink },
});

const TEXTS: readonly TextLine[] = [
  { field: PREF_SEARCH_PCODE, read: (product) => product.product_code, style: styles.code },
  { field: PREF_SEARCH_PNAME, read: (product) => product.product_name, style: styles.name },
  {
    field: PREF_SEARCH_PDESC,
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
