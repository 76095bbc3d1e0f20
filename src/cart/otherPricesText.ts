import { cartText } from './cartTexts';

export interface Priced {
  readonly product_code?: string | null;
}

const MOST_NAMED = 10;

/** Names the products that still have the prices of another customer; "" when there are none. */
export const otherPricesText = (lines: readonly Priced[], customer: string): string => {
  const count = lines.length;
  if (count === 0) return '';
  const text = cartText(count === 1 ? 'other_price' : 'other_prices', { count, customer });
  const others = count > MOST_NAMED ? ' …' : '';
  const codes = lines.slice(0, MOST_NAMED).map(({ product_code }) => product_code);
  return `${text}\n\n${codes.join(', ')}${others}`;
};
