import { API_DiscountPercentType, EMPTY } from '../constants/values';
import type { Amount } from '../helper/numbers';

export interface LineDiscounts {
  /** Applies to `discount_1`: `API_DiscountPercentType` or `API_DiscountMoneyType`. */
  readonly discount_method: string | null;
  readonly discount_1: number | null;
  readonly discount_2: number | null;
  readonly discount_3: number | null;
  /** Up to three successive discounts, such as "10%+5". */
  readonly mix_discount: string | null;
}

export const NO_DISCOUNT = {
  discount_method: API_DiscountPercentType,
  discount_1: 0,
  discount_2: 0,
  discount_3: 0,
  mix_discount: EMPTY,
};

/** Stored discounts, or those being entered. */
export type GivenDiscounts = {
  readonly [Field in keyof LineDiscounts]?: Field extends `discount_${number}` ? Amount : string | null;
};

interface Offer {
  readonly disc_1: number | null;
  readonly disc_2: number | null;
  readonly disc_3: number | null;
  readonly mix_discount: string;
}

export interface EarlierSale {
  readonly gross: number;
  /** Successive discounts such as "10%" or "5". */
  readonly steps: readonly string[];
  readonly isMixed?: boolean;
}

/**
 * Where a discount is stored: `value` uses `discount_1`, `percentages` uses `discount_1` to `discount_3`, and
 * `text` uses `mix_discount`.
 */
export type DiscountForm = 'value' | 'percentages' | 'text';

/** A way of entering and calculating discounts. Each company uses one. */
export interface DiscountKind {
  /** Whether the back office has enabled it. */
  readonly isOn: () => boolean;
  readonly form: DiscountForm;
  /** Whether it applies to each unit instead of the whole line. */
  readonly isPerPiece: () => boolean;
  /** Returns the amount after discounts. */
  readonly less: (amount: number, discounts: GivenDiscounts) => number;
  readonly fromOffer: (offer: Offer) => LineDiscounts;
  /** The sale must have at least one step. */
  readonly fromSale: (sale: EarlierSale) => LineDiscounts;
  /** Applies a discount on the whole document to a line. For `method` see `discount_method`. */
  readonly forDocument: (gross: number, discount: number, method: string) => LineDiscounts;
  /** The money off that is sent with a line; `net` is its amount after discounts. */
  readonly moneyOff: (net: number, gross: number, discounts: GivenDiscounts) => number;
  /** For example "10%", "RM5" or "10%+5%"; "" without a discount. `join` formats several percentages. */
  readonly text: (discounts: LineDiscounts, join?: (percentages: readonly number[]) => string) => string;
}
