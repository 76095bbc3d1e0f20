/*
 * Checks that numbers already in use are passed over.
 */
import { expect, it } from 'vitest';
import { openTestCompany } from '@/documents/testCompany';
import { reservedNumber } from './reservedNumber';

it('skips ids of earlier records, which can come again after the clock was set back', async () => {
  const db = await openTestCompany();
  const made = ['ST1', 'ST2', 'ST3'];
  db.upsert('outbox', {
    entry_id: 'stockTransfer:ST1',
    kind: 'stockTransfer',
    record_id: 'ST1',
    salesperson_id: 2,
  });
  db.upsert('purchase_request_coll', { doc_id: 'ST2', salesperson_id: 2 });
  const make = () => made.shift() ?? '';
  // ST1 is found in the outbox and ST2 in the record table, so both lookups must work for ST3 to
  // be the result.
  expect(reservedNumber(db, 2, 'key', make, 'purchase_request_coll')).toBe('ST3');
});
