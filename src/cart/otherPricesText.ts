import { cartText } from './cartTexts';

/** Tells how many lines still have the prices of another customer; "" when there are none. */
export const otherPricesText = (count: number, customer: string): string =>
  count === 0 ? '' : cartText(count === 1 ? 'other_price' : 'other_prices', { count, customer });
