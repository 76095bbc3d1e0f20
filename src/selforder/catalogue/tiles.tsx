/*
 * Draws one catalogue product either as a row or as a picture tile. Both forms take the same props
 * and share the helpers for picture, price and stock, so they show the same facts in a different
 * layout. A press hands the whole item back to the caller, which decides what to open.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { withoutSign } from '@/foundation/helper/moneyTexts';
import { runtime } from '@/foundation/state/flags';
import { ProductRow } from '@/products/ProductRow';
import { ProductTexts } from '@/products/ProductTexts';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { PictureTile } from '@/widgets/pictures/PictureTile';
import { corner, shade, space, type } from '@/widgets/theme';
import type { CatalogueProduct } from '../product/catalogueProduct';
import { StockTags } from '../product/StockTags';

/** Products in the lists for customers, as rows or tiles. */

interface ProductTileProps {
  item: CatalogueProduct;
  desc?: string;
  remark?: string;
  /** The quantity in the cart, from `useInCart`. */
  inCart?: string;
  onClick: (item: CatalogueProduct) => void;
}

/**
 * Empty texts are skipped as well as missing ones, so a product without either picture gets the
 * general placeholder.
 */
const pictureOf = (item: CatalogueProduct) =>
  item.search_def_image_web || item.search_def_image || runtime.noProductImg;

/**
 * If the price without its sign is 4.50 and the unit is CTN, the result is 4.50/CTN.
 */
const priceOf = ({ search_price, search_uom }: CatalogueProduct): string =>
  `${withoutSign(search_price)}/${search_uom}`;

/**
 * An empty or missing cart text draws no cart badge; the stock tags are drawn either way.
 */
const Stock = ({ item, inCart }: Pick<ProductTileProps, 'item' | 'inCart'>) => (
  <>
    {Boolean(inCart) && (
      <View style={styles.inCart}>
        <Icon name="shopping-cart" size={14} color="white" />
        <PlainText numberOfLines={1} style={styles.inCartText}>
          {inCart}
        </PlainText>
      </View>
    )}
    <StockTags product={item} />
  </>
);

/**
 * The memo holds only while the props keep their identity, so pass an onClick that isn't created
 * anew at each render. desc and remark come after the spread and replace the item's own texts even
 * when undefined.
 */
export const ProductListTile = memo(({ item, desc, remark, inCart, onClick }: ProductTileProps) => (
  <ProductRow
    product={{ ...item, product_desc: desc, product_remark: remark }}
    picture={pictureOf(item)}
    stock={<Stock item={item} inCart={inCart} />}
    price={priceOf(item)}
    onPress={() => onClick(item)}
  />
));

export const ProductGridTile = memo(({ item, desc, remark, inCart, onClick }: ProductTileProps) => (
  <PictureTile isGrid picture={pictureOf(item)} onPress={() => onClick(item)}>
    <ProductTexts
      product={{ ...item, product_desc: desc, product_remark: remark }}
      nameLines={2}
      stock={<Stock item={item} inCart={inCart} />}
      price={priceOf(item)}
    />
  </PictureTile>
));

const styles = StyleSheet.create({
  inCart: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.xs,
    paddingHorizontal: space.s,
    paddingVertical: 2,
    borderRadius: corner.l,
    backgroundColor: shade.good,
  },
  inCartText: { ...type.small, fontWeight: '700', color: 'white', flexShrink: 1 },
});
