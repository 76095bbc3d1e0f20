/*
 * Checks how a payment is spread over debts, by passing states through the knock-off functions and
 * comparing the amounts per document. The helpers build ageing documents as the back office would
 * send them, load them into a state and read the amounts back in visible order. States are never
 * modified, so a test can branch several times from the same one.
 */
import { describe, expect, it } from 'vitest';
import { ageingDocument, documentKey } from '@/server/pages/ageingDocument';
import type { SettledHere } from './debts';
import * as knockOff from './knockOff';

const { appliedTotal, applyAmount, chosenFigures, discardAll, loadedDebts, settle, showMonth, toggleAll } =
  knockOff;

/**
 * The amount is 500 unless overridden, and the balance is passed as text.
 */
const document = (code: string, date: string | null, balance: unknown, more = {}) =>
  ageingDocument({ code, date, type: 'Invoice', amount: '500', balance: String(balance), ...more });

/**
 * Keys must be built as the loaded documents build theirs, or the amounts would match nothing. The
 * key for I0 is "invoice I0".
 */
const byKey = (amounts: Record<string, number>) =>
  new Map(Object.entries(amounts).map(([code, amount]) => [documentKey('Invoice', code), amount]));

const here = (own: Record<string, number> = {}, others: Record<string, number> = {}): SettledHere => ({
  own: byKey(own),
  others: byKey(others),
});

/**
 * Dates follow the argument order, so I0 is the oldest. The date pattern has room for nine
 * balances.
 */
const owing = (...balances: number[]) =>
  loadedDebts(
    balances.map((balance, place) => document(`I${place}`, `2024-01-0${place + 1}`, balance)),
    here(),
  );
const amounts = ({ debts }: knockOff.KnockOff) => debts.map(({ knockoff_amount }) => knockoff_amount);

describe('a payment', () => {
  // In the fourth row, 0.3 - 0.1 gives slightly less than 0.2, so the second document is settled
  // fully only because the remainder is rounded. In the last row, the negative balance takes
  // nothing and adds no money either.
  it.each([
    [1000, [300, 500, 400], [300, 500, 200]],
    [600, [300, 500, 400], [300, 300, 0]],
    [1500, [300, 500, 400], [300, 500, 400]],
    [0.3, [0.1, 0.2, 5], [0.1, 0.2, 0]],
    [100, [-20, 50, 80], [0, 50, 50]],
  ])('of %d settles the oldest documents first', (amount, balances, expected) => {
    const applied = applyAmount(owing(...balances), amount);
    expect(amounts(applied)).toEqual(expected);
    expect(appliedTotal(applied)).toBe(Number(expected.reduce((sum, part) => sum + part, 0).toFixed(2)));
    expect(amounts(discardAll(applied))).toEqual([0, 0, 0]);
  });

  it('settles selected documents in their order', () => {
    // Selected in reverse on purpose: I0 still gets its 300 first, and I2 the remaining 200.
    const chosen = ['invoice I2', 'invoice I0'].reduce(knockOff.toggleChosen, owing(300, 500, 400));
    expect(chosenFigures(chosen)).toEqual({ count: 2, isAll: false, amount: 1000, balance: 700 });
    const applied = applyAmount(chosen, 500);
    expect(amounts(applied)).toEqual([300, 0, 200]);
    // Applying an amount also clears the selection.
    expect(chosenFigures(applied).count).toBe(0);
    const all = toggleAll(owing(300, 500));
    expect([chosenFigures(all).isAll, chosenFigures(toggleAll(all)).count]).toEqual([true, 0]);
  });

  it('proposes the remaining money for a document, and accepts any typed amount', () => {
    const state = settle(owing(300, 500), 'invoice I0', 250);
    const [, second] = state.debts;
    // 600 - 250 leaves 350. With 900, the remaining 650 is capped at the balance of 500, and with
    // 100 the negative remainder becomes 0.
    expect(second && knockOff.proposal(state, second, 600)).toBe(350);
    expect(second && knockOff.proposal(state, second, 900)).toBe(500);
    expect(second && knockOff.proposal(state, second, 100)).toBe(0);
    expect(appliedTotal(settle(state, 'invoice I1', 700))).toBe(950);
    // An unknown key changes no document, so the very same state object comes back.
    expect(settle(state, 'gone', 5)).toBe(state);
  });
});

