/*
 * Shows products in a list that scrolls sideways, with two cards above each other in each column.
 * The products are cut into pairs first, because the list treats a column as one item: five
 * products give columns of 2, 2 and 1. A column takes its key from its first product.
 */
import { FlatList, StyleSheet, View } from 'react-native';
import { PREF_SEARCH_PCODE, PREF_SEARCH_PNAME } from '@/foundation/constants/preferenceValues';
import { withoutSign } from '@/foundation/helper/moneyTexts';
import { runtime } from '@/foundation/state/flags';
import { ProductTexts } from '@/products/ProductTexts';
import { RemoteImage } from '@/widgets/pictures/RemoteImage';
import { Touch } from '@/widgets/Touch';
import { corner, raised, shade, space } from '@/widgets/theme';
import type { CatalogueProduct } from '../product/catalogueProduct';
import { StockTags } from '../product/StockTags';
import { openStoredProduct } from './openStoredProduct';

const PICTURE = 100;

/**
 * The press passes on just the code, and the product is looked up again on the device. One that
 * isn't stored there gives a message instead of opening.
 */
const ProductCard = ({ product }: { product: CatalogueProduct }) => {
  // An empty link counts as missing, so the placeholder is shown for it too.
  const picture = product.search_def_image_web || runtime.noProductImg;
  return (
    <Touch onPress={() => openStoredProduct(product.product_code)} style={styles.card}>
      <View style={styles.picture}>
        <RemoteImage link={picture} width={PICTURE} height={PICTURE} />
      </View>
      <ProductTexts
        product={product}
        fields={[PREF_SEARCH_PCODE, PREF_SEARCH_PNAME]}
        nameLines={2}
        stock={<StockTags showsZero product={product} />}
        price={withoutSign(product.search_price)}
      />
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

/**
 * The fixed card size keeps the columns even whatever the length of the names. Of the 300 in
 * width, the picture takes 100 and the padding and gap take three times space.s, which leaves the
 * rest for the texts. Change PICTURE and the card's size together.
 */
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
});
