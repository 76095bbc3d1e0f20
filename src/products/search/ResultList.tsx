import { memo, useLayoutEffect, useRef } from 'react';
import type { FlatList } from 'react-native';
import { PREF_PRODUCT_GRID } from '@/foundation/constants/preferenceValues';
import type { Product } from '@/storage/schema/tables';
import { DataList } from '@/widgets/DataList';
import { cardColumns } from './ProductCard';
import { type ProductItemProps, ProductSearchStockItem } from './ProductSearchStockItem';
import type { Results } from './useSearch';

interface ResultListProps extends Omit<ProductItemProps, 'itemSource' | 'searchKeywords' | 'containerStyle'> {
  results: Results;
  /** The back office has yet to answer. */
  isWaiting: boolean;
  /** Why there are no rows. */
  emptyText: string;
  onMore: () => void;
}

const keyOf = (product: Product): string => product.product_code;

export const ResultList = memo(({ results, isWaiting, emptyText, onMore, ...item }: ResultListProps) => {
  const { rows, words } = results;
  const isGrid = item.viewType === PREF_PRODUCT_GRID;
  const list = useRef<FlatList<Product>>(null);
  // Another search begins at its first row; further rows of the same one don't.
  // biome-ignore lint/correctness/useExhaustiveDependencies: each search brings its own words
  useLayoutEffect(() => list.current?.scrollToOffset({ offset: 0, animated: false }), [words]);
  return (
    <DataList
      // A list can't change its columns.
      key={item.viewType}
      ref={list}
      rows={isWaiting && rows.length === 0 ? undefined : rows}
      keyOf={keyOf}
      renderRow={(product) => (
        <ProductSearchStockItem {...item} itemSource={product} searchKeywords={words} />
      )}
      numColumns={isGrid ? cardColumns() : 1}
      maxToRenderPerBatch={isGrid ? 20 : undefined}
      onEndReached={onMore}
      onEndReachedThreshold={0.5}
      windowSize={5}
      emptyPicture="search"
      emptyText={emptyText}
    />
  );
});
