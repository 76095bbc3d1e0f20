/*
 * Draws a mixed list of categories and products through FoundList. Each entry is told apart by
 * isProduct: a product becomes a stock item with its document line looked up by code, a category
 * becomes a tile. Props that the list doesn't use itself pass unchanged to the product rows.
 */
import { memo } from 'react';
import type { CartListObj } from '@/documents/records';
import { PREF_PRODUCT_GRID } from '@/foundation/constants/preferenceValues';
import { FoundList } from '@/products/search/FoundList';
import { CategoryTile } from '@/widgets/pictures/CategoryTile';
import { type Category, type Entry, isProduct, keyOfEntry } from './listEntries';
import { ProductListStockItem, type ProductListStockItemProps } from './ProductListStockItem';

/**
 * The omitted props vary by row or are set by the list, so a caller can't pass them.
 */
interface ItemListProps
  extends Omit<ProductListStockItemProps, 'itemSource' | 'searchKeywords' | 'containerStyle' | 'line'> {
  /** Undefined while loading. */
  entries: readonly Entry[] | undefined;
  /** Search words to highlight. */
  words: readonly string[];
  /** The document's lines by product code. */
  lines: ReadonlyMap<string, CartListObj>;
  emptyText: string;
  emptyWhy?: string;
  /**
   * This and the other callbacks need the same identity between renders, or memo can't skip
   * rendering the list.
   */
  onMore: () => void;
  onCategory: (category: Category) => void;
}

/** A list of categories and products. */
export const ItemList = memo(
  ({ entries, words, lines, emptyText, emptyWhy, onMore, onCategory, ...item }: ItemListProps) => (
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
      emptyWhy={emptyWhy}
    />
  ),
);
