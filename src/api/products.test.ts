/*
 * Checks product searches and lookups against a database that is filled once with four products
 * and one group. The tests read these rows without changing them, so they don't depend on each
 * other's order. The products differ in the points that the cases separate: status, group,
 * barcode, sequence, and words spread over one or two fields.
 */
import { beforeAll, expect, it } from 'vitest';
import { openEmptyCompany } from '@/storage/files/testCompanyFile';
import type { CompanyStore, Row } from '@/storage/schema/tables';
import { SelectData } from './SelectData';

let db: CompanyStore;

beforeAll(async () => {
  db = await openEmptyCompany();
  // `more` is spread last and can replace a default, as product 3 does with its status.
  const product = (product_id: number, product_code: string, more: Partial<Row<'product_table'>> = {}) => ({
    product_id,
    product_code,
    product_status: 1,
    updated_at: new Date(),
    ...more,
  });
  db.upsert('product_table', [
    product(1, 'A-1', { product_name: 'Teh 50% "O"', product_group_id: 5, QR_code: '955', sequence_no: 3 }),
    product(2, 'b-2', { product_name: 'Susu', product_desc: 'untuk TEH tarik', sequence_no: 1 }),
    product(3, 'C-3', { product_name: 'Teh', product_status: 0, QR_code: '956' }),
    product(4, 'D-4', { product_name: 'Teh', product_desc: 'tarik', QR_code: '957', sequence_no: 2 }),
  ]);
  db.upsert('product_group_table_v2', { grp_id: 5, grp_name: 'Teas', grp_code: 'TEAS' });
});

/**
 * Joining the codes makes one comparison cover both the products found and their order.
 */
const codes = (rows: readonly Row<'product_table'>[]) => rows.map((row) => row.product_code).join(' ');

it('finds active products that contain all words in a single field', async () => {
  const search = (list: string[]) => ({ pref_name: 'PSC', pref_list: list });
  const both = search(['product_name', 'product_desc']);
  // D-4 has "Teh" in its name and "tarik" in its description, so the two words together find just
  // b-2. The "50%" case expects the percent sign to be matched as a character, and the curly
  // quotes have to find the straight ones in A-1.
  const cases: [words: string[], preference: typeof both | undefined, found: string][] = [
    [['teh'], undefined, 'A-1 D-4'],
    [['teh'], search([]), 'A-1 D-4'],
    [['teh'], both, 'A-1 b-2 D-4'],
    [['tarik', 'teh'], both, 'b-2'],
    [['50%', '\u201Co\u201D'], both, 'A-1'],
    [["' OR 1"], both, ''],
  ];
  for (const [words, preference, found] of cases) {
    // The words stand on both sides so that a failure shows which case it belongs to.
    expect([words, codes(await SelectData.searchProductInObj(words, preference))]).toEqual([words, found]);
  }
  // The sequence numbers are 1 for b-2, 2 for D-4 and 3 for A-1, which differs from the order of
  // insertion.
  expect(codes(SelectData.searchProductInViewWithSort(db, false, ['teh']))).toBe('b-2 D-4 A-1');
});

it('finds products by code, id and barcode', async () => {
  const found = await SelectData.getProductInfoByMultiCodes(['B-2', 'none', 'b-2']);
  // Upper and lower case reach the same product, a repeated code gives a repeated entry, and an
  // unknown one keeps its place.
  expect(found.map((product) => product?.product_id)).toEqual([2, undefined, 2]);
  expect(codes(await SelectData.getProductInfoById(['4', 1]))).toBe('A-1 D-4');
  expect(await SelectData.getProductInfoByBarcode('956')).toBe('0');
  expect(await SelectData.getProductGroupMembersByBarcode('955')).toMatchObject({ grp_code: 'TEAS' });
  // Three outcomes are told apart: a group, `undefined` for an active product without a group, and
  // "0" for the barcode of inactive product 3.
  expect(await SelectData.getProductGroupMembersByBarcode('957')).toBeUndefined();
  expect(await SelectData.getProductGroupMembersByBarcode('956')).toBe('0');
});
