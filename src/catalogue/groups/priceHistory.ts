import type { Amount } from '@/foundation/helper/numbers';
import type { Member } from './groupMember';

interface LastPrice {
  readonly item_code: string;
  readonly item_price: number | undefined;
  readonly discount: Amount;
}

/** The customer's last price for each product code. */
export type PriceHistory = Readonly<Record<string, { readonly price: number; readonly discount: Amount }>>;

/** If a product occurs several times, the last row counts. Rows without a price are ignored. */
export const historyOf = (rows: readonly LastPrice[]): PriceHistory =>
  Object.fromEntries(
    rows.flatMap(({ item_code, item_price: price, discount }) =>
      price === undefined ? [] : [[item_code, { price, discount }]],
    ),
  );

/** Replaces the initial price of a member. Rows that were already entered keep their price. */
export const atHistoryPrice =
  (history: PriceHistory) =>
  <Priced extends Member>(member: Priced): Priced => {
    const last = Object.hasOwn(history, member.product_code) ? history[member.product_code] : undefined;
    if (!last) return member;
    return {
      ...member,
      old_price: member.search_price,
      search_price: last.price,
      history_discount: last.discount,
    };
  };
