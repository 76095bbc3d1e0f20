/*
 * Runs the local product searches on a test database, with settings built from stored preferences
 * and flags as in the app. The products are stored once for all tests, while preferences and flags
 * are reset before each one, so a test sets only what it needs to differ. Word searches go through
 * `found`, which compares a first and a second run of the same search. Expected results are
 * product codes joined by spaces, so their order is checked too.
 */
import { beforeAll, beforeEach, expect, it } from 'vitest';
import { documentKeysOf } from '@/foundation/constants/documentKeys';
import {
  KEY_DEFAULT_WAREHOUSE,
  PREF_SEARCH_CRITERIA,
  PREF_SEARCH_OPT,
  PREF_SEARCH_SORT,
} from '@/foundation/constants/keys';
import { ADD_ORDER, CREDIT, SALES } from '@/foundation/constants/values';
import { clearFlags, flags } from '@/foundation/state/flags';
import { openEmptyCompany } from '@/storage/files/testCompanyFile';
import type { CompanyStore, Draft } from '@/storage/schema/tables';
import { createWordSearch, wordsOf } from './searchMethods';
import { searchSettings } from './searchSettings';
import { searchByUdf, udfValue } from './udfSearch';
import { whyNothingFound } from './whyNothingFound';

let db: CompanyStore;

/**
 * Storing "C1" under this key gives the new credit note its customer.
 */
const CUSTOMER = documentKeysOf(CREDIT, ADD_ORDER)[1] as string;
const ALL = ['product_desc', 'product_name', 'product_code', 'product_remark'];

/**
 * An empty list is truthy, so passing `[]` stores an active preference with no fields, while
 * leaving the list out stores neither property.
 */
const keep = (pref_key: string, pref_name: string, pref_list?: string[]) =>
  db.upsert('preference_user', {
    pref_key,
    pref_name,
    pref_salesperson: 7,
    ...(pref_list && { pref_list, pref_active: true }),
  });

/**
 * The code joins all three values, such as "VAN30" for an inactive row with 3 in stock, so that
 * the rows below differ in it.
 */
const stock = (wh_code: string, ready_st_qty: number, active_status = 1) => ({
  uniqueCode: `${wh_code}${ready_st_qty}${active_status}`,
  wh_code,
  ready_st_qty,
  active_status,
});

beforeAll(async () => {
  db = await openEmptyCompany();
  const product = (
    product_code: string,
    product_name: string,
    product_current_quantity: number,
    more: Partial<Draft<'product_table'>> = {},
  ): Draft<'product_table'> => ({
    product_code,
    product_name,
    product_current_quantity,
    product_status: 1,
    updated_at: new Date(),
    ...more,
  });
  // Each product is an exception to some rule: Z400 matches by name and has the highest quantity
  // but is inactive, the only stock row of A300 is inactive, and M-100 has stock at HQ but none at
  // VAN.
  db.upsert('product_table', [
    product('M-100', 'Milo 3-in-1', 5, {
      search_free_text: '{"Brand":"Nestle","size":{"id":5},"Code":"M1"}',
      wh_stock: [stock('VAN', 0), stock('HQ', 9)],
    }),
    product('T200', 'Milo Tin', 9, {
      product_desc: 'three 3 in 1 packs',
      search_free_text: '{"Brand":"Nestle Gold","Maker":"Nestle","old":"Milo","shops":[{"id":1},{"id":5}]}',
      wh_stock: [stock('VAN', 2)],
    }),
    product('A300', 'Teh O', 9, { search_free_text: '', wh_stock: [stock('VAN', 3, 0)] }),
    product('Z400', 'Milo Gone', 99, { product_status: 0 }),
  ]);
  // The customer has both products in the template, but only T200 is active. The map index numbers
  // the items 0 and 1.
  db.upsert(
    'cust_doc_template',
    ['T200', 'Z400'].map((product_code, doc_item_id) => ({
      doc_id: 'D1',
      doc_item_id,
      cust_code: 'C1',
      product_code,
      quantity: 1,
      unit_uom: 'PCS',
      sub_total: 1,
    })),
  );
});

beforeEach(() => {
  db.from('preference_user').delete();
  clearFlags();
  keep(PREF_SEARCH_CRITERIA, PREF_SEARCH_CRITERIA, ALL);
});

const found = async (text: string, way: 'field' | 'deep' | 'random' = 'field', type = SALES) => {
  // One search serves both calls of `look`, because the prepared texts belong to it; a new search
  // would have to read them again.
  const search = createWordSearch(db, searchSettings(db, type, ADD_ORDER), {
    deepSearch: way === 'deep',
    randomSearch: way === 'random',
  });
  const look = async () => (await search(wordsOf(text)))(10, 0).map((row) => row.product_code);
  const codes = await look();
  // After a moment the texts are in memory and must give the same results.
  await new Promise((resolve) => setTimeout(resolve, 5));
  expect(await look()).toEqual(codes);
  return codes.join(' ');
};

// The field search needs the hyphens of "3-in-1", which T200 lacks. The deep search drops them,
// but wants all words in one text: T200 has "3in1" in its description and "milo" in its name, so
// "3in1 milo" misses it. The random search reads the stored JSON as plain text, so even the key
// "Brand" is a hit.
it.each([
  ['field', 'MILO', 'M-100 T200'],
  ['field', 'milo  tin ', 'T200'],
  ['field', '3-in-1', 'M-100'],
  ['deep', '3-in-1', 'M-100 T200'],
  ['deep', '3in1 milo', 'M-100'],
  ['deep', 'm100', 'M-100'],
  ['random', 'gold nestle', 'T200'],
  ['random', 'brand', 'M-100 T200'],
  ['random', 'tin', ''],
] as const)('the %s search finds by "%s": %s', async (way, text, codes) => {
  expect(await found(text, way)).toBe(codes);
});

