/*
 * Runs the query builder against an empty company database filled with four products. Reading,
 * field selection, updating and rejection of malformed conditions are checked in turn. The rows
 * are inserted once and shared, so a test that writes can affect those after it.
 */
import { beforeAll, describe, expect, it } from 'vitest';
import { openEmptyCompany } from '@/storage/files/testCompanyFile';
import type { Draft } from '@/storage/schema/tables';
import { Query } from './Query';

/**
 * A fixed moment, so that its text form and its `Date` form can both be compared exactly.
 */
const UPDATED = new Date('2026-03-05T09:30:00Z');

const product = (product_code: string, more: Draft<'product_table'>): Draft<'product_table'> => ({
  product_code,
  updated_at: UPDATED,
  ...more,
});

beforeAll(async () => {
  const db = await openEmptyCompany();
  // The rows differ in quotes, status and price. A and C share the price 5, and D has none.
  db.upsert('product_table', [
    product('A', { product_name: 'Teh "O"', product_status: 1, search_price: 5 }),
    product('B', { product_name: "Owner's teh", product_status: 1, search_price: 9 }),
    product('C', { product_name: 'Kopi', product_status: 0, search_price: 5 }),
    product('D', { product_name: 'Milo', product_status: 0, search_price: null }),
  ]);
});

/**
 * Gives a new builder each time, because conditions pile up in a builder that is used again.
 */
const products = () => Query('product_table');
/**
 * Joins the product codes into a short text such as "ABCD", which also checks the order of the
 * rows.
 */
const codes = (query: { get(): { product_code: string }[] }) =>
  query
    .get()
    .map((row) => row.product_code)
    .join('');

describe('Query', () => {
  it('filters rows by comparisons, operators and groups', () => {
    const someOf = (values: string[]) => products().where_in('product_code', values);
    // "TEH" with `CONTAINS[c]` ignores case and finds A and B, of which just B costs more than 5.
    // An empty `where_in` adds no condition, so it finds all four rows. The 3000 values check that
    // a long chain of ORs still works.
    const cases: [{ get(): { product_code: string }[] }, string][] = [
      [products(), 'ABCD'],
      [products().where('product_name', '\u201CO\u201D', 'CONTAINS'), 'A'],
      [products().where('product_name', "Owner's teh"), 'B'],
      [products().where('product_name', 'TEH', 'CONTAINS[c]').and().where('search_price', 5, '>'), 'B'],
      [products().where('search_price', null).or().where('search_price', 9, '>='), 'BD'],
      [products().where('product_status', 1, '!='), 'CD'],
      [products().where_in('product_code', []), 'ABCD'],
      // AND has precedence over OR
      [someOf(['A', 'B', 'C']).and().where('product_status', 0), 'ABC'],
      [
        products().group().where_in('product_code', ['A', 'B', 'C']).group().and().where('product_status', 0),
        'C',
      ],
      [someOf(Array.from({ length: 3000 }, (_, index) => (index === 2999 ? 'C' : `x${index}`))), 'C'],
    ];
    for (const [query, found] of cases) expect(codes(query)).toBe(found);
  });

  it('returns all or selected fields, the first or last row, converted or raw', () => {
    expect(products().select('product_code,search_price').first().get()).toEqual({
      product_code: 'A',
      search_price: 5,
    });
    // The space after the comma makes the second name unknown, so that field is left out.
    expect(products().select('product_code, search_price').last().get()).toEqual({ product_code: 'D' });
    // Without a match, a single row is an empty record, while a list is an empty array.
    expect(products().where('product_code', 'Z').first().get()).toEqual({});
    expect(products().where('product_code', 'Z').get()).toEqual([]);
    // The normal result turns dates into ISO text, and `asRaw` keeps them as `Date` objects.
    expect(products().first().get().updated_at).toBe('2026-03-05T09:30:00.000Z');
    expect(products().first().asRaw().get().updated_at).toEqual(UPDATED);
  });

  it('changes a field of the matching rows', () => {
    products().last().modify().write('product_remark', 'last');
    // Changes A and C, which both cost 5. B stays null, and D keeps the text from the line above.
    products().where('search_price', 5).modify().write('product_remark', 'five');
    expect(products().select('product_remark').get()).toEqual(
      ['five', null, 'five', 'last'].map((product_remark) => ({ product_remark })),
    );
    // An update of a single row must find one. Without `first` or `last`, changing nothing is no
    // error.
    expect(() =>
      products().where('product_code', 'Z').first().modify().write('product_remark', 'x'),
    ).toThrow();
  });

  it('rejects invalid conditions', () => {
    // Two conditions without an operator between them, an open group, a trailing AND, an unknown
    // field and an unknown operator.
    const bad = [
      products().where('product_code', 'A').where('product_code', 'B'),
      products().group().where('product_code', 'A'),
      products().where('product_code', 'A').and(),
      products().where('nothing', 'A'),
      products().where('product_code', 'A', 'CONTAINS; DROP'),
    ];
    // The chained calls just record their parts, so the error comes when `modify` reads them.
    for (const query of bad) expect(() => query.modify()).toThrow();
  });
});
