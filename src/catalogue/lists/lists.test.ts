/*
 * Tests the category and product lists and the quick add on a test company's database. Each test
 * opens the company anew, and the flags are cleared afterwards, so a flag set in one test doesn't
 * reach the next. The first suite reads entries with settings taken from the database, before and
 * after a search. The second changes quantities through setInDocument and compares the document's
 * lines with the expected amounts.
 */
import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { storePref } from '@/api/preferences';
import { openDocument } from '@/documents/openDocument';
import { openTestCompany, product } from '@/documents/testCompany';
import type { WorkingDocument } from '@/documents/workingDocument';
import { KEY_DEFAULT_WAREHOUSE, PREF_SEARCH_SORT } from '@/foundation/constants/keys';
import { ADD_ORDER, SALES } from '@/foundation/constants/values';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { clearFlags, flags } from '@/foundation/state/flags';
import { wordsOf } from '@/products/search/searchMethods';
import { searchSettings } from '@/products/search/searchSettings';
import { specialPriceRow } from '@/storage/access/rows/products';
import type { CompanyStore } from '@/storage/schema/tables';
import { type Entry, entrySearch, isProduct, offeredEntries } from './listEntries';
import { offeredTo, quickAmount, setInDocument, simpleLines } from './quickAdd';

let db: CompanyStore;
beforeEach(async () => {
  currentLanguage.setLang('en');
  db = await openTestCompany();
});
afterEach(clearFlags);

/**
 * Shows products by code and categories by name, so one list of texts proves both the order and
 * the kind of entry.
 */
const named = (entries: readonly Entry[]) =>
  entries.map((entry) => (isProduct(entry) ? entry.product_code : entry.category_name));

describe('a list of products', () => {
  // Tea 10 gets the sequence number 99 and Tea 2 gets 98, so a list in order of ids would put Tea
  // 10 first and fail.
  const category = (category_id: number, category_name: string, category_status = 1) => ({
    category_id,
    category_name,
    category_status,
    category_image_url: '',
    parent_category_id: 0,
    sequence_no: 100 - category_id,
    updated_at: new Date(),
  });
  const stock = [{ uniqueCode: 'V', wh_code: 'VAN', ready_st_qty: 2, active_status: 1 }];

  beforeEach(() => {
    // Removes the products that the test company may bring, so the expected lists hold only those
    // added below.
    db.from('product_table').delete();
    db.upsert('category_table', [category(1, 'Tea 10'), category(2, 'Tea 2'), category(3, 'Old tea', 0)]);
    const sold = (code: string, product_name: string, category_id: number) => ({
      ...product(code),
      ...{ product_name, category_id, product_status: 1 },
    });
    // BAG is inserted before ICE but has the higher sequence number. END matches "tea" and has a
    // category, but is inactive, so it must not appear in any result.
    db.upsert('product_table', [
      { ...sold('BAG', 'Tea bag', 0), sequence_no: 2 },
      { ...sold('ICE', 'Iced tea', 0), sequence_no: 1 },
      { ...sold('OOL', 'Oolong tea', 2), wh_stock: stock },
      { ...sold('END', 'Tea of old', 2), product_status: 0 },
    ]);
  });

  const offered = (id?: number) => named(offeredEntries(db, searchSettings(db, SALES, ADD_ORDER, id), 50));
  const found = async (text: string, id?: number) => {
    const read = await entrySearch(db, searchSettings(db, SALES, ADD_ORDER, id))(wordsOf(text));
    // Reads page by page, as the screen does.
    const rows: Entry[] = [];
    // For "TEA", read(2, 0) returns both categories, read(2, 2) BAG and ICE, and read(2, 4) only
    // OOL. read(2, 5) is empty and ends the loop.
    for (let part = read(2, 0); part.length > 0; part = read(2, rows.length)) rows.push(...part);
    return named(rows);
  };

  it('lists the categories in natural order, then the products without one', () => {
    // ICE comes before BAG by sequence number, and OOL is missing because it has a category.
    expect(offered()).toEqual(['Tea 2', 'Tea 10', 'ICE', 'BAG']);
    expect(offered(2)).toEqual(['OOL']);
  });

  it('finds categories by name, and products of the open category', async () => {
    expect(await found('TEA')).toEqual(['Tea 2', 'Tea 10', 'BAG', 'ICE', 'OOL']);
    expect(await found('tea 2')).toEqual(['Tea 2']);
    // With a category open, only products are searched, so Tea 2 itself isn't found.
    expect(await found('tea', 2)).toEqual(['OOL']);
    // Quotes and query words are plain search text and match nothing.
    expect(await found(`"' OR 1`)).toEqual([]);
  });

  it('lists categories after products sorted in ascending order', async () => {
    await storePref(PREF_SEARCH_SORT, 'product_name');
    // The second page crosses the border: products(2, 2) returns only BAG, which fixes the length
    // at 3, and Tea 2 fills the page. The next page starts at 4 - 3 = 1 in the categories and
    // returns Tea 10.
    expect(await found('tea')).toEqual(['ICE', 'OOL', 'BAG', 'Tea 2', 'Tea 10']);
    // The chosen sort field affects the search, while the list before a search keeps its order.
    expect(offered()).toEqual(['Tea 2', 'Tea 10', 'ICE', 'BAG']);
    await storePref(PREF_SEARCH_SORT, 'product_current_quantity');
    // Sorting by quantity isn't ascending, so the categories lead again.
    expect((await found('tea')).slice(0, 2)).toEqual(['Tea 2', 'Tea 10']);
  });

  it('shows only stock of the default warehouse if the company wants that', async () => {
    flags.app_wh_filter = { [SALES]: '1' };
    // As long as no default warehouse is set, even OOL with its stock in VAN is left out.
    expect([offered(2), await found('tea')]).toEqual([[], []]);
    await storePref(KEY_DEFAULT_WAREHOUSE, 'VAN');
    // The search now finds OOL but no category, since categories have no stock.
    expect([offered(2), await found('tea')]).toEqual([['OOL'], ['OOL']]);
  });
});

