/*
 * Adapts the search state to the generic list: it unpacks rows and words, and passes the remaining
 * props on to each item.
 */
import { memo } from 'react';
import type { Product } from '@/storage/schema/tables';
import { FoundList } from './FoundList';
import { type ProductItemProps, ProductSearchStockItem } from './ProductSearchStockItem';
import type { Results } from './useSearch';

interface ResultListProps extends Omit<ProductItemProps, 'itemSource' | 'searchKeywords' | 'containerStyle'> {
  results: Results;
  /** True until the back office replies. */
  isWaiting: boolean;
  /** The reason why there are no rows. */
  emptyText: string;
  emptyWhy: string;
  onMore: () => void;
}

const keyOf = (product: Product): string => product.product_code;

export const ResultList = memo(
  ({ results, isWaiting, emptyText, emptyWhy, onMore, ...item }: ResultListProps) => {
    // Undefined rows tell the list that a first reply is pending, while an empty array means that
    // nothing was found. Rows that exist already stay visible during a further wait.
    const { rows, words } = results;
    return (
      <FoundList
        viewType={item.viewType}
        words={words}
        rows={isWaiting && rows.length === 0 ? undefined : rows}
        keyOf={keyOf}
        renderRow={(product) => (
          <ProductSearchStockItem {...item} itemSource={product} searchKeywords={words} />
        )}
        onEndReached={onMore}
        emptyText={emptyText}
        emptyWhy={emptyWhy}
      />
    );
  },
);
