/*
 * Checks the pure parts of the statement: the period it covers, the loading of document lines and
 * the reading of signed records. The back office is replaced by functions passed to withLines, so
 * no request is sent.
 */
import { expect, it } from 'vitest';
import { getDisplayDate } from '@/foundation/helper/dateTexts';
import { ageingDocument } from '@/server/pages/ageingDocument';
import { signedDocument } from './signedDocument';
import { statementPeriod } from './statementPeriod';
import { withLines } from './withLines';

const document = (type: string, code: string) =>
  ageingDocument({ type, code, date: '2024-02-10', amount: 5, balance: 5 });

// February 2024 ends on the 29th, which covers leap years. The second case skips the empty date
// and takes the month from the next one, and the third falls back to today for both ends.
it.each([
  [['2024-02-10', '2024-01-31'], '2024-02-01', '2024-02-29'],
  [['', '2023-12-31'], '2023-12-01', '2023-12-31'],
  [[''], '2026-07-05', '2026-07-05'],
])('the statement of documents of %j covers %s to %s', (dates, dateFrom, dateTo) => {
  const documents = dates.map((date) => ({ date }));
  expect(statementPeriod(documents, '2026-07-05')).toEqual({ dateFrom, dateTo });
});

const line = {
  item_code: 'A',
  item_name: '',
  item_price: 1,
  quantity: 1,
  uom: '',
  discount: '',
  total_price: 1,
};

it('distinguishes an invoice and a receipt with the same code', async () => {
  // Receipt 1001 opens the first request. Invoice 1001 has the same code and needs a second one,
  // while invoice 1002 fits into the first again.
  const chosen = [document('Receipt', '1001'), document('Invoice', '1001'), document('Invoice', '1002')];
  const asked: string[] = [];
  // Records each request and answers by code alone, as the back office does. The item code names
  // the type asked for, which would reveal mixed-up lines.
  const office = async (documents: readonly { code: string; type: string }[]) => {
    asked.push(documents.map(({ code, type }) => `${type} ${code}`).join(', '));
    return Object.fromEntries(
      documents.map(({ code, type }) => [code, [{ ...line, item_code: `${type} ${code}` }]]),
    );
  };
  const docs = await withLines(chosen, office as never);
  expect(asked).toEqual(['receipt 1001, invoice 1002', 'invoice 1001']);
  // The result keeps the order of the selection, not that of the requests.
  expect(docs?.map(({ type, details }) => [type, details?.[0]?.item_code])).toEqual([
    ['Receipt', 'receipt 1001'],
    ['Invoice', 'invoice 1001'],
    ['Invoice', 'invoice 1002'],
  ]);
  // The back office may not have all of them.
  const known = await withLines(chosen, async () => ({ 1002: [line] }) as never);
  expect(known?.map(({ code }) => code)).toEqual(['1002']);
  // An empty reply means that no document has lines, which gives undefined and not an empty list.
  expect(await withLines(chosen, async () => ({}) as never)).toBeUndefined();
});

it('reads a signed document from the fields of its type', () => {
  // The empty invoice_code is passed over, so the code comes from cn_code.
  const note = { invoice_code: '', cn_code: 'CN-1', cn_date: '2024-02-28', cn_amount: 150 };
  // This time is read as UTC, hence the Date.UTC in the expected text.
  const approved_at = '2024-03-01 02:15:00';
  expect(signedDocument({ ...note, outstading_amount: 0, type: 'credit', approved_at })).toMatchObject({
    code: 'CN-1',
    date: '2024-02-28',
    amount: 150,
    balance: 0,
    type: 'Credit',
    signedAt: getDisplayDate(new Date(Date.UTC(2024, 2, 1, 2, 15))),
  });
  expect(signedDocument({}).signedAt).toBe('');
});
