/*
 * Picks the row for a countable line: the product row if the product is there, otherwise a plain
 * row with its code and a notice. The plain row gets none of the other props, so it has no units
 * to tap.
 */
import type { Product } from '@/storage/schema/tables';
import { ListRow } from '@/widgets/ListRow';
import { countText } from './countTexts';
import { StockTakeProductRow, type StockTakeProductRowProps } from './StockTakeProductRow';

/** A product, or just its code if the phone doesn't have it. */
export interface Countable {
  readonly code: string;
  readonly product?: Product;
}

interface DetailsItemRowStockTakeProps extends Omit<StockTakeProductRowProps, 'item'> {
  line: Countable;
}

export const DetailsItemRowStockTake = ({ line, ...row }: DetailsItemRowStockTakeProps) =>
  line.product ? (
    <StockTakeProductRow item={line.product} {...row} />
  ) : (
    <ListRow title={line.code} subtitle={countText('not_available')} start="block" />
  );
