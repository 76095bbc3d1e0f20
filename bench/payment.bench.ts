/*
 * Times three steps of a payment against 2000 open invoices: loading them, clearing the applied
 * amounts and applying a new total. The reply is kept as text and parsed within `open`, so parsing
 * counts as part of opening. `type` and `apply` both start from the same `applied` list.
 */
import { expect, it } from 'vitest';
import { settledHere } from '@/collections/payments/debts';
import { appliedTotal, applyAmount, discardAll, loadedDebts } from '@/collections/payments/knockOff';
import { ageingDocument } from '@/server/pages/ageingDocument';
import { openEmptyCompany } from '@/storage/files/testCompanyFile';
import { middleTimes, report } from './measure';

const DOCUMENTS = 2000;

it('measures a payment of a customer with many open documents', async () => {
  const db = await openEmptyCompany();
  const reply = JSON.stringify(
    Array.from({ length: DOCUMENTS }, (_, place) => {
      // 7 and 2000 have no common factor, so each invoice gets its own day, out of order: place 1
      // falls on 8 January 2020, place 286 on 3 January (2002 % 2000 = 2).
      const date = new Date(Date.UTC(2020, 0, 1 + ((place * 7) % DOCUMENTS))).toISOString().slice(0, 10);
      return ageingDocument({
        code: `INV-${place}`,
        date,
        type: 'Invoice',
        amount: '120.50',
        balance: '100.10',
      });
    }),
  );
  db.upsert('salesperson_payment', {
    payment_id: 'OR-1',
    cust_code: 'C1',
    cancel_status: 0,
    payment_doc: [{ own_key: 'OR-1:INV-1', doc_code: 'INV-1', knockoff_amount: 5 }],
  });

  const open = () => loadedDebts(JSON.parse(reply), settledHere(db, 'C1'));
  // The balances add up to 2000 × 100.10 = 200,200, which leaves room for the full 150,000.
  const applied = applyAmount(open(), 150_000);
  expect(appliedTotal(applied)).toBe(150_000);
  // The first digit removes the applied amounts. The next ones have nothing to do.
  const type = () => {
    const typed = discardAll(applied);
    expect(appliedTotal(typed)).toBe(0);
  };
  const apply = () => applyAmount(discardAll(applied), 90_000);
  const [opened = 0, typed = 0, again = 0] = await middleTimes(25, open, type, apply);
  report(`a payment with ${DOCUMENTS} open documents, opened`, opened, 'ms', 30);
  report('a key in its amount', typed, 'ms', 16);
  report('the amount, applied to them', again, 'ms', 16);
}, 60_000);
