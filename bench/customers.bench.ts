/*
 * Times listing the customers of the large demo company and searching among them. The list is
 * timed first, with a write before each run, and then read once more to serve as the input of both
 * searches.
 */
import { expect, it } from 'vitest';
import { customerSearch, listCustomers } from '@/customers/customerList';
import { openLargeCompany } from './largeCompany';
import { middleTime, report } from './measure';

const SHOWN = { attendant: false, billing: false, shipping: false };

it('measures the customer list of the large demo company', async () => {
  const db = await openLargeCompany();

  const open = () => {
    // Invalidates the cached result of the last call.
    db.from('customer_table').limit(1).update({ cust_remark: '' });
    return listCustomers(db, SHOWN);
  };
  expect(open().length).toBeGreaterThan(9_000);
  report('all customers in order', await middleTime(15, open), 'ms', 100);

  const customers = listCustomers(db, SHOWN);
  // Builds the search anew in each run, while the one for "maju" below is built once and reused.
  const firstSearch = () => customerSearch(customers, SHOWN)('kedai');
  expect(firstSearch().length).toBeGreaterThan(100);
  report('the first search among them', await middleTime(15, firstSearch), 'ms', 20);

  const search = customerSearch(customers, SHOWN);
  report('each further one', await middleTime(15, () => search('maju')), 'ms', 16);
}, 120_000);
