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

/** A product of a catalogue group, at the price that it has for the customer. */
export interface Member extends Pick<Product, ProductField> {
  /** The usual price, where the customer's last one took its place. */
  readonly old_price?: number | null;
  readonly history_discount?: Amount;
  /** By unit. */
  readonly least_prices?: Readonly<Record<string, number>>;
}

/** The least that one of the unit may cost. */
export const leastPrice = ({ least_prices, search_min_price }: Member, unit: string): number =>
  least_prices?.[unit] ?? search_min_price ?? 0;
