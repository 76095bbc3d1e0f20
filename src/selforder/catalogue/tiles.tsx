import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { mask } from '@/foundation/helper/moneyTexts';
import { runtime } from '@/foundation/state/flags';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { PictureTile } from '@/widgets/pictures/PictureTile';
import { corner, shade, space, type } from '@/widgets/theme';
import type { CatalogueProduct } from '../product/catalogueProduct';
import { StockTags } from '../product/StockTags';

/** Products in the lists of a customer, as rows or as tiles side by side. */

interface ProductTileProps {
  item: CatalogueProduct;
  /** In rows where the list asks for them: `desc` and `remark` below the name. */
  desc?: string;
  remark?: string;
  /** What the cart holds of it, from `useInCart`. */
  inCart?: string;
  onClick: (item: CatalogueProduct) => void;
}

const productTile = (isGrid: boolean) =>
  memo(({ item, desc, remark, inCart, onClick }: ProductTileProps) => (
    <PictureTile
      isGrid={isGrid}
      picture={item.search_def_image_web || item.search_def_image || runtime.noProductImg}
      onPress={() => onClick(item)}
    >
      <PlainText numberOfLines={2} style={styles.name}>
        {item.product_name}
      </PlainText>
      {Boolean(desc) && (
        <PlainText numberOfLines={isGrid ? 2 : 1} style={styles.quiet}>
          {desc}
        </PlainText>
      )}
      {Boolean(remark) && (
        <PlainText numberOfLines={isGrid ? 2 : 1} style={[styles.quiet, styles.remark]}>
          {remark}
        </PlainText>
      )}
      <StockTags product={item} />
      <View style={styles.ends}>
        <PlainText numberOfLines={1} style={styles.quiet}>
          {item.product_code}
        </PlainText>
        <PlainText style={styles.price}>{`${mask(item.search_price)}/${item.search_uom}`}</PlainText>
      </View>
      {Boolean(inCart) && (
        <View style={styles.inCart}>
          <Icon name="shopping-cart" size={14} color="white" />
          <PlainText numberOfLines={1} style={styles.inCartText}>
            {inCart}
          </PlainText>
        </View>
      )}
    </PictureTile>
  ));

export const ProductListTile = productTile(false);
export const ProductGridTile = productTile(true);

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
  price: { ...type.body, fontWeight: '700', color: shade.accent },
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
