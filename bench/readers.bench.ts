/*
 * Times three kinds of reads on the large company: a search by two words, the first 50 hits of a
 * common word, and a special price. Each read is checked once before it is timed, so that a fast
 * but empty result can't pass as a good figure.
 */
import { expect, it } from 'vitest';
import { storePref } from '@/api/preferences';
import { SelectData } from '@/api/SelectData';
import { ORDER_CUSTCODE, PREF_SEARCH_CRITERIA } from '@/foundation/constants/keys';
import { SALES } from '@/foundation/constants/values';
import { setDocumentType } from '@/foundation/state/currentDocumentType';
import { productsFound } from '@/storage/readers/productsFound';
import { openLargeCompany } from './largeCompany';
import { middleTime, report } from './measure';

/** The default search fields after the first download. */
const SEARCHED = {
  pref_name: PREF_SEARCH_CRITERIA,
  pref_list: ['product_desc', 'product_name', 'product_code', 'product_remark'],
};

it('measures the readers on the large demo company', async () => {
  const db = await openLargeCompany();

  const twoWords = () => SelectData.searchProductInObj(['amanah', 'premium'], SEARCHED);
  expect(await twoWords()).not.toEqual([]);
  report('product search by two words', await middleTime(15, twoWords), 'ms', 16);

  const screenful = () => productsFound(db, ['minyak'], SEARCHED).limit(50).all();
  expect(screenful()).toHaveLength(50);
  report('the first 50 products with a common word', await middleTime(15, screenful), 'ms', 16);

  setDocumentType(SALES);
  const customer = db.from('customer_table').where({ cust_price_tag: 'WHOLESALE' }).last();
  // The price function isn't given a customer. The check below expects the one stored here in its
  // result.
  await storePref(ORDER_CUSTCODE, customer?.cust_code ?? '');
  const products = db.from('product_table').limit(50, 15_000).pick('product_code');
  let turn = 0;
  // Takes the next product on each call. The check uses up turn 1 and the 50 rounds take turns 2
  // to 51, so with 50 products each is timed once and none profits from an earlier round.
  const price = () => {
    turn += 1;
    return SelectData.getSpecialPriceV2(products[turn % products.length]?.product_code ?? '', 15);
  };
  // A quantity of 15 is asked for, and the entry selected for it is expected to be the one for 12.
  expect(await price()).toMatchObject({ customer: customer?.cust_code, selected: { quantity: 12 } });
  report('a special price for the customer and quantity', await middleTime(50, price), 'ms', 16);
}, 120_000);