// Runs each test below for both document ids, so quick add has to behave the same with either.
describe.each(['', 'SO-1'])('quick add (saved as "%s")', (documentId) => {
  let document: WorkingDocument;
  // Reads the product from the database on each call and fails with a clear message if it isn't
  // there.
  const tea = () => {
    const stored = db.get('product_table', 'TEA');
    if (!stored) throw new Error('The product was not found');
    return stored;
  };
  beforeEach(() => {
    db.upsert('product_table', { ...product('TEA'), search_price: 5, search_uom: 'PCS' });
    const opened = openDocument(db, SALES, documentId);
    if (!opened) throw new Error('The document was not opened');
    document = opened;
  });

  const line = () => simpleLines(document.lines()).get('TEA');
  // The parameter seen is the line as a row knew it when it was rendered. Passing an older line
  // imitates a row that hasn't been rendered since.
  const set = (quantity: number, seen = line()) => setInDocument(document, tea(), seen, quantity);
  // Reduces each line to quantity, unit price and total, in the order of the document.
  const shown = () => document.lines().map((own) => [own.quantity, own.unit_price, own.sub_total]);

  it('has the same total in the row as in the document', () => {
    flags.app_sst_percent = '6';
    const before = quickAmount(tea(), undefined, 0.5);
    expect(set(0.5)).toBeUndefined();
    expect(shown()).toEqual([[0.5, 5, before]]);
    // 3 × 5 = 15, and 6 percent tax makes it 15.9. The row has to show this before the document is
    // changed.
    expect(quickAmount(tea(), line(), 3)).toBe(15.9);
    set(3);
    expect(shown()).toEqual([[3, 5, 15.9]]);
    // A quantity of 0 removes the line. Repeating it without a line is no error.
    set(0);
    expect(shown()).toEqual([]);
    expect(set(0)).toBeUndefined();
  });

  it('keeps price and discounts of a line, and leaves other lines of the product unchanged', () => {
    const common = { product_code: 'TEA', unit_uom: 'BOX', discount_method: 'PercentDiscountType' };
    // This line is a return, the next belongs to a group and the third has attributes. Quick add
    // must pass over all three and change only the plain line at the end.
    document.put({ ...common, quantity: 1, unit_price: 9, is_return: true });
    document.put({ ...common, quantity: 1, unit_price: 9, parent: 'GROUP' });
    const attributes = [{ product_attribute_id: 'RED', attribute_value: 'red', attribute_quantity: 1 }];
    document.put({ ...common, quantity: 1, unit_price: 9, attributes });
    document.put({ ...common, quantity: 1, unit_price: 8, discount_1: 50 });
    set(2);
    // The plain line keeps its price of 8 instead of the product's 5, and its discount: 2 × 8 =
    // 16, less 50 percent, is 8.
    expect(shown()).toEqual([
      [1, 9, 9],
      [1, 9, 9],
      [1, 9, 9],
      [2, 8, 8],
    ]);
  });

  it('handles lines that were added or removed after the row was rendered', () => {
    set(2);
    const seen = line();
    set(3, undefined);
    expect(shown()).toEqual([[3, 5, 15]]);
    document.remove(seen?.cart_id ?? 0);
    // The line this row knew is gone, so a new one is added at the product's own price: 4 × 5 =
    // 20.
    expect(set(4, seen)).toBeUndefined();
    expect(shown()).toEqual([[4, 5, 20]]);
  });

  it('adds no lines beyond the limit, but allows any quantity on existing ones', () => {
    flags.restrict_num_items = '1';
    set(1);
    // A refused change returns a text for the user, a successful one undefined. MILK would be a
    // second line where one is allowed.
    expect(setInDocument(document, { ...tea(), product_code: 'MILK' }, undefined, 1)).toContain('1 item');
    expect(set(2)).toBeUndefined();
    expect(shown()).toEqual([[2, 5, 10]]);
  });

  it("offers the customer's special price first if the company wants that", () => {
    // The tag's category A matches the buyer's cust_price_tag, which makes 4 per BOX the special
    // price beside the usual 5 per PCS.
    const tag = { product_price_id: 1, cust_code: '', price_cat: 'A', product_price: 4, product_uom: 'BOX' };
    const tagged = { ...tea(), price_tags: [{ ...tag, disc_1: 0, disc_2: 0, disc_3: 0 }] } as never;
    const buyer = { cust_code: 'C1', cust_price_tag: 'A' };
    expect(offeredTo(db, tagged, buyer)).toMatchObject({ search_price: 5, search_uom: 'PCS' });
    flags.app_special_price_first = '1';
    expect(offeredTo(db, tagged, buyer)).toMatchObject({ search_price: 4, search_uom: 'BOX' });
    // The row has the same product_price_id as the tag but is inactive. This switches the special
    // price off, and the offer returns to 5 per PCS although the flag is still set.
    db.upsert('product_special_price', specialPriceRow({ product_price_id: 1, active_status: 0 }));
    expect(offeredTo(db, tagged, buyer)).toMatchObject({ search_price: 5, search_uom: 'PCS' });
  });
});
