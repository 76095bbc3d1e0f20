import { cartText } from './cartTexts';

/** How many lines keep the prices of another customer; "" when none does. */
export const otherPricesText = (count: number, customer: string): string => {
  if (count === 0) return '';
  return cartText(count === 1 ? 'other_price' : 'other_prices')
    .replace('@count', () => String(count))
    .replace('@customer', () => customer);
};
