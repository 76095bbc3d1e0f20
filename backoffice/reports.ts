/*
 * Selects a company's rows, turns them into text cells and hands these with column titles to
 * sheet, whose page is then encoded as Base64. Reports that pick rows by date or id return
 * undefined when nothing matches, and their callers have to handle that. The two balance reports
 * share one helper, so for the same salesperson they cover the same customers and differ in
 * layout: one is a page, the other plain lines of text.
 */
import { documentsOf, invoicesByTerm } from './accounts';
import type { Company } from './data/company';
import { documentId, outstandingOf } from './data/ledger';
import { base64 } from './data/sheets';
import { same } from './data/table';
import { customersOfTeam } from './lookups';
import { money, sheet } from './printouts';
import { amountOf, shownDate } from './words';

/** Printed reports as Base64-encoded HTML. `undefined` if there is nothing to print. */

type Fields = Record<string, string>;

/** Printed reports are always in English. */
const printed = (date: unknown) => shownDate('en', date);

/** Hidden until the app fills in the signature. */
const SIGNATURE = '<div style="display:none;"><img src="@signature" alt="" style="height:80px"></div>';

/** A customer's statement. The app replaces "@signature". */
export function statement(company: Company, { custCode, dateFrom = '', dateTo = '' }: Fields) {
  // Dates are compared as text with both bounds included, so they must share a form such as
  // 2017-08-08. An omitted dateFrom is '', which sorts before any date.
  const documents = documentsOf(company, custCode).filter(({ date }) => date >= dateFrom && date <= dateTo);
  if (documents.length === 0) return undefined;
  const customer = company.tables.customers.get(custCode)?.cust_company_name;
  const rows = documents.map(({ date, code, type, amount, open }) => [
    printed(date),
    code,
    type,
    money(amount),
    money(open),
  ]);
  const titles = ['Date', 'Document', 'Type', 'Amount', 'Open'];
  const page = sheet(
    company,
    `Statement of ${customer}`,
    titles,
    rows,
    `${printed(dateFrom)} to ${printed(dateTo)}`,
  );
  // The signature block goes in just before the first closing body tag. It depends on sheet
  // writing that tag, since replace leaves a text without it unchanged.
  return base64(page.replace('</body>', `${SIGNATURE}</body>`));
}

export function printedDocument(company: Company, { doc_type, doc_id }: Fields) {
  // Type and id together form the ledger key, so both fields are needed to find a document.
  const found = company.tables.ledger.get(documentId(doc_type, doc_id));
  if (!found) return undefined;
  const rows = found.lines.map((line) => [
    line.item_code,
    line.item_name,
    `${line.quantity} ${line.uom}`,
    money(line.total_price),
  ]);
  const closing = `Total ${amountOf(found.amount)}`;
  return base64(
    sheet(company, `${found.type} ${found.code}`, ['Code', 'Product', 'Qty', 'Total'], rows, closing),
  );
}

export function outstandingOrders(company: Company, { cust_code, date_from = '', date_to = '' }: Fields) {
  const rows = company.tables.outstanding.rows
    .filter((row) => same(row.so_cust_code, cust_code))
    .filter(({ so_doc_date }) => String(so_doc_date) >= date_from && String(so_doc_date) <= date_to)
    .map((row) => [
      printed(row.so_doc_date),
      row.so_dockey,
      row.so_product_code,
      row.so_ori_qty,
      row.so_out_qty,
    ]);
  const titles = ['Date', 'Order', 'Product', 'Ordered', 'Outstanding'];
  return rows.length ? base64(sheet(company, 'Outstanding orders', titles, rows)) : undefined;
}

export function invoiceListing(company: Company, fields: Fields) {
  // The same selection as in invoiceTerms in rest.ts, so the printed list and the one on screen
  // agree for equal fields.
  const invoices = invoicesByTerm(company, customersOfTeam(company, fields.salesperson_id), fields);
  const rows = invoices.map((row) => [
    printed(row.invoice_date),
    row.invoice_code,
    row.cust_company_name,
    money(row.invoice_amount),
  ]);
  const titles = ['Date', 'Invoice', 'Customer', 'Amount'];
  return rows.length ? base64(sheet(company, 'Invoices', titles, rows)) : undefined;
}

/**
 * Gives one entry per customer of the team, including those with nothing outstanding, because no
 * balance is filtered out.
 */
const balances = (company: Company, salesperson: unknown) =>
  customersOfTeam(company, salesperson).map(({ cust_code, cust_company_name }) => ({
    code: cust_code,
    name: cust_company_name,
    open: outstandingOf(documentsOf(company, cust_code)),
  }));

export function balanceSheet(company: Company, title: string, { salesperson_id }: Fields) {
  const rows = balances(company, salesperson_id).map(({ code, name, open }) => [code, name, money(open)]);
  // Encoded even when there are no rows, so a team without customers still gets a page and not
  // undefined.
  return base64(sheet(company, title, ['Code', 'Customer', 'Outstanding'], rows));
}

/** The balances in the receipt printer's markup. */
export function balanceReceipt(company: Company, { salesperson_id }: Fields) {
  // toFixed needs a number, so open is used before any formatting: 12.5 becomes 12.50.
  const lines = balances(company, salesperson_id).map(({ name, open }) => `[L]${name}[R]${open.toFixed(2)}`);
  return base64([`[C]<b>${company.name}</b>`, '@dash', ...lines, '@dash'].join('\n'));
}
