/*
 * Lets the customer search by text and open a product from the results, or reopen one found
 * earlier. Typed text goes to useProductSearch, which waits for a pause and returns the results
 * with their state. Opening a result first records it among the recent searches, which are offered
 * again while there is nothing to list.
 */
import { StyleSheet, View } from 'react-native';
import { navigate } from '@/navigation/go';
import { useScreen } from '@/navigation/useScreen';
import { insertRecentSearches, recentSearches } from '@/storage/access/deviceWritersProducts';
import { useStored } from '@/storage/useStored';
import { Button } from '@/widgets/Button';
import { DataList } from '@/widgets/DataList';
import { noMatch } from '@/widgets/noMatch';
import { PlainText } from '@/widgets/PlainText';
import { SearchInput } from '@/widgets/SearchInput';
import { shade, space, type } from '@/widgets/theme';
import { catalogueTexts } from '../catalogue/catalogueTexts';
import { useInCart } from '../catalogue/useInCart';
import { useProductSearch } from '../catalogue/useProductSearch';
import type { CatalogueProduct } from '../product/catalogueProduct';
import { ShopBar } from '../ShopBar';
import { DescribedProduct } from './DescribedProduct';
import { homeTexts } from './homeTexts';
import { openStoredProduct } from './openStoredProduct';

/**
 * useProductSearch needs a category number, and this one stands for a search that isn't tied to a
 * single category.
 */
const EVERYTHING = -1;

/**
 * The product is stored before the screen changes, so it is already among the recent searches when
 * the customer comes back. Being outside the component, the function also keeps its identity for
 * the memoised rows.
 */
const choose = async (item: CatalogueProduct): Promise<void> => {
  await insertRecentSearches(item);
  navigate('UserAddProduct', { item });
};

/** Products that the customer opened from earlier searches. */
const RecentSearches = () => {
  // Nothing stored and nothing read yet look the same here, and both leave out the section with
  // its heading.
  const recent = useStored(recentSearches) ?? [];
  if (recent.length === 0) return null;
  return (
    <View style={styles.recent}>
      <PlainText style={styles.heading}>{homeTexts().recent}</PlainText>
      <View style={styles.names}>
        {recent.map(({ product_code, product_name }) => (
          <Button
            key={product_code}
            isName
            kind="secondary"
            text={product_name || product_code}
            onPress={() => openStoredProduct(product_code)}
          />
        ))}
      </View>
    </View>
  );
};

/** Searches all products that the company offers this customer. */
export const UserProductSearch = () => {
  const texts = homeTexts();
  const { goBack } = useScreen();
  const inCart = useInCart();
  // isSearching is already true during the pause, from the first changed letter until the answer
  // for the present text arrives.
  const { setText, sought, found, isSearching, searchAgain } = useProductSearch(EVERYTHING, 700);
  const products = found?.products ?? [];
  // True before anything is typed and after a search that found nothing. With "milk" typed and its
  // answer still to come, isSearching makes it false and the recent searches disappear; a failed
  // request hides them too, leaving room for the error.
  const hasNone = products.length === 0 && !found?.hasFailed && !isSearching;

  return (
    <View style={styles.screen}>
      <ShopBar title={texts.search} onBack={goBack} />
      <View style={styles.search}>
        <SearchInput
          placeholder={texts.search_product}
          onChangeText={setText}
          onClearText={() => setText('')}
          showLoading={isSearching}
        />
      </View>
      {hasNone && <RecentSearches />}
      <DataList
        rows={isSearching ? undefined : products}
        keyOf={(product) => product.product_code}
        extraData={inCart}
        renderRow={(product) => <DescribedProduct item={product} inCart={inCart} onClick={choose} />}
        error={!isSearching && found?.hasFailed ? catalogueTexts().failed : undefined}
        onRetry={searchAgain}
        emptyPicture="search"
        emptyText={sought === '' ? texts.looking_for : catalogueTexts().none}
        emptyWhy={sought === '' ? undefined : noMatch()}
        contentContainerStyle={styles.list}
      />
    </View>
  );
};

/**
 * The large padding under the list lets the last results scroll well clear of the bottom edge,
 * where a keyboard may cover them.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: shade.paper },
  search: { paddingHorizontal: space.m },
  recent: { gap: space.s, paddingHorizontal: space.m, paddingVertical: space.s },
  heading: { ...type.small, fontWeight: '700', color: shade.quiet },
  names: { flexDirection: 'row', flexWrap: 'wrap', gap: space.s },
  list: { paddingBottom: 200 },
});
