import type { Amount } from '@/foundation/helper/numbers';
import type { Product } from '@/storage/schema/tables';

type ProductField =
  | 'product_id'
  | 'product_code'
  | 'product_name'
  | 'product_desc'
  | 'product_remark'
  | 'search_price'
  | 'search_min_price'
  | 'search_uom'
  | 'product_current_quantity'
  | 'product_available_quantity'
  | 'outstanding_so_quantity';

/** A product of a catalogue group, with the customer's price. */
export interface Member extends Pick<Product, ProductField> {
  /** The usual price, if the customer's last price replaced it. */
  readonly old_price?: number | null;
  readonly history_discount?: Amount;
  /** Minimum prices by unit. */
  readonly least_prices?: Readonly<Record<string, number>>;
}

/** The minimum price for this unit. */
export const leastPrice = ({ least_prices, search_min_price }: Member, unit: string): number =>
  least_prices?.[unit] ?? search_min_price ?? 0;
