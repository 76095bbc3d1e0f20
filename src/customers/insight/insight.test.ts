/*
 * Checks how replies and settings of the back office are turned into lists, totals and options,
 * including the cases where they are blank, incomplete or not a list at all.
 */
import { expect, test } from 'vitest';
import { customersIn, dueDates, filterInvoices, insightSummary, sumOf, terms } from './insight';

const invoice = (cust_company_name: string, invoice_amount: number, outstanding_amount: number) => ({
  cust_code: 'C1',
  invoice_code: 'INV-1',
  cust_company_name,
  invoice_date: '2027-01-01',
  invoice_amount,
  outstanding_amount,
});

test('totals the results of a search', () => {
  const summary = { term_option: '30 days', result_count: 3, total_invoice: 60, total_outstanding: 6 };
  const all = {
    invoices: [invoice('Tea (KL)', 10.5, 1), invoice('Tea (Ipoh)', 20, -2), invoice('Rice', 30, 7)],
    summary,
  };
  // A blank keyword leaves the invoices and the given summary as they are.
  expect(filterInvoices(all, ' ')).toEqual(all);
  // The bracket is matched literally and the case is ignored. Two invoices remain, with 10.5 + 20
  // = 30.5 and 1 - 2 = -1.
  expect(filterInvoices(all, 'tea (').summary).toEqual({
    term_option: '30 days',
    result_count: 2,
    total_invoice: 30.5,
    total_outstanding: -1,
  });
  expect(filterInvoices(all, 'coffee').invoices).toEqual([]);
});

test('reads a reply without customers as an empty list', () => {
  const figures = { cust_company_name: 'A', credit_limit: 0, sales: 100, current_balance: 5, overdue: 20 };
  // A reply can be a bare boolean instead of customers by code.
  expect(customersIn(true)).toEqual([]);
  expect(sumOf(customersIn({ A: figures, B: { ...figures, sales: 50, overdue: 0 } }), 'sales')).toBe(150);
});

test('ignores an incomplete summary', () => {
  const summary = {
    searched_customers: 3,
    start_date: '2027-01-01',
    end_date: '2027-01-31',
    result_count: 1,
  };
  expect(insightSummary(summary)).toEqual(summary);
  // One extra field is enough to reject the summary.
  expect(insightSummary({ ...summary, more: 1 })).toBeUndefined();
});

test('uses the default terms if the company has none', () => {
  // '0' isn't a list, so the two default terms apply, whereas an empty array counts as a list
  // without terms.
  expect(terms('0')).toHaveLength(2);
  expect(terms([])).toEqual([]);
  expect(terms({ 1: { name: '7 days', value: '7' } })).toEqual([{ name: '7 days', value: '7' }]);
  expect(dueDates(undefined)).toHaveLength(7);
});
