import { memo, type ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { mask } from '@/foundation/helper/moneyTexts';
import { getPath } from '@/foundation/helper/paths';
import { runtime } from '@/foundation/state/flags';
import { device } from '@/platform/device';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { RemoteImage } from '@/widgets/pictures/RemoteImage';
import { Touch } from '@/widgets/Touch';
import { corner, raised, shade, space, type } from '@/widgets/theme';
import type { CatalogueProduct } from '../product/catalogueProduct';
import { StockTags } from '../product/StockTags';
import type { Category } from './entries';

/** Products and categories in the lists of a customer, as rows or as tiles side by side. */

export const tileColumns = (): number => (device.isTablet() ? 3 : 2);

const PICTURE = 100;
const GAP = space.s;

interface TileFrameProps {
  isGrid?: boolean;
  picture: string | undefined;
  onPress: () => void;
  children: ReactNode;
}

/** A picture beside or above some texts. */
export const TileFrame = ({ isGrid = false, picture, onPress, children }: TileFrameProps) => {
  const { width } = useWindowDimensions();
  const columns = tileColumns();
  const tile = [styles.tile, { width: (width - GAP * (columns + 1)) / columns }];
  return (
    <Touch onPress={onPress} style={isGrid ? tile : styles.row}>
      <View style={isGrid ? styles.above : styles.beside}>
        <RemoteImage link={picture && getPath(picture)} width={PICTURE} height={PICTURE} />
      </View>
      <View style={styles.texts}>{children}</View>
    </Touch>
  );
};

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
    <TileFrame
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
    </TileFrame>
  ));

export const ProductListTile = productTile(false);
export const ProductGridTile = productTile(true);

interface CategoryTileProps {
  item: Category;
  onClick: (item: Category) => void;
}

const categoryTile = (isGrid: boolean) =>
  memo(({ item, onClick }: CategoryTileProps) => (
    <TileFrame
      isGrid={isGrid}
      picture={item.category_image_url || runtime.noCategoryImg}
      onPress={() => onClick(item)}
    >
      <View style={styles.category}>
        <Icon name="folder" size={20} color={shade.accent} />
        <PlainText numberOfLines={2} style={styles.name}>
          {item.category_name}
        </PlainText>
      </View>
    </TileFrame>
  ));

export const CategoryListTile = categoryTile(false);
export const CategoryGridTile = categoryTile(true);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    padding: space.s,
    borderBottomWidth: 1,
    borderBottomColor: shade.line,
    backgroundColor: shade.paper,
  },
  tile: {
    marginLeft: GAP,
    marginTop: GAP,
    padding: space.s,
    gap: space.s,
    borderRadius: corner.m,
    backgroundColor: shade.paper,
    ...raised,
  },
  beside: { width: PICTURE, height: PICTURE },
  above: { height: PICTURE },
  texts: { flex: 1, gap: space.xs },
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
  category: { flexDirection: 'row', alignItems: 'center', gap: space.s },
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
