/*
 * Pins the exact texts shown for stock, product details and discounts, and checks how earlier
 * sales are searched and merged. Most cases are tables that pair an input with its whole output,
 * so even a changed line break fails.
 */
import { describe, expect, test } from 'vitest';
import { discountBracket, soldTo, withOlder } from './earlierSales';
import { getProductUDFstring, getUomRateStr } from './productDetails';

const PCS = { uom_name: 'PCS', uom_rate: 1 };
const CTN = { uom_name: 'CTN', uom_rate: 24 };

// 50 / (24 / 1) is 2.083, shown as "~2.08", while 48 / 24 is whole and gets no tilde. A null rate
// counts as 0 and drops the unit, which leaves one and so no text.
test.each([
  [50, [CTN, PCS], '\n50 PCS is equivalent to:\n~2.08 CTN\n'],
  [48, [PCS, CTN], '\n48 PCS is equivalent to:\n2 CTN\n'],
  [48, [PCS], ''],
  [undefined, [PCS, CTN], ''],
  [48, [PCS, { uom_name: 'BOX', uom_rate: null }], ''],
])('a stock of %s in %j', (stock, units, text) => {
  expect(getUomRateStr(stock, units)).toBe(text);
});

test.each([
  ['{"colour":"red","size":"","sugar":0}', 'COLOUR: red\nSIZE: -\nSUGAR: 0'],
  ['Keep cool', 'Keep cool'],
  [null, ''],
])('the details %s', (details, text) => {
  expect(getProductUDFstring(details)).toBe(text);
});

test.each([
  [{ lastSelling_discount: '5%' }, '(5%)'],
  [{ lastSelling_discount: '5%', mix_discount: '5%+2' }, '(5%+2)'],
  [{ lastSelling_discount: '0%' }, ''],
  [{ lastSelling_discount: 0 }, ''],
  [{}, ''],
])('the discount %j is shown as "%s"', (discount, text) => {
  expect(discountBracket(discount)).toBe(text);
});

describe('earlier sales', () => {
  const sales = [
    { lastSelling_cust: 'Kedai Maju Jaya', lastSelling_cust_code: 'C0012' },
    { cust_company_name: 'Ah Seng' },
    {},
  ];

  // Only the first blank goes: "maju jaya" becomes "majujaya", which "kedaimaju jaya" doesn't
  // contain.
  test.each([
    ['kedai maju', 1],
    ['maju jaya', 0],
    ['c0012', 1],
    ['ah seng', 1],
    ['   ', 3],
  ])('to "%s"', (text, count) => {
    expect(soldTo(sales, text)).toHaveLength(count);
  });

  test('adds only new sales from an overlapping page', () => {
    expect(withOlder([{ id: 3 }, { id: 2 }], [{ id: 2 }, { id: 1 }])).toEqual([
      { id: 3 },
      { id: 2 },
      { id: 1 },
    ]);
  });
});
