import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { mask } from '@/foundation/helper/moneyTexts';
import { runtime } from '@/foundation/state/flags';
import { ProductRow } from '@/products/ProductRow';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { PictureTile } from '@/widgets/pictures/PictureTile';
import { corner, shade, space, type } from '@/widgets/theme';
import type { CatalogueProduct } from '../product/catalogueProduct';
import { StockTags } from '../product/StockTags';

/** Products in the lists for customers, as rows or tiles. */

interface ProductTileProps {
  item: CatalogueProduct;
  /** `desc` and `remark` are only shown in rows, below the name. */
  desc?: string;
  remark?: string;
  /** The quantity in the cart, from `useInCart`. */
  inCart?: string;
  onClick: (item: CatalogueProduct) => void;
}

const pictureOf = (item: CatalogueProduct) =>
  item.search_def_image_web || item.search_def_image || runtime.noProductImg;

const priceOf = ({ search_price, search_uom }: CatalogueProduct): string =>
  `${mask(search_price)}/${search_uom}`;

const InCart = ({ text }: { text: string | undefined }) =>
  text ? (
    <View style={styles.inCart}>
      <Icon name="shopping-cart" size={14} color="white" />
      <PlainText numberOfLines={1} style={styles.inCartText}>
        {text}
      </PlainText>
    </View>
  ) : null;

export const ProductListTile = memo(({ item, desc, remark, inCart, onClick }: ProductTileProps) => (
  <ProductRow
    product={{ ...item, product_desc: desc, product_remark: remark }}
    picture={pictureOf(item)}
    badge={<InCart text={inCart} />}
    stock={<StockTags product={item} />}
    price={priceOf(item)}
    onPress={() => onClick(item)}
  />
));

export const ProductGridTile = memo(({ item, desc, remark, inCart, onClick }: ProductTileProps) => (
  <PictureTile isGrid picture={pictureOf(item)} onPress={() => onClick(item)}>
    <PlainText numberOfLines={2} style={styles.name}>
      {item.product_name}
    </PlainText>
    {Boolean(desc) && (
      <PlainText numberOfLines={2} style={styles.quiet}>
        {desc}
      </PlainText>
    )}
    {Boolean(remark) && (
      <PlainText numberOfLines={2} style={[styles.quiet, styles.remark]}>
        {remark}
      </PlainText>
    )}
    <StockTags product={item} />
    <View style={styles.ends}>
      <PlainText numberOfLines={1} style={styles.quiet}>
        {item.product_code}
      </PlainText>
      <PlainText style={styles.price}>{priceOf(item)}</PlainText>
    </View>
    <InCart text={inCart} />
  </PictureTile>
));

const styles = StyleSheet.create({
  name: { ...type.body, fontWeight: '600', color: shade.ink, flexShrink: 1 },
  quiet: { ...type.small, color: shade.quiet, flexShrink: 1 },
  remark: { fontStyle: 'italic' },
  ends: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: space.s,
  },
  price: { ...type.body, fontWeight: '700', color: shade.ink },
  inCart: {
    alignSelf: 'flex-start',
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
