/*
 * Narrows purchases to a period and to search words, keeping their order. Both sides of each
 * comparison are normalised first: days to text, words and products to upper case.
 */
import type { PriceHistoryRow } from '@/documents/prices/priceHistoryRows';
import { getFormattedDate } from '@/foundation/helper/dateTexts';
import { withStraightQuotes } from '@/foundation/helper/text';

/** Searches a customer's purchases. */

const wordsOf = (text: string): readonly string[] =>
  String(withStraightQuotes(text)).toUpperCase().split(/\s+/).filter(Boolean);

export interface SalesFilter {
  /** Either both dates are set or none. */
  readonly start: Date | '';
  readonly end: Date | '';
  readonly query: string;
}

export const NO_FILTER: SalesFilter = { start: '', end: '', query: '' };

export const isFiltering = ({ start, end, query }: SalesFilter): boolean => Boolean(start || end || query);

type Sale = Pick<PriceHistoryRow, 'lastSelling_date' | 'lastSelling_product' | 'lastSelling_product_code'>;

/** The sales in the period whose product matches one of the words. */
export const filterSales = <Row extends Sale>(
  sales: readonly Row[],
  { start, end, query }: SalesFilter,
): readonly Row[] => {
  // Sorting lets the user pick the days in either order: 10 January 2027 and 20 December 2026
  // become a period from December to January. Both ends count. This relies on day texts that sort
  // by time.
  const [first = '', last = ''] = start && end ? [start, end].map((day) => getFormattedDate(day)).sort() : [];
  const words = wordsOf(query);
  return sales.filter((sale) => {
    // A sale without a date gives empty text, which sorts before any day, so a period excludes it.
    const day = String(sale.lastSelling_date ?? '').slice(0, 10);
    if (first !== '' && (day < first || day > last)) return false;
    const texts = [sale.lastSelling_product, sale.lastSelling_product_code].map((text) =>
      String(text ?? '').toUpperCase(),
    );
    return words.length === 0 || words.some((word) => texts.some((text) => text.includes(word)));
  });
};
