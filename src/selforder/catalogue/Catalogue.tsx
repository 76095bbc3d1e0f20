/*
 * Shows categories and products as a grid or a list, with a search field above. One list has two
 * sources: the pages from `usePagedProducts`, which grow as the customer scrolls, and the hits
 * from `useProductSearch`, which replace them while a text is sought. The layout and the sort
 * order from `useListLook` apply to both. Tapping an entry navigates on with that product or
 * category.
 */
import { StyleSheet, View } from 'react-native';
import { useScreen } from '@/navigation/useScreen';
import { IconButton } from '@/widgets/IconButton';
import { noMatch } from '@/widgets/noMatch';
import { CategoryTile } from '@/widgets/pictures/CategoryTile';
import { SearchInput } from '@/widgets/SearchInput';
import { shade, space } from '@/widgets/theme';
import type { CatalogueProduct } from '../product/catalogueProduct';
import { barButton, ShopBar } from '../ShopBar';
import { type Category, categoriesWith, type Entry, isProduct, keyOfEntry } from './catalogueEntries';
import { catalogueTexts } from './catalogueTexts';
import { PagedList } from './PagedList';
import { ProductGridTile, ProductListTile } from './tiles';
import { useInCart } from './useInCart';
import { sortProducts, useListLook } from './useListLook';
import { usePagedProducts } from './usePagedProducts';
import { useProductSearch } from './useProductSearch';

interface CatalogueProps {
  title: string;
  /** Omitted for the whole catalogue, which also shows the categories. */
  category?: number;
  /** How long the user must have stopped typing before a search, in ms. */
  pause: number;
}

/**
 * The company's products for this customer. They are loaded from the back office, so a connection is
 * required.
 */
export const Catalogue = ({ title, category, pause }: CatalogueProps) => {
  const texts = catalogueTexts();
  const { navigate, goBack } = useScreen();
  const inCart = useInCart();
  const { isGrid, sort, changeLayout, chooseSort } = useListLook();
  const { categories, products, state, load } = usePagedProducts(category, sort);
  // Without a category, the search is given 0. The hits are sorted here by the same order as the
  // pages.
  const search = useProductSearch(category ?? 0, pause, (found) => sortProducts(found, sort));

  const isSearch = search.sought !== '';
  // The categories are filtered by the text that belongs to the hits, not by what is being typed,
  // so that both parts of the list fit together. Until there is a result, this stays `undefined`.
  const found = search.found && [...categoriesWith(categories, search.found.text), ...search.found.products];
  const all = [...categories, ...products];
  const rows: readonly Entry[] | undefined = isSearch ? found : all;
  // Tells a first page that is still loading from an empty catalogue. The list then gets
  // `undefined` instead of no rows.
  const isFirst = all.length === 0 && state === 'loading';
  // A failure counts only if there is nothing to show. If 40 products are listed and the next page
  // fails, they stay and no error replaces them.
  const hasFailed = rows?.length === 0 && (isSearch ? search.found?.hasFailed : state === 'failed');

  const openProduct = (item: CatalogueProduct) => navigate('UserAddProduct', { item });
  const openCategory = (item: Category) => navigate('ProductSub', { category: item });
  // Picks one of two fixed components. Wrapping them in a function created here would make React
  // remount the tiles at each render.
  const ProductTile = isGrid ? ProductGridTile : ProductListTile;

  // `inCart` is also passed as `extraData`, because a change in the cart leaves the rows
  // themselves as they were. Reaching the end loads more only outside a search, and a retry
  // repeats whichever source is being shown.
  return (
    <View style={styles.screen}>
      <ShopBar title={title} onBack={goBack}>
        <IconButton
          {...barButton}
          name={isGrid ? 'view-list' : 'view-compact'}
          aria-label={isGrid ? texts.as_list : texts.as_grid}
          onClick={changeLayout}
        />
        {products.length > 0 && (
          <IconButton
            {...barButton}
            size={20}
            iconType="font-awesome"
            name={sort.icon}
            aria-label={texts.sort}
            onClick={chooseSort}
          />
        )}
      </ShopBar>
      <View style={styles.search}>
        <SearchInput
          autoFocus={false}
          placeholder={texts.search}
          onChangeText={search.setText}
          onClearText={() => search.setText('')}
          showLoading={search.isSearching}
        />
      </View>
      <PagedList
        rows={isFirst && !isSearch ? undefined : rows}
        extraData={inCart}
        keyOf={keyOfEntry}
        renderRow={(entry) =>
          isProduct(entry) ? (
            <ProductTile item={entry} inCart={inCart[entry.product_code]} onClick={openProduct} />
          ) : (
            <CategoryTile category={entry} isGrid={isGrid} onOpen={openCategory} />
          )
        }
        isGrid={isGrid}
        isRefreshing={!isSearch && state === 'loading'}
        onMore={() => isSearch || load()}
        emptyText={texts.none}
        emptyWhy={isSearch ? noMatch() : texts.nothing_here}
        emptyPicture="search"
        error={hasFailed ? texts.failed : undefined}
        onRetry={isSearch ? search.searchAgain : load}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: shade.paper },
  search: { paddingHorizontal: space.m },
});
