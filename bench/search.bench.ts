import { expect, it } from 'vitest';
import { ADD_ORDER, SALES } from '@/foundation/constants/flags';
import { PREF_SEARCH_CRITERIA } from '@/foundation/constants/keys';
import { createWordSearch, wordsOf } from '@/products/search/searchMethods';
import { searchSettings } from '@/products/search/searchSettings';
import { readUnits } from '@/stock/stocktake/countedUnits';
import { productsFound } from '@/storage/readers/productsFound';
import { openLargeCompany } from './largeCompany';
import { middleTime, report } from './measure';

const SCREENFUL = 8;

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
  for (const deepSearch of [false, true]) {
    const search = createWordSearch(db, settings, { deepSearch, randomSearch: false });
    for (const text of ['mi', 'minyak', 'susu pekat 5']) {
      const type = async () => (await search(wordsOf(text)))(SCREENFUL, 0);
      expect(await type()).toHaveLength(SCREENFUL);
      report(`${deepSearch ? 'deep' : 'field'} search for "${text}"`, await middleTime(15, type), 'ms', 16);
    }
  }

  for (const text of ['mi', 'minyak', 'susu pekat 5', 'there is none']) {
    const type = async () => {
      const preference = { pref_name: PREF_SEARCH_CRITERIA, pref_list: settings.fields };
      const found = productsFound(db, wordsOf(text), preference).limit(SCREENFUL).all();
      readUnits(
        db,
        found.map(({ product_code }) => product_code),
      );
    };
    report(`stock take search for "${text}", with its units`, await middleTime(15, type), 'ms', 16);
  }
}, 120_000);
