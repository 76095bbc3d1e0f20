import { cartText } from './cartTexts';

/** How many lines keep the prices of another customer; "" when none does. */
export const otherPricesText = (count: number, customer: string): string =>
  count === 0 ? '' : cartText(count === 1 ? 'other_price' : 'other_prices', { count, customer });
