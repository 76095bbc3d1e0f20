/*
 * Changes the customer of a new and of a saved document and checks which lines lose their invoice
 * or project. Each case starts with a fresh company, and the customer is kept under the same
 * number that logs in.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { documentKeysOf } from '@/foundation/constants/documentKeys';
import { clearFlags, flags } from '@/foundation/state/flags';
import type { CompanyStore } from '@/storage/schema/tables';
import { keepCustomerUnder } from '../chosenCustomer';
import { openDocument } from '../openDocument';
import { logIn, openTestCompany, soldLine } from '../testCompany';
import { fitToCustomer } from './fitToCustomer';

let db: CompanyStore;

const invoice = JSON.stringify({ invoice_code: 'IV-1', invoice_details: [{ quantity: 5 }] });
/**
 * The details are JSON text within JSON, so the customer code is encoded twice.
 */
const projectOf = (cust_code: string) =>
  JSON.stringify({ project_code: 'P', project_desc: 'Hall', project_details: JSON.stringify({ cust_code }) });

beforeEach(async () => {
  db = await openTestCompany();
  logIn(7);
});
// Flags are shared by the whole module, so the project setting would otherwise stay on for the
// next case.
afterEach(clearFlags);

/** New and saved documents must behave the same. */
it.each([
  ['', 'addorder'],
  ['SO-1', 'editorder'],
])(
  'keeps all lines for another customer, without the details of the former one (saved as "%s")',
  (id, mode) => {
    // Without this setting no project counts as foreign and MILK would keep its own.
    flags.app_item_project_bycust = '1';
    const document = openDocument(db, 'sales', id);
    if (!document) throw new Error('no document');
    const choose = (cust_code: string) => {
      // Read before the new customer is stored, because the document reports the new one
      // afterwards.
      const former = document.customer().cust_code;
      const customer = { ...document.customer(), cust_code };
      keepCustomerUnder(db, 7, documentKeysOf('sales', mode), customer);
      const { invoice, project } = fitToCustomer(db, document, former);
      return [invoice, project].map((lines) => lines.map(({ product_code }) => product_code));
    };
    choose('C1');
    document.put({ ...soldLine('TEA', 2, 5), is_return: true, return_item: invoice });
    document.put({ ...soldLine('MILK', 3, 4), project_no: projectOf('C1') });
    document.put({ ...soldLine('RICE', 1, 9), project_no: projectOf('C2') });

    // Choosing the same customer again affects no line.
    expect(choose('C1')).toEqual([[], []]);
    // TEA refers to an invoice and MILK to a project of C1; the project of RICE already belongs to
    // C2.
    expect(choose('C2')).toEqual([['TEA'], ['MILK']]);
    expect(document.lines()).toMatchObject([
      { product_code: 'TEA', quantity: 2, sub_total: 10, is_return: true, return_item: '' },
      { product_code: 'MILK', quantity: 3, sub_total: 12, project_no: '' },
      { product_code: 'RICE', project_no: projectOf('C2') },
    ]);
  },
);
