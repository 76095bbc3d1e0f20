/*
 * Checks that a typed date reaches the payment record as the same day in UTC, and that dates
 * outside the range or the calendar are refused.
 */
import { expect, it } from 'vitest';
import { type EnteredPayment, isPossibleDate, paymentRecord, typedDate } from './enteredPayment';

const entered: Omit<EnteredPayment, 'date'> = {
  amount: 10,
  method: 'Cash',
  bank: '',
  reference: '',
  attachment: '',
};
const identity = {
  payment_id: 'ORS-1',
  documentId: 'SO-1',
  total: 10,
  cust_code: 'C1',
  salesperson_id: 2,
};

it('sends the typed day, which the office reads in UTC', () => {
  const { payment_date, line } = paymentRecord({ ...entered, date: typedDate('01/03/2026') }, identity);
  expect(payment_date?.toISOString()).toContain('2026-03-01');
  expect(line.payment_cheque_date).toBe('2026-03-01');
});

// The first four rows lie on either side of both limits. 30 February would roll over into March,
// and the year 26 is below 1000, so typedDate makes both invalid.
it.each([
  ['31/12/2016', false],
  ['01/01/2017', true],
  ['31/12/2030', true],
  ['01/01/2031', false],
  ['30/02/2026', false],
  ['1/3/26', false],
])('accepts real days from 2017 to 2030: %s', (text, isPossible) => {
  expect(isPossibleDate(typedDate(text))).toBe(isPossible);
});
