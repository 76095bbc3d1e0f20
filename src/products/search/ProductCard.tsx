/*
 * Draws a found product as a grid tile, with its picture on top and its texts, stock and prices
 * beneath. The tile and the picture are separate touch areas: the picture opens the preview and
 * the rest selects the product. Stock appears as general figures, a warehouse table or both,
 * depending on `warehouse`.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { stripHTML } from '@/foundation/helper/html';
import { device } from '@/platform/device';
import { controlName } from '@/widgets/controlNames';
import { PlainText } from '@/widgets/PlainText';
import { useTileWidth } from '@/widgets/pictures/PictureTile';
import { RemoteImage } from '@/widgets/pictures/RemoteImage';
import { Touch } from '@/widgets/Touch';
import { corner, raised, shade, space, type } from '@/widgets/theme';
import { PriceFigures, StockFigures } from './ProductFigures';
import type { ProductItemProps } from './ProductSearchStockItem';
import { PromoBadge } from './PromoBadge';
import { productPicture } from './productPicture';
import { WarehouseStockTable } from './WarehouseStockTable';

const GAP = space.s;

/**
 * Takes no space when the text is null or empty, so products without a description or remark get a
 * shorter card.
 */
const Line = ({ text, style }: { text: string | null; style: object }) =>
  text ? (
    <PlainText numberOfLines={1} style={style}>
      {text}
    </PlainText>
  ) : null;

export const ProductCard = (props: ProductItemProps) => {
  // An empty `warehouse` hides the table and undefined shows it beside the general figures, so the
  // two must not be treated alike.
  const { itemSource, onClick, onPreview, containerStyle, warehouse, invWarehouse, hasInternet } = props;
  const window = useWindowDimensions();
  const width = useTileWidth();
  // The picture takes a third of the window's height on phones and a sixth on tablets: 900 gives
  // 300 or 150. Reading the window through the hook keeps this right after a rotation.
  const height = window.height / (device.isTablet() ? 6 : 3);
  return (
    <Touch onPress={() => onClick(itemSource)} style={[styles.card, { width }, containerStyle]}>
      <Touch aria-label={controlName('preview')} onPress={() => onPreview(itemSource)} style={{ height }}>
        <RemoteImage link={productPicture(itemSource, hasInternet)} height={height} width={width} />
      </Touch>
      <View style={styles.texts}>
        <PromoBadge text={itemSource.product_promo} />
        <PlainText style={styles.code}>{itemSource.product_code}</PlainText>
        <PlainText style={styles.name}>{itemSource.product_name}</PlainText>
        <Line text={stripHTML(itemSource.product_desc)} style={styles.remark} />
        <Line text={itemSource.product_remark} style={styles.remark} />
        <View style={styles.figures}>
          {!warehouse && <StockFigures product={itemSource} />}
          <PlainText style={styles.unit}>{itemSource.search_uom}</PlainText>
        </View>
        {props.hasPrices !== false && (
          <View style={styles.figures}>
            <PriceFigures {...props} product={itemSource} />
          </View>
        )}
        {warehouse !== '' && (
          <WarehouseStockTable
            itemSource={itemSource}
            warehouse={warehouse}
            invWarehouse={invWarehouse}
            isGridView
          />
        )}
      </View>
    </Touch>
  );
};

/**
 * The gap is set only to the left and above, so neighbouring cards don't double it. Hidden
 * overflow clips the picture to the card's rounded corners.
 */
const styles = StyleSheet.create({
  card: {
    marginLeft: GAP,
    marginTop: GAP,
    borderRadius: corner.m,
    overflow: 'hidden',
    backgroundColor: shade.paper,
    ...raised,
  },
  texts: { padding: space.s, gap: 2 },
  code: { fontSize: 13, color: shade.accent },
  name: { ...type.body, fontWeight: '500', color: shade.ink },
  remark: { fontSize: 13, color: shade.quiet },
  figures: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: space.s },
  unit: {
    ...type.small,
    paddingHorizontal: space.s,
    borderRadius: corner.s,
    overflow: 'hidden',
    color: shade.ink,
    backgroundColor: '#ffe3bd',
  },
});
