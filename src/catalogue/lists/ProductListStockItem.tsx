/*
 * Renders one product as a row or a grid tile, with a stepper for its quantity. The stored product
 * is first exchanged for what this buyer is offered, and that version supplies the picture of the
 * item, the amount and the quick add. useQuickAdd holds the quantity on screen and writes it to
 * the document. Without a document, only the plain search item remains.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { CartListObj } from '@/documents/records';
import type { WorkingDocument } from '@/documents/workingDocument';
import { PREF_PRODUCT_GRID } from '@/foundation/constants/preferenceValues';
import { shownAmount } from '@/foundation/helper/moneyTexts';
import { type ProductItemProps, ProductSearchStockItem } from '@/products/search/ProductSearchStockItem';
import { useStored } from '@/storage/useStored';
import { IconButton } from '@/widgets/IconButton';
import { PlainText } from '@/widgets/PlainText';
import { useTileWidth } from '@/widgets/pictures/PictureTile';
import { Stepper } from '@/widgets/Stepper';
import { corner, raised, shade, space, TOUCH, type } from '@/widgets/theme';
import { type Buyer, offeredTo, quickAmount } from './quickAdd';
import { useQuickAdd } from './useQuickAdd';

/**
 * Limits the stepper in these rows only; nothing here applies it to the quantity a line already
 * has.
 */
const MOST_IN_LISTS = 1000;

export interface ProductListStockItemProps extends ProductItemProps {
  /** The document to which products are added; undefined for a read-only view. */
  document: WorkingDocument | undefined;
  /** The document's existing line for this product. */
  line: CartListObj | undefined;
  /**
   * A dependency of the offer lookup, so it should stay the same object while the customer does.
   */
  buyer: Buyer;
  /** Set if the company allows opening the product's own page. */
  onViewMore?: ProductItemProps['onClick'];
}

/** A product with its quantity in the document. */
export const ProductListStockItem = memo(
  ({ itemSource, document, line, buyer, onClick, onViewMore, ...item }: ProductListStockItemProps) => {
    // Until the lookup has a result, the stored product stands in, so the row never waits for its
    // price.
    const offered = useStored((db) => offeredTo(db, itemSource, buyer), [itemSource, buyer]) ?? itemSource;
    // Gets the same offered product as quickAmount below, so the written line and the amount on
    // screen start from one price.
    const { quantity, change, write } = useQuickAdd(document, offered, line);
    const open = () => {
      // The product's page reads the quantity from the document.
      write();
      // Without onViewMore, a tap does the same as the info button. Both pass the stored product,
      // not the offered version.
      (onViewMore ?? onClick)(itemSource);
    };
    const isGrid = item.viewType === PREF_PRODUCT_GRID;
    const width = useTileWidth();
    // This return has to stay below all the hooks, so that their order is the same with and
    // without a document.
    if (!document) return <ProductSearchStockItem {...item} itemSource={offered} onClick={open} />;
    // Built once and placed by layout: within the foot of a row, but below the foot in a tile. The
    // product code in the label tells the steppers apart for screen readers.
    const stepper = (
      <Stepper
        value={quantity}
        limit={MOST_IN_LISTS}
        label={`${item.lang.qty} ${itemSource.product_code}`}
        onChange={change}
      />
    );
    return (
      <View style={isGrid ? [styles.card, { width }] : styles.row}>
        <ProductSearchStockItem
          {...item}
          itemSource={offered}
          onClick={open}
          containerStyle={isGrid ? styles.inCard : styles.inRow}
        />
        <View style={[styles.foot, isGrid && styles.inTile]}>
          <IconButton
            name="info-outline"
            aria-label={`${item.lang.prod_info} ${itemSource.product_code}`}
            size={24}
            width={TOUCH}
            color={shade.accent}
            onClick={() => onClick(itemSource)}
          />
          <PlainText numberOfLines={1} style={[styles.amount, quantity === 0 && styles.none]}>
            {shownAmount(quickAmount(offered, line, quantity))}
          </PlainText>
          {!isGrid && stepper}
        </View>
        {isGrid && <View style={styles.below}>{stepper}</View>}
      </View>
    );
  },
);

/**
 * inRow and inCard remove the search item's own border, margins and shadow, because the
 * surrounding row or card draws them for the item and its foot together.
 */
const styles = StyleSheet.create({
  row: { backgroundColor: shade.paper, borderBottomWidth: 1, borderBottomColor: shade.line },
  inRow: { borderBottomWidth: 0, paddingBottom: 0 },
  card: {
    marginLeft: space.s,
    marginTop: space.s,
    borderRadius: corner.m,
    overflow: 'hidden',
    backgroundColor: shade.paper,
    ...raised,
  },
  inCard: { flexGrow: 1, marginLeft: 0, marginTop: 0, boxShadow: 'none' },
  foot: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: space.xs,
    paddingRight: space.m,
    paddingVertical: space.s,
  },
  inTile: { paddingLeft: 0, paddingRight: 0, paddingVertical: 0 },
  below: { alignItems: 'center', paddingBottom: space.s },
  amount: {
    ...type.body,
    flex: 1,
    marginRight: space.s,
    textAlign: 'right',
    fontWeight: '700',
    color: shade.ink,
  },
  none: { color: shade.quiet, fontWeight: '400' },
});
