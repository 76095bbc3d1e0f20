/*
 * Ties the product search to the list for counting. Typed words go to `useProductSearch`, and its
 * results become rows for `CountableList`, which handles taps on units itself. A tap on a product,
 * or a submitted search that leads to one product, sets `shown` and so opens the product's
 * details.
 */
import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { readCustomer } from '@/fieldwork/counting';
import { onlyOne } from '@/foundation/helper/onlyOne';
import { useHeader } from '@/navigation/useHeader';
import { useScreen } from '@/navigation/useScreen';
import { useProductSearch } from '@/products/search/useProductSearch';
import { useStored } from '@/storage/useStored';
import { SearchInput } from '@/widgets/SearchInput';
import { shade, space } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { CountableList } from './CountableList';
import { StockTakeProductInfo } from './StockTakeProductInfo';
import { type CountingParams, useCounting } from './useCounting';

/**
 * Adds the screen's parameters to the shared interface by declaration merging, which gives
 * `getParam('stock')` its type.
 */
declare module '@/navigation/params' {
  interface ScreenParams {
    StockTake: CountingParams;
  }
}

const PAUSE = 500;

/** Searches the products on this phone for counting. */
export const StockTake = () => {
  const texts = useTexts();
  useHeader({ title: texts.items });
  const { results, change, clear, submit, more } = useProductSearch({ delay: PAUSE });
  const counting = useCounting(useScreen<'StockTake'>().getParam('stock'));
  const customer = useStored((db) => readCustomer(db, counting));
  // The code of the product whose details are open, undefined if none are. A submitted search
  // without a single result sets it to undefined as well.
  const [shown, setShown] = useState<string>();
  // `CountableList` derives its codes and its unit query from this array. The memo keeps it the
  // same when only `shown` changes, so that work isn't repeated.
  const rows = useMemo(
    () => results.rows.map((product) => ({ code: product.product_code, product })),
    [results.rows],
  );
  // Empty text stands for no customer; the list and the search work without one.
  const custCode = customer?.cust_code ?? '';
  // The text of an empty list depends on the searched words: with words it says that nothing was
  // found, without them it asks for a search.
  return (
    <View style={styles.screen}>
      <View style={styles.search}>
        <SearchInput
          placeholder={`${texts.search_prod_cat}...`}
          returnKeyType="done"
          onChangeText={change}
          onClearText={clear}
          onSubmit={async () => setShown(onlyOne(await submit())?.product_code)}
        />
      </View>
      <CountableList
        rows={rows}
        custCode={custCode}
        onProduct={setShown}
        emptyPicture="search"
        emptyText={results.words.length > 0 ? texts.no_prod : texts.search_prod}
        onEndReached={more}
        onEndReachedThreshold={0.5}
      />
      {shown !== undefined && (
        <StockTakeProductInfo productCode={shown} custCode={custCode} onDismiss={() => setShown(undefined)} />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: shade.paper },
  search: { paddingHorizontal: space.s, borderBottomWidth: 1, borderBottomColor: shade.line },
});
