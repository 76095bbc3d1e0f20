/*
 * Checks customer, branch, invoice and login lookups against one company database. It is filled
 * once, before the first test, and shared by all of them, so a new row can change the result of
 * several tests. The rows are chosen so that each condition of a query has something to leave out.
 */
import { beforeAll, expect, it } from 'vitest';
import { deviceStore } from '@/platform/deviceStore';
import { keepLoginPassword } from '@/storage/access/loginPasswords';
import { activeFile, openCompanyFile } from '@/storage/files/activeStore';
import {
  checkBranchForCustomer,
  checkLogin,
  getCustomerAndBranchInfo,
  getCustomerData,
  getCustomerDataFromMultipleCust_code,
  getCustomerInvoiceDataByCustCode,
} from './customers';

beforeAll(async () => {
  // The company and the salesperson are set first, because the file is opened for the active
  // company and the queries run as salesperson 7.
  deviceStore.set('api', 'Customers & Co');
  deviceStore.set('salesperson_id', '7');
  const db = await openCompanyFile(activeFile());
  const customer = (cust_id: number, cust_company_name: string, customer_status = 1) => ({
    cust_id,
    cust_code: `C${cust_id}`,
    cust_company_name,
    customer_status,
  });
  // Zul is stored before Ali, so a result that was not sorted by name would fail.
  db.upsert('customer_table', [
    customer(1, 'Zul'),
    customer(2, 'Ali'),
    customer(3, 'Closed', 0),
    customer(4, 'Left'),
    customer(5, 'Of others'),
  ]);
  // The copy suffix makes a second key for the same pair, "1-7" and "1-7 again", to test that a
  // customer linked twice is returned once.
  const served = (customer_id: number, salesperson_id = 7, active_status = 1, copy = '') => ({
    salesperson_customer_id: `${customer_id}-${salesperson_id}${copy}`,
    customer_id,
    salesperson_id,
    active_status,
  });
  // Customers 1 and 2 qualify. Customer 3 is linked but has status 0, the link of 4 is inactive,
  // and 5 is linked to salesperson 8 only.
  db.upsert('salesperson_customer_table', [
    served(1),
    served(1, 7, 1, ' again'),
    served(2),
    served(3),
    served(4, 7, 0),
    served(5, 8),
  ]);
  // All branches share branch_id 1; the branch_code tells them apart.
  const branch = (branch_code: string, branch_name: string, salesperson_id: number, branch_active = 1) => ({
    branch_id: 1,
    cust_id: 1,
    salesperson_id,
    branch_code,
    branch_name,
    branch_active,
  });
  // For customer 1, salesperson 7 should get only B2, since B1 belongs to salesperson 8 and B3 is
  // inactive.
  db.upsert('customer_salesperson_branch', [
    branch('B1', 'Batu Pahat', 8),
    branch('B2', 'Taman Sri Muda', 7),
    branch('B3', 'Gone', 7, 0),
  ]);
  const invoice = (invoice_code: string, invoice_date: string, cancelled: string) => ({
    invoice_id: 1,
    invoice_code,
    cust_code: 'C1',
    invoice_date,
    cancelled,
    updated_at: new Date(),
  });
  // I3 has an empty cancelled value and I4 has "T". Neither counts as valid, because the query
  // asks for exactly "F".
  db.upsert('invoice_table', [
    invoice('I1', '2026-01-02', 'F'),
    invoice('I2', '2026-03-01', 'F'),
    invoice('I3', '2026-02-01', ''),
    invoice('I4', '2026-02-01', 'T'),
  ]);
  const login = (loginId: number, username: string, password: string) => ({
    loginId,
    name: username,
    username,
    password,
  });
  // Only login 7 gets a password through keepLoginPassword. Login 8 has just the text in its
  // password column and login 9 has nothing, so neither can be opened.
  db.upsert('login_table', [login(7, 'siti', ''), login(8, 'lim', 'old one'), login(9, 'nobody', '')]);
  await keepLoginPassword('Customers & Co', 7, 'rahsia');
});

it('returns the active customers of the current salesperson by name, without duplicates', async () => {
  expect((await getCustomerData()).map((customer) => customer.cust_company_name)).toEqual(['Ali', 'Zul']);
  // C5 is found although salesperson 8 serves it, because lookups by code aren't limited to the
  // current salesperson. Its repetition counts once and "x" matches nothing, which leaves 2.
  expect(await getCustomerDataFromMultipleCust_code(['C5', 'C2', 'C5', 'x'])).toHaveLength(2);
  expect(await getCustomerDataFromMultipleCust_code('C5')).toHaveLength(1);
  expect((await checkBranchForCustomer('1')).map((branch) => branch.branch_code)).toEqual(['B2']);
});

it('finds a branch by name with or without the first space', async () => {
  // Only the first space is ignored. "taman sri  muda" becomes "tamansri  muda" with two spaces
  // left, while the stored name becomes "tamansri muda", so they differ. The customer is found in
  // every case.
  const cases: [name: string, code: string | undefined][] = [
    [' batupahat', 'B1'],
    ['Taman Sri Muda ', 'B2'],
    ['taman sri  muda', undefined],
    ['tamansrimuda', undefined],
    ['', undefined],
  ];
  for (const [name, code] of cases) {
    // The name is part of the compared values, so a failure shows which case it was.
    const found = await getCustomerAndBranchInfo('C1', name);
    expect([name, found.customer?.cust_id, found.branch?.branch_code]).toEqual([name, 1, code]);
  }
});

it('returns the valid invoices, newest first', async () => {
  const invoices = await getCustomerInvoiceDataByCustCode('C1');
  expect(invoices.map((invoice) => invoice.invoice_code)).toEqual(['I2', 'I1']);
});

it('returns a login only for its own name and password', async () => {
  // Both the name and the password are case-sensitive, and "old one" from the password column of
  // login 8 is not accepted.
  const cases: [username: string, password: string, loginId: number | undefined][] = [
    ['siti', 'rahsia', 7],
    ['siti', 'Rahsia', undefined],
    ['siti', '', undefined],
    ['Siti', 'rahsia', undefined],
    ['lim', 'old one', undefined],
    ['lim', 'rahsia', undefined],
    ['nobody', '', undefined],
  ];
  for (const [username, password, loginId] of cases) {
    const [login] = await checkLogin({ username, password });
    expect([username, password, login?.loginId]).toEqual([username, password, loginId]);
  }
});
