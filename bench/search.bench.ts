/*
 * Times four product searches with three texts each, then the opening of a category. The search
 * fields are stored as a preference before the settings are made from the database. Each search is
 * warmed up with one key and a pause, so the figures show typing in a search that is already in
 * use.
 */
import { setTimeout } from 'node:timers/promises';
import { expect, it } from 'vitest';
import { entrySearch, offeredEntries } from '@/catalogue/lists/listEntries';
import { PREF_SEARCH_CRITERIA } from '@/foundation/constants/keys';
import { ADD_ORDER, SALES } from '@/foundation/constants/values';
import { createWordSearch, type WordSearch, wordsOf } from '@/products/search/searchMethods';
import { searchSettings } from '@/products/search/searchSettings';
import { openLargeCompany } from './largeCompany';
import { middleTime, report } from './measure';

const SCREENFUL = 8;
const PAUSE = 3000;

it('measures the product search on the large demo company', async () => {
  const db = await openLargeCompany();
  db.upsert('preference_user', {
    pref_key: PREF_SEARCH_CRITERIA,
    pref_name: PREF_SEARCH_CRITERIA,
    pref_salesperson: 2,
    pref_list: ['product_desc', 'product_name', 'product_code', 'product_remark'],
    pref_active: true,
  });
  const settings = searchSettings(db, SALES, ADD_ORDER);
  // Takes the category of the first product. The zeros stand in for an empty table and for a
  // product without a category.
  const [{ category_id: category } = { category_id: 0 }] = db.from('product_table').pick('category_id');
  const ofCategory = searchSettings(db, SALES, ADD_ORDER, category ?? 0);
  const options = { deepSearch: false, randomSearch: false };
  const searches: Readonly<Record<string, WordSearch<unknown>>> = {
    field: createWordSearch(db, settings, options),
    deep: createWordSearch(db, settings, { ...options, deepSearch: true }),
    'category list': entrySearch(db, settings),
    'product list': entrySearch(db, ofCategory),
  };
  for (const [name, search] of Object.entries(searches)) {
    // The product texts are read after the first key.
    await search(['m']);
    // Reading the texts goes on after the first key has been answered. Without the pause it would
    // slow down the first measured rounds.
    await setTimeout(PAUSE);
    for (const text of ['mi', 'minyak', 'susu pekat 5']) {
      // A search has two steps, both timed here: the words give a function, which then fetches a
      // screenful from the start.
      const type = async () => (await search(wordsOf(text)))(SCREENFUL, 0);
      // A single category may hold fewer than eight hits, so its list isn't checked.
      if (name !== 'product list') expect(await type()).toHaveLength(SCREENFUL);
      report(`${name} search for "${text}"`, await middleTime(15, type), 'ms', 16);
    }
  }
  const open = () => offeredEntries(db, ofCategory, 50);
  report('opening a category', await middleTime(15, open), 'ms', 5);
}, 120_000);
