import { API_DiscountPercentType, EMPTY } from '../constants/values';
import type { Amount } from '../helper/numbers';

/** The discounts of a line as it stores them. */
export interface LineDiscounts {
  /** `API_DiscountPercentType` or `API_DiscountMoneyType`; of `discount_1`. */
  readonly discount_method: string | null;
  readonly discount_1: number | null;
  readonly discount_2: number | null;
  readonly discount_3: number | null;
  /** Up to three discounts in turn: "10%+5". */
  readonly mix_discount: string | null;
}

export const NO_DISCOUNT = {
  discount_method: API_DiscountPercentType,
  discount_1: 0,
  discount_2: 0,
  discount_3: 0,
  mix_discount: EMPTY,
};

/** Stored discounts, or those that are being typed. */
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
  /** Before discounts. */
  readonly gross: number;
  /** What was taken off, in turn: "10%" or "5". */
  readonly steps: readonly string[];
  /** Whether it was sold at a mixed discount. */
  readonly isMixed?: boolean;
}

/**
 * Where a discount is stored and how it is entered: a percentage or money in `discount_1`, percentages in
 * `discount_1` to `discount_3`, or a text in `mix_discount`.
 */
export type DiscountForm = 'value' | 'percentages' | 'text';

/** A way of giving discounts. A company uses one of them. */
export interface DiscountKind {
  /** Whether the back office has switched it on. */
  readonly isOn: () => boolean;
  readonly form: DiscountForm;
  /** Whether it counts for each piece rather than once for the line. */
  readonly isPerPiece: () => boolean;
  /** The amount after the discounts. */
  readonly less: (amount: number, discounts: GivenDiscounts) => number;
  readonly fromOffer: (offer: Offer) => LineDiscounts;
  /** The sale has at least one step. */
  readonly fromSale: (sale: EarlierSale) => LineDiscounts;
  /** A line's share of a discount on the whole document; `method` as in `discount_method`. */
  readonly forDocument: (gross: number, discount: number, method: string) => LineDiscounts;
  /** "10%", "RM5" or "10%+5%"; empty without a discount. `join` writes several percentages. */
  readonly text: (discounts: LineDiscounts, join?: (percentages: readonly number[]) => string) => string;
}
