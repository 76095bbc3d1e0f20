/*
 * Renders one found product as a pressable row: an optional picture, a promotion badge, the
 * product's texts, its figures and, when a default warehouse is set, a stock table below.
 * ProductTexts picks its lines from TEXTS by the fields that the settings select, and marks the
 * search words in one of them. A tap on the row passes the product to onClick, while the picture
 * has its own handler, onPreview. ProductRow keeps no state, so everything it shows comes from its
 * props.
 */
import { StyleSheet, type TextStyle, View } from 'react-native';
import {
  PREF_SEARCH_PCODE,
  PREF_SEARCH_PDESC,
  PREF_SEARCH_PNAME,
  PREF_SEARCH_PREMARK,
} from '@/foundation/constants/preferenceValues';
import { stripHTML } from '@/foundation/helper/html';
import type { Product } from '@/storage/schema/tables';
import { controlName } from '@/widgets/controlNames';
import { PlainText } from '@/widgets/PlainText';
import { RemoteImage } from '@/widgets/pictures/RemoteImage';
import { Touch } from '@/widgets/Touch';
import { shade, space } from '@/widgets/theme';
import { HighlightedText } from './HighlightedText';
import { PriceFigures, StockFigures } from './ProductFigures';
import type { ProductItemProps } from './ProductSearchStockItem';
import { PromoBadge } from './PromoBadge';
import { productPicture } from './productPicture';
import { WarehouseStockTable } from './WarehouseStockTable';

/**
 * Used for both the touch area and the image, so that the two keep the same size.
 */
const PICTURE = 70;

interface TextLine {
  readonly field: string;
  readonly read: (product: Product) => string | null;
  readonly style: TextStyle;
  readonly lines?: number;
}

/** What the user searches of a product, with the found words marked. */
export const ProductTexts = ({
  itemSource,
  searchKeywords,
  searchFields,
  highlightItem,
}: Pick<ProductItemProps, 'itemSource' | 'searchKeywords' | 'searchFields' | 'highlightItem'>) => {
  // Without selected fields, the row shows the product name.
  const chosen = searchFields.length > 0 ? searchFields : [PREF_SEARCH_PNAME];
  // A text that is null or empty gets no line. With code and remark selected and a null remark,
  // only the code is left. The lines follow the order of TEXTS, not the order of searchFields.
  const filled = TEXTS.filter(({ field, read }) => chosen.includes(field) && read(itemSource));
  // Of a product without any of them people see at least the code.
  const shown = filled.length > 0 ? filled : TEXTS.slice(0, 1);
  return shown.map(({ field, read, style, lines }) => {
    const text = read(itemSource) ?? '';
    // Words are marked in a single field. If that field isn't among the shown ones, all lines are
    // plain text.
    return field === highlightItem ? (
      <HighlightedText key={field} text={text} words={searchKeywords} numberOfLines={lines} style={style} />
    ) : (
      <PlainText key={field} numberOfLines={lines} style={style}>
        {text}
      </PlainText>
    );
  });
};

export const ProductRow = (props: ProductItemProps) => {
  const { itemSource, onClick, onPreview, containerStyle, showImage, warehouse, invWarehouse, hasInternet } =
    props;
  // An empty warehouse gives the overall stock figures next to the prices; any other value
  // replaces them with the table per warehouse. Prices are hidden only by an explicit false, so a
  // caller that omits hasPrices shows them.
  return (
    <Touch onPress={() => onClick(itemSource)} style={[styles.row, containerStyle]}>
      <View style={styles.main}>
        {showImage && (
          <Touch
            aria-label={controlName('preview')}
            onPress={() => onPreview(itemSource)}
            style={styles.picture}
          >
            <RemoteImage link={productPicture(itemSource, hasInternet)} height={PICTURE} width={PICTURE} />
          </Touch>
        )}
        <View style={styles.texts}>
          <PromoBadge text={itemSource.product_promo} />
          <ProductTexts {...props} />
          <View style={styles.figures}>
            {!warehouse && <StockFigures product={itemSource} />}
            {props.hasPrices !== false && <PriceFigures {...props} product={itemSource} hasUnit />}
          </View>
        </View>
      </View>
      {warehouse !== '' && (
        <WarehouseStockTable itemSource={itemSource} warehouse={warehouse} invWarehouse={invWarehouse} />
      )}
    </Touch>
  );
};

const styles = StyleSheet.create({
  row: {
    minHeight: 64,
    paddingHorizontal: space.m,
    paddingVertical: space.s,
    backgroundColor: shade.paper,
    borderBottomWidth: 1,
    borderBottomColor: shade.line,
  },
  main: { flexDirection: 'row', gap: space.s + space.xs },
  picture: { width: PICTURE, height: PICTURE },
  texts: { flex: 1, gap: 2, justifyContent: 'center' },
  figures: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 12 },
  code: { fontSize: 13, color: shade.accent },
  name: { fontSize: 16, lineHeight: 21, fontWeight: '500', color: shade.ink },
  description: { fontSize: 14, color: shade.ink },
  remark: { fontSize: 14, color: shade.quiet },
});

/**
 * The order here is the order on the screen, and the code must stay first because ProductTexts
 * falls back to the first entry. The list reads styles while the module loads, so it has to come
 * after them.
 */
const TEXTS: readonly TextLine[] = [
  { field: PREF_SEARCH_PCODE, read: (product) => product.product_code, style: styles.code },
  { field: PREF_SEARCH_PNAME, read: (product) => product.product_name, style: styles.name },
  {
    field: PREF_SEARCH_PDESC,
    // The stripped text is also what the filter tests, so a description with nothing left after
    // stripping gets no line.
    read: (product) => stripHTML(product.product_desc),
    style: styles.description,
    lines: 2,
  },
  {
    field: PREF_SEARCH_PREMARK,
    read: (product) => product.product_remark,
    style: styles.remark,
    lines: 2,
  },
];
