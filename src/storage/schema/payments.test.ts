/*
 * Checks that payments settling the same invoice keep separate document rows and separate default
 * times.
 */
import { expect, it, vi } from 'vitest';
import { openCompanyFile } from '../files/activeStore';
import { ownKey } from './ownKey';

it('stores two partial payments of an invoice separately, each with its own time', async () => {
  const db = await openCompanyFile('payments.realm');
  // `ownKey` yields PM1:INV-1 and PM2:INV-1. With the bare invoice code as key, both payments
  // would share one document row.
  const pay = (payment_id: string, knockoff_amount: number) =>
    db.upsert('salesperson_payment', {
      payment_id,
      cust_code: 'C1',
      payment_doc: [{ own_key: ownKey(payment_id, 'INV-1'), doc_code: 'INV-1', knockoff_amount }],
    });
  // No `payment_date` is passed, so its default reads this clock at each upsert, giving the UTC
  // hours 1 and 2.
  vi.useFakeTimers({ now: new Date('2026-03-05T01:00:00Z') });
  pay('PM1', 40);
  vi.setSystemTime(new Date('2026-03-05T02:00:00Z'));
  pay('PM2', 60);
  vi.useRealTimers();
  const payments = db.from('salesperson_payment').all();
  expect(payments.map((payment) => payment.payment_doc[0]?.knockoff_amount)).toEqual([40, 60]);
  expect(payments.map((payment) => payment.payment_date?.getUTCHours())).toEqual([1, 2]);
});