// Only a description contains "packs", so the field search by name misses it. The deep search has
// just the codes to look in, where "t2" is part of T200 and "tin" of none.
it('searches the name or, in deep search, the code if no fields are selected', async () => {
  keep(PREF_SEARCH_CRITERIA, PREF_SEARCH_CRITERIA, []);
  expect([
    await found('packs'),
    await found('tin'),
    await found('t2', 'deep'),
    await found('tin', 'deep'),
  ]).toEqual(['', 'T200', 'T200', '']);
});

it('sorts and filters by stock in the default warehouse and by the back office condition', async () => {
  keep(PREF_SEARCH_SORT, 'product_current_quantity');
  // Highest quantity first: T200 and A300 have 9, M-100 has 5.
  expect([await found('o'), await found('o', 'deep')]).toEqual(['T200 A300 M-100', 'T200 A300 M-100']);

  flags.app_wh_filter = { [SALES]: true };
  // The stock filter is on, but no default warehouse is set yet.
  expect(await found('milo')).toBe('');
  keep(KEY_DEFAULT_WAREHOUSE, 'VAN');
  // At VAN, T200 has 2 in stock, M-100 has 0, and the 3 of A300 are in an inactive row.
  expect([await found('o'), await found('o', 'deep')]).toEqual(['T200', 'T200']);
  keep(KEY_DEFAULT_WAREHOUSE, 'HQ');
  expect(await found('o')).toBe('M-100');

  // The stock filter now applies to credit notes only, so these sales searches are free of it.
  flags.app_wh_filter = { [CREDIT]: '1' };
  flags.app_product_search = { [SALES]: 'product_code BEGINS "x"' };
  expect(await found('milo')).toBe('T200 M-100');
  flags.app_product_search = { [SALES]: 'product_current_quantity < 9' };
  // The condition keeps 5 and drops 9, but only in the field search: the deep search reads the
  // active products without it.
  expect([await found('milo'), await found('milo', 'deep')]).toEqual(['M-100', 'T200 M-100']);
});

it('says at which warehouse products must be in stock to be found', () => {
  // Reads the settings anew at each call, so that the flag and the preference set in between take
  // effect.
  const why = () => whyNothingFound(searchSettings(db, SALES, ADD_ORDER), 'Check the spelling.');
  expect(why()).toBe('Check the spelling.');
  flags.app_wh_filter = { [SALES]: '1' };
  expect(why()).toMatch(/^Check the spelling\.\n.*none is set\.$/);
  keep(KEY_DEFAULT_WAREHOUSE, 'VAN');
  expect(why()).toMatch(/^Check the spelling\.\n.*at “VAN” /);
});

it('a restricted credit note finds only products that its customer bought', async () => {
  flags.app_credit_note_restrict = '1';
  expect(await found('milo', 'deep', CREDIT)).toBe('');
  keep(CUSTOMER, 'C1');
  // The second search is for a sale, which the restriction leaves alone.
  expect([await found('milo', 'deep', CREDIT), await found('milo')]).toEqual(['T200', 'M-100 T200']);
  keep(PREF_SEARCH_CRITERIA, PREF_SEARCH_CRITERIA, []);
  // Without selected fields, the returnable products have no texts to match, and there is no
  // fallback to the name.
  expect(await found('milo', 'field', CREDIT)).toBe('');
});

// A product needs as many passed tests as there are filled fields. For Maker "nestle" and Code "x"
// that is two: T200 passes with its Maker and again with the mirror Brand, while M-100 passes with
// Brand alone.
it.each([
  ['words in any order', { Brand: 'gold  nestle ' }, 'T200'],
  ['a whole text', { Code: 'm 1' }, 'M-100'],
  ['a mirror of the field', { now: 'milo' }, 'T200'],
  ['an exact value within an object', { 'size->id': '5' }, 'M-100'],
  ['a value within a list of objects', { 'shops->id': '5' }, 'T200'],
  ['each of two values', { Brand: 'nestle', Code: 'x' }, ''],
  ['a value found twice to make up for a missing one', { Maker: 'nestle', Code: 'x' }, 'T200'],
  ['nothing', { Brand: ' ' }, ''],
] as [string, Record<string, string>, string][])('user-defined fields: %s', async (_, typed, codes) => {
  // With another search method, `udfFields` would be empty whatever the flag contains.
  keep(PREF_SEARCH_OPT, 'udfSearch');
  flags.app_search_udf = [
    { field: 'Brand' },
    { field: 'Code', procedure: 'linear' },
    { field: 'now', mirror: ['old', 'older'] },
    { field: 'Maker', mirror: 'Brand' },
    { field: 'size->id', procedure: 'linear' },
    { field: 'shops->id' },
  ];
  const settings = searchSettings(db, SALES, ADD_ORDER);
  // Fields without typed text get an empty value, which the search ignores.
  const values = Object.fromEntries(
    settings.udfFields.map((field) => [field.field, udfValue(field, typed[field.field] ?? '')]),
  );
  const rows = (await searchByUdf(db, settings, values))(10, 0);
  expect(rows.map((row) => row.product_code).join(' ')).toBe(codes);
});
