import { FlatList, StyleSheet, View } from 'react-native';
import { mask } from '@/foundation/helper/moneyTexts';
import { runtime } from '@/foundation/state/flags';
import { PlainText } from '@/widgets/PlainText';
import { RemoteImage } from '@/widgets/pictures/RemoteImage';
import { Touch } from '@/widgets/Touch';
import { corner, raised, shade, space, type } from '@/widgets/theme';
import type { CatalogueProduct } from '../product/catalogueProduct';
import { StockTags } from '../product/StockTags';
import { openStoredProduct } from './openStoredProduct';

const PICTURE = 100;

const ProductCard = ({ product }: { product: CatalogueProduct }) => {
  const picture = product.search_def_image_web || runtime.noProductImg;
  return (
    <Touch onPress={() => openStoredProduct(product.product_code)} style={styles.card}>
      <View style={styles.picture}>
        <RemoteImage link={picture} width={PICTURE} height={PICTURE} />
      </View>
      <View style={styles.texts}>
        <PlainText numberOfLines={2} style={styles.name}>
          {product.product_name}
        </PlainText>
        <StockTags showsZero product={product} />
        <View style={styles.ends}>
          <PlainText numberOfLines={1} style={styles.code}>
            {product.product_code}
          </PlainText>
          <PlainText style={styles.price}>{mask(product.search_price)}</PlainText>
        </View>
      </View>
    </Touch>
  );
};

/** Groups the products into columns of two. */
const inPairs = (products: readonly CatalogueProduct[]): CatalogueProduct[][] =>
  products.flatMap((_, place) => (place % 2 === 0 ? [products.slice(place, place + 2)] : []));

/** The customer's earlier purchases, in a horizontal list. */
export const BoughtProducts = ({ products }: { products: readonly CatalogueProduct[] }) => (
  <FlatList
    horizontal
    data={inPairs(products)}
    keyExtractor={([first]) => first?.product_code ?? ''}
    renderItem={({ item }) => (
      <View style={styles.column}>
        {item.map((product) => (
          <ProductCard key={product.product_code} product={product} />
        ))}
      </View>
    )}
    showsHorizontalScrollIndicator={false}
    contentContainerStyle={styles.columns}
  />
);

const styles = StyleSheet.create({
  columns: { gap: space.s, paddingHorizontal: space.m, paddingVertical: space.xs },
  column: { gap: space.s },
  card: {
    width: 300,
    height: 150,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    padding: space.s,
    borderRadius: corner.m,
    backgroundColor: shade.paper,
    ...raised,
  },
  picture: { width: PICTURE, height: PICTURE },
  texts: { flex: 1, gap: space.xs },
  name: { ...type.body, fontWeight: '600', color: shade.ink },
  ends: { flexDirection: 'row', justifyContent: 'flex-end', gap: space.s },
  code: { ...type.small, color: shade.quiet, textDecorationLine: 'underline', flexShrink: 1 },
  price: { ...type.small, fontWeight: '700', color: shade.accent },
});