it('ignores documents settled by other payments, but not its own', () => {
  const state = loadedDebts(
    [
      document('SENT', '2024-01-01', 100, { from_api: '1', knockoff_amount: '60' }),
      document('OWN', '2024-01-02', 100, { from_api: 1, knockoff_amount: 40 }),
      document('HERE', '2024-01-03', 100),
      document('FREE', '2024-01-04', 100),
    ],
    here({ OWN: 40 }, { HERE: 25 }),
  );
  // SENT and HERE show what others settle and count as in progress. OWN is reported by the back
  // office too, but its amount belongs to the open payment, so it stays editable.
  expect(amounts(state)).toEqual([60, 40, 25, 0]);
  expect(appliedTotal(state)).toBe(40);
  expect(knockOff.payable(state)).toBe(200);
  const others = (changed: knockOff.KnockOff) => [amounts(changed)[0], amounts(changed)[2]];
  for (const changed of [discardAll(state), applyAmount(state, 1000), applyAmount(toggleAll(state), 1000)]) {
    expect(others(changed)).toEqual([60, 25]);
  }
  // Once its 40 is discarded, OWN can take its full balance again.
  expect(amounts(applyAmount(discardAll(state), 1000))).toEqual([60, 100, 25, 100]);
  expect(knockOff.settled(applyAmount(discardAll(state), 1000)).map(({ code }) => code)).toEqual([
    'OWN',
    'FREE',
  ]);
});

it('keeps what was settled when the documents are loaded again, and names those that others paid', () => {
  const [paid, open, taken] = ['PAID', 'OPEN', 'TAKEN'].map((code) => document(code, '2024-01-01', 100));
  if (!paid || !open || !taken) throw new Error('Three documents are needed');
  // The days are equal, so the loaded order decides: 100, 100 and 50.
  const before = applyAmount(loadedDebts([paid, open, taken], here()), 250);
  const now = [document('OPEN', '2024-01-01', 80), taken];
  const loaded = loadedDebts(now, here({}, { TAKEN: 30 }));
  // OPEN is cut from 100 to its new balance of 80. TAKEN is now in progress, so its 30 stays and
  // isn't part of the total.
  const settledAgain = knockOff.settleAgain(loaded, before);
  expect([amounts(settledAgain), appliedTotal(settledAgain)]).toEqual([[80, 30], 80]);
  expect(knockOff.noLongerOwed(before, loaded)).toEqual(['PAID', 'OPEN', 'TAKEN']);
  expect(knockOff.noLongerOwed(before, before)).toEqual([]);
});

it('shows one month at a time, in the order of the back office, and unapplied receipts', () => {
  const state = loadedDebts(
    [
      document('M1', '2024-03-05', 10),
      document('J', '2024-01-05', 20, { type: ' debit ' }),
      document('M2', '2024-03-01', 30),
      document('ODD', 'soon', 40),
      document('R', '2024-02-01', 0, { type: 'Receipt', afterKnockOff: '12.5' }),
    ],
    here(),
  );
  // March comes first because its document was loaded first. ODD has no valid date, so its 40 is
  // missing even from the total for all months.
  expect(state.months.map(({ month, outstanding }) => [month, outstanding])).toEqual([
    ['All', 60],
    ['March, 2024', 40],
    ['January, 2024', 20],
  ]);
  expect(state).toMatchObject({ outstanding: 60, unapplied: 12.5, unappliedDocuments: [{ code: 'R' }] });
  expect(state.debts.map(({ code }) => code)).toEqual(['J', 'M2', 'M1', 'ODD']);

  // Changing the month starts again from the documents as loaded, which drops the 100 applied
  // before.
  const march = showMonth(applyAmount(state, 100), 1);
  expect(march.debts.map(({ code }) => code)).toEqual(['M2', 'M1']);
  expect([appliedTotal(march), march.shownOutstanding]).toEqual([0, 40]);
  // Going back to all months gives three documents instead of four, since this filter leaves out
  // ODD.
  expect(showMonth(march, 0).debts).toHaveLength(3);
});

it('opens a saved payment with its documents, and stores them unchanged', () => {
  const stored = {
    own_key: 'OR-1:I1',
    doc_code: 'I1',
    doc_amount: 100,
    doc_outstanding: 80,
    doc_date: '2024-01-01',
    doc_type: 'Invoice',
    is_knockedoff: true,
    knockoff_amount: 50,
    cn_ko_doc: '{"amount":20,"document":{"id":3,"cn_code":"CN-1"}}',
  };
  const plain = { ...stored, doc_code: 'I2', cn_ko_doc: '' };
  const state = knockOff.storedDebts({ payment_doc: [stored, plain], unapplied_amount: 7 });
  // A saved payment has no months. Its outstanding total is 80 + 80 from its own documents, and
  // the unapplied amount is taken from the record.
  expect(state).toMatchObject({ months: [], outstanding: 160, unapplied: 7 });
  expect(appliedTotal(state)).toBe(100);
  // The row's own key isn't among the fields that are written back. The credit note is compared as
  // text, so even the order of its properties must survive.
  const { own_key, ...same } = stored;
  expect(knockOff.settledDocuments(state)).toEqual([same, { ...same, doc_code: 'I2', cn_ko_doc: '' }]);
});
