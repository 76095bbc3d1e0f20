/*
 * Checks the sales filter against five purchases, where each case names the expected ones by their
 * place in the list.
 */
import { expect, test } from 'vitest';
import { filterSales, NO_FILTER } from './customerSales';

const sale = (lastSelling_date: string, lastSelling_product: string, lastSelling_product_code = 'P1') => ({
  lastSelling_date,
  lastSelling_product,
  lastSelling_product_code,
});

/**
 * "Rice" matches "tea" only through its code, and the last sale has no date. The fourth has the
 * same month and day as the second, but a year earlier.
 */
const SALES = [
  sale('2026-12-24', 'Green tea'),
  sale('2027-01-05', 'Cup'),
  sale('2027-01-11', 'Rice', 'TEA-RICE'),
  sale('2026-01-05', 'Tea'),
  sale('', 'Sugar'),
];
/**
 * Times without a zone are read as local time, whereas a bare date would be UTC.
 */
const days = (start: string, end: string) => ({ ...NO_FILTER, start: new Date(start), end: new Date(end) });

test.each([
  ['over the turn of the year', days('2026-12-20T00:00', '2027-01-10T00:00'), [0, 1]],
  ['from the later day to the earlier', days('2027-01-10T00:00', '2026-12-20T00:00'), [0, 1]],
  ['with one of the words', { ...NO_FILTER, query: 'tea  cup' }, [0, 1, 2, 3]],
  ['with a blank', { ...NO_FILTER, query: ' ' }, [0, 1, 2, 3, 4]],
  ['with both', { ...days('2027-01-01T00:00', '2027-01-31T00:00'), query: 'tea' }, [2]],
])('filters sales %s', (_, filter, found) => {
  expect(filterSales(SALES, filter)).toEqual(found.map((place) => SALES[place]));
});
