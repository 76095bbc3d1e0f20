/*
 * Runs the customer list against a real company store that is filled once, before the tests. The
 * `found` helper lists and searches in one go and returns the codes in list order, so its
 * expectations check the sorting too. Later tests change the shared rows, so the order of the
 * tests matters.
 */
import { beforeAll, expect, it } from 'vitest';
import { clearFlags, flags } from '@/foundation/state/flags';
import { deviceStore } from '@/platform/deviceStore';
import { storeFullCustomers } from '@/storage/access/rows/storeFullCustomers';
import { withCompanyDB } from '@/storage/files/activeStore';
import { companyDB } from '@/storage/files/companyDB';
import { customerSearch, listCustomers } from './customerList';
import { readMarks } from './customerMarks';
import type { RowDetails } from './useRowDetails';

const NOTHING: RowDetails = { attendant: false, billing: false, shipping: false };

/**
 * The place in this array decides the `cust_id`, counted from 1. The first four customers are
 * linked to salesperson 7 below; X2, the fifth, is not, so it must not be listed.
 */
const customers = [
  {
    cust_code: 'Z.1',
    cust_company_name: 'Zul (Klang) "A+"',
    cust_incharge_person: 'Puan Noor',
    billing_addrress_one: '1 Jalan Besar',
    billing_address_two: null,
    billing_address_three: 'Taman Sri',
    billing_city: 'Ipoh',
    billing_zipcode: '30000',
    shipping_state: 'Perak',
  },
  { cust_code: 'B1', cust_company_name: 'beras Jaya' },
  { cust_code: 'A1', cust_company_name: 'AÇAI Sdn Bhd' },
  { cust_code: 'X1', cust_company_name: 'Closed', customer_status: 0 },
  { cust_code: 'X2', cust_company_name: 'Of somebody else' },
];

beforeAll(async () => {
  deviceStore.set('api', 'List');
  deviceStore.set('salesperson_id', '7');
  await withCompanyDB(() => {}, undefined);
  // The customer is spread last, so that the status 0 of X1 replaces the default 1.
  const rows = customers.map((customer, place) => ({ cust_id: place + 1, customer_status: 1, ...customer }));
  companyDB().upsert('customer_table', rows);
  companyDB().upsert(
    'salesperson_customer_table',
    [1, 2, 3, 4].map((customer_id) => ({
      salesperson_customer_id: String(customer_id),
      customer_id,
      salesperson_id: 7,
    })),
  );
});

/**
 * The same details go to the list and to the search, since the search can only find fields that
 * were read.
 */
const found = (text: string, shown: Partial<RowDetails> = {}, filter = ''): string => {
  const all = { ...NOTHING, ...shown };
  const search = customerSearch(listCustomers(companyDB(), all, filter), all);
  return search(text)
    .map(({ cust_code }) => cust_code)
    .join(' ');
};

// A lone "." finds just Z.1, which shows that it is no wildcard. The last case would match if name
// and code were joined directly, as the name ends in "A+" with its quotes and the code starts with
// Z.
it.each<[string, string, Partial<RowDetails>?]>([
  ['', 'A1 B1 Z.1'],
  ['BERAS ', 'B1'],
  ['acai', 'A1'],
  ['z.1', 'Z.1'],
  ['.', 'Z.1'],
  ['(klang) \u201CA+\u201D', 'Z.1'],
  ['closed', ''],
  ['noor', ''],
  ['noor', 'Z.1', { attendant: true }],
  ['besar taman', 'Z.1', { billing: true }],
  ['ipoh', 'Z.1', { billing: true }],
  ['30000', '', { billing: true }],
  ['ipoh', '', { shipping: true }],
  ['perak', 'Z.1', { shipping: true }],
  ['"a+"z', ''],
])('%j finds %j', (text, codes, shown) => {
  expect(found(text, shown)).toBe(codes);
});

it("applies the company's filter, and lists all customers if it is invalid", () => {
  // The quote is not closed, so the filter cannot be read and all three customers remain.
  expect(found('', {}, 'cust_code BEGINS "A')).toBe('A1 B1 Z.1');
  expect(found('', {}, 'cust_code == "B1"')).toBe('B1');
});

it('reads the customers again only when some have changed', () => {
  const first = listCustomers(companyDB(), NOTHING);
  // `toBe` compares identity: the second call must return the very same array, not an equal one.
  expect(listCustomers(companyDB(), NOTHING)).toBe(first);
  companyDB().upsert('customer_table', { cust_code: 'B1', cust_company_name: 'Aaron' });
  expect(listCustomers(companyDB(), NOTHING)[0]?.cust_company_name).toBe('Aaron');
  // Customer 2 is B1. Only the link changes here, not the customer, and the list must still be
  // read again.
  companyDB().from('salesperson_customer_table').where({ customer_id: 2 }).update({ active_status: 0 });
  expect(found('')).toBe('A1 Z.1');
});

it('offers a job for visits only to the customer that it was moved to', () => {
  flags.app_checkin_has_sched = '1';
  // These two states make the job count as open; with `sched_status` 1 it would not be offered to
  // anyone.
  const job = { id: 1, unique_key: 'J1', active_status: 1, sched_status: 0 };
  const download = (cust_id: number, cust_code: string) =>
    storeFullCustomers(
      companyDB(),
      [{ cust_id, cust_code, customer_status: 1, schedule_list: [{ ...job, cust_code }] }],
      'whole',
    );
  const offered = () => [...readMarks(companyDB(), true).schedules.keys()];
  download(2, 'B1');
  expect(offered()).toEqual(['B1']);
  // The same `unique_key` now arrives under another customer, so B1 must lose the job as A1 gains
  // it.
  download(3, 'A1');
  expect(offered()).toEqual(['A1']);
  // The flags are shared state and would otherwise stay set after this test.
  clearFlags();
});
