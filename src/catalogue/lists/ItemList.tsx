import { memo } from 'react';
import type { CartListObj } from '@/documents/records';
import { PREF_PRODUCT_GRID } from '@/foundation/constants/preferenceValues';
import { FoundList } from '@/products/search/FoundList';
import { CategoryTile } from '@/widgets/pictures/CategoryTile';
import { type Category, type Entry, isProduct, keyOfEntry } from './entries';
import { ProductListStockItem, type ProductListStockItemProps } from './ProductListStockItem';

interface ItemListProps
  extends Omit<ProductListStockItemProps, 'itemSource' | 'searchKeywords' | 'containerStyle' | 'line'> {
  /** Nothing while they are awaited. */
  entries: readonly Entry[] | undefined;
  /** Those that were searched for. */
  words: readonly string[];
  /** The document's lines by product code. */
  lines: ReadonlyMap<string, CartListObj>;
  emptyText: string;
  onMore: () => void;
  onCategory: (category: Category) => void;
}

/** Categories and products. */
export const ItemList = memo(
  ({ entries, words, lines, emptyText, onMore, onCategory, ...item }: ItemListProps) => (
    <FoundList
      viewType={item.viewType}
      words={words}
      rows={entries}
      keyOf={keyOfEntry}
      renderRow={(entry) =>
        isProduct(entry) ? (
          <ProductListStockItem
            {...item}
            itemSource={entry}
            searchKeywords={words}
            line={lines.get(entry.product_code)}
          />
        ) : (
          <CategoryTile category={entry} isGrid={item.viewType === PREF_PRODUCT_GRID} onOpen={onCategory} />
        )
      }
      onEndReached={onMore}
      emptyText={emptyText}
    />
  ),
);
