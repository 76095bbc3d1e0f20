/*
 * Checks readPredicate by running the conditions it builds against three products and comparing
 * the codes found, then by expecting a list of unreadable texts to throw. The rows hold the
 * awkward values that the texts have to reach: both kinds of quotes, a backslash, an inactive
 * product and a negative category id.
 */
import { expect, it } from 'vitest';
import { openEmptyCompany } from '../files/testCompanyFile';
import { readPredicate } from './predicate';

it('parses valid conditions and rejects all others', async () => {
  const db = await openEmptyCompany();
  const updated_at = new Date();
  db.upsert('product_table', [
    { product_code: 'A', product_name: 'Teh "O"', product_status: 1, category_id: 3, updated_at },
    { product_code: 'B', product_name: "Owner's \\ teh", product_status: 1, category_id: 4, updated_at },
    { product_code: 'C', product_name: 'Kopi', product_status: 0, category_id: -1, updated_at },
  ]);
  const found = (text: string, ...values: string[]) =>
    db
      .from('product_table')
      .where(readPredicate('product_table', text, values))
      .pick('product_code')
      .map((row) => row.product_code)
      .join('');

  // The last case passes quotes and OR inside a parameter. The whole string is compared with
  // product_code, so nothing is found.
  const cases: [text: string, codes: string, ...values: string[]][] = [
    ['', 'ABC'],
    ['product_status == 1 AND category_id != 3', 'B'],
    ['product_name CONTAINS[c] $0 and product_name contains[c] $1', 'B', 'TEH', "'s"],
    ['(product_name CONTAINS $1) OR (product_code ==[c] $0)', 'AC', 'c', '"O"'],
    ['category_id=-1||product_name=="Teh \\"O\\""', 'AC'],
    ["product_name = 'Owner\\'s \\\\ teh'", 'B'],
    ['NOT (category_id >= 4 || category_id < 0)', 'A'],
    ['!(product_status == 1) && category_id <> null', 'C'],
    ['product_code == $0', '', "A' OR '1' == '1"],
  ];
  // The text stands on both sides so that a failed comparison shows which condition it belongs to.
  for (const [text, codes, ...values] of cases) expect([text, found(text, ...values)]).toEqual([text, codes]);

  const unreadable = [
    'product_status',
    'product_status == ',
    'product_status == 1 product_status == 2',
    '(product_status == 1',
    'product_status == 1)',
    'product_code == $0',
    'password == "x"',
    'product_code == product_name',
    'product_code == "A"; DROP TABLE product_table',
    'wh_stock == 1',
    '__proto__ == 1',
  ];
  const many = (word: string) =>
    Array.from({ length: 5000 }, (_, place) => `product_name != "x${place}"`).join(` ${word} `);
  // No product has a name like x0, so each inequality holds and the 5000 joined ones must find
  // rows with either word.
  for (const word of ['AND', 'OR']) {
    const condition = readPredicate('product_table', many(word));
    expect(db.from('product_table').where(condition).count(), word).toBeGreaterThan(0);
  }
  // Depth is treated differently from length: 5000 nested brackets must throw, although 5000
  // joined conditions are read.
  unreadable.push(`${'('.repeat(5000)}product_status = 1${')'.repeat(5000)}`);
  for (const text of unreadable) expect(() => readPredicate('product_table', text), text).toThrow();
});
