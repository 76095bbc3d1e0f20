/*
 * Checks the helpers behind the pickers with plain values, without rendering a component or
 * opening a store.
 */
import { describe, expect, it } from 'vitest';
import { projectsOf } from '@/documents/lines/projects';
import type { OutstandingInvoice } from '@/server/rest/replies';
import { dayText } from './dayText';
import { invoicesWith } from './invoicesWith';
import { mentionIn, suggestionsIn, withMention } from './mention';

// A project counts only if a field with a customer-like name holds the code; case and outer spaces
// don't matter. The same code under "site", bare text that isn't JSON, and null don't count.
it.each([
  ['{"cust_code":" c001 "}', true],
  ['{"UDF_CustNo":"C001","site":"14"}', true],
  ['{"customer":"C002"}', false],
  ['{"site":"C001"}', false],
  ['C001', false],
  [null, false],
])('a project with the details %s is for the customer: %s', (project_details, isListed) => {
  expect(projectsOf([{ project_details }], 'C001')).toHaveLength(isListed ? 1 : 0);
});

it.each([
  ['2025-03-31', '31/03/2025'],
  ['0000-00-00', ''],
  [null, ''],
])('formats the day %s as "%s"', (day, text) => {
  expect(dayText(day)).toBe(text);
});

// "MILK" must find "milk". I1 keeps only that line, while I2, which has only tea, and I3, which
// has no lines, drop out.
it('takes back goods at the price of the same goods', () => {
  const sold = (item_code: string, item_price: number) => ({
    ...{ item_code, item_price, item_name: '', uom: 'PCS', quantity: 1, ref_no: '1' },
  });
  const invoice = (invoice_code: string, ...invoice_details: ReturnType<typeof sold>[]) => ({
    ...{ invoice_code, invoice_date: '2024-01-05', invoice_amount: 1, outstanding_amount: 1, source: '' },
    batch_no: '',
    invoice_details,
  });
  const invoices: OutstandingInvoice[] = [
    invoice('I1', sold('TEA', 5), sold('milk', 9)),
    invoice('I2', sold('TEA', 5)),
    invoice('I3'),
  ];
  expect(invoicesWith('MILK', invoices)).toEqual([invoice('I1', sold('milk', 9))]);
});

describe('a name after "@"', () => {
  it.each([
    ['please call @jo', '@jo', 'please call @john '],
    ['@', '@', '@john '],
    ['first line\n@', '@', 'first line\n@john '],
    ['mail me@', undefined, undefined],
    ['@john ', undefined, undefined],
  ])('%j', (text, typed, picked) => {
    expect(mentionIn(text)).toBe(typed);
    // Rows without a mention are skipped, as `withMention` would then simply append the name.
    if (picked) expect(withMention(text, 'john')).toBe(picked);
  });

  it('is suggested only if the office gives one', () => {
    const given = [
      null,
      { title: 'Nobody' },
      { name: null },
      { name: 7, title: null },
      { name: 'jo', title: 'Jo' },
    ];
    // Entries without a name are dropped, the number 7 becomes text, and a null title becomes
    // empty.
    expect(suggestionsIn(given)).toEqual([
      { name: '7', title: '' },
      { name: 'jo', title: 'Jo' },
    ]);
  });
});
