/*
 * Works out account figures from a company's ledger: statement rows, monthly totals, sold lines,
 * amounts falling due and invoices by payment terms. The customer figures start from documentsOf,
 * whose oldest-first order ageing relies on, while soldLines reads the ledger itself, newest
 * first. Statement rows also take in payments and credit notes that the office has received, so
 * they need the office as well as the company. Dates are compared as "YYYY-MM-DD" text. Sorting
 * works on filtered copies, so the ledger's own order stays as it is.
 */
import { day } from './data/clock';
import type { Company } from './data/company';
import { documentId, type LedgerDocument, type LedgerLine, outstandingOf, owes } from './data/ledger';
import { sum } from './data/sources';
import { type Row, same } from './data/table';
import { holdsWords } from './lookups';
import { type Office, receivedObjects } from './office';

/** Statements, ageing and price histories, derived from the ledger. */

export const documentsOf = (company: Company, customer: unknown) =>
  company.tables.ledger.rows
    .filter((document) => same(document.cust_code, customer))
    .sort((one, other) => one.date.localeCompare(other.date));

/**
 * A document due today isn't overdue yet, because the comparison is strict. Credits and settled
 * documents don't count, whatever their due date.
 */
export const isOverdue = (document: LedgerDocument) =>
  owes(document) && document.open > 0 && document.due < day();

/** The amount of received payments applied to a document but not yet booked. */
function knockedOff(office: Office, company: Company, { id }: LedgerDocument): number {
  // A payment without a cancel_status counts as live: Number(undefined) is NaN, which is falsy
  // just like 0.
  const live = receivedObjects(office, company.code, 'transfer_payment').filter(
    (payment) => !Number(payment.cancel_status),
  );
  const documents = live.flatMap((payment) => (payment.payment_doc as Row[] | undefined) ?? []);
  // The type and code together identify the document. An amount that isn't a number counts as 0,
  // so that one bad entry can't turn the whole sum into NaN.
  return sum(
    documents.filter(({ doc_type, doc_code }) => documentId(doc_type, doc_code) === id),
    (document) => Number(document.knockoff_amount) || 0,
  );
}

/** The latest credit note applied to a document. */
function creditNoteFor(office: Office, company: Company, code: string): Row | undefined {
  // Credit notes without a cancel_status count too, as with payments.
  const sent = receivedObjects(office, company.code, 'mobile/orders/cnko').filter(
    ({ cancel_status }) => !Number(cancel_status),
  );
  // The items are searched as text. The quotes around the code keep "IV-1" from matching "IV-10".
  // When several notes name the document, the one received last wins.
  const note = sent.findLast(({ cn_ko_items }) => String(cn_ko_items).includes(`"${code}"`));
  if (!note) return undefined;
  return {
    cn_from_api: 1,
    cn_ko_amount: Number(note.cn_ko_amount),
    cn_document: { ...note, id: note.cn_ko_id, ko_date: note.cn_ko_date },
  };
}

/** The real office sends large amounts as formatted text. */
const written = (amount: number): number | string => (amount < 1000 ? amount : amount.toLocaleString('en'));

/** With `forPayment`, includes payments applied to the document but not yet booked. */
function statementRow(office: Office, company: Company, document: LedgerDocument, forPayment: boolean): Row {
  const { code, date, type, amount, open, due, signed } = document;
  // Documents that aren't owed, such as credits, skip the search and get 0, which leaves out the
  // knock-off fields below.
  const paid = owes(document) ? knockedOff(office, company, document) : 0;
  // The open amount appears in one place: balance for an owed document, afterKnockOff for others.
  // Amounts from 1000 become text, so 999 stays a number but 1234.5 becomes "1,234.5". The
  // subtraction for after_ko is rounded because 0.3 - 0.1 gives 0.19999999999999998. Without a
  // credit note, the last spread adds nothing.
  return {
    code,
    date: date || null,
    type,
    amount: written(amount),
    balance: owes(document) ? written(open) : 0,
    afterKnockOff: owes(document) ? 0 : written(open),
    overdue: isOverdue(document) ? 'T' : 'F',
    overdueDate: due,
    description: '',
    checked: signed ? 1 : 0,
    from_api: paid ? 1 : 0,
    ...(paid ? { knockoff_amount: paid } : {}),
    ...(forPayment && paid ? { after_ko: Number((open - paid).toFixed(2)) } : {}),
    ...(forPayment ? creditNoteFor(office, company, code) : {}),
  };
}

/**
 * Split at the spaces and indexed by month number minus one: "2024-03" gives index 2, "March,
 * 2024".
 */
const MONTHS = 'January February March April May June July August September October November December';

/** A customer's open documents and totals by month, oldest first. "0" without any documents. */
export function ageing(
  office: Office,
  company: Company,
  customer: unknown,
  postDated: boolean,
  forPayment: boolean,
) {
  // Both the months and the flat lists below inherit this date order, so nothing sorts again.
  const all = documentsOf(company, customer);
  const row = (document: LedgerDocument) => statementRow(office, company, document, forPayment);
  // Either the documents dated after today or those up to and including today, never both.
  const documents = all.filter((document) => document.date > day() === postDated);
  if (documents.length === 0) return '0';
  // A Set keeps the order of first appearance, so the months come out oldest first. The totals
  // cover owed documents only, though data lists the others too. One document without a statement
  // leaves signed empty for its whole month.
  const months = [...new Set(documents.map(({ date }) => date.slice(0, 7)))].map((month) => {
    const own = documents.filter(({ date }) => date.startsWith(month));
    const [year, number] = month.split('-');
    return {
      month: month && `${MONTHS.split(' ')[Number(number) - 1]}, ${year}`,
      amount: sum(own.filter(owes), ({ amount }) => amount),
      outstanding: sum(own.filter(owes), ({ open }) => open),
      signed: own.every(({ statement }) => statement) ? own[0]?.statement : '',
      data: own.map(row),
    };
  });
  // Post-dated documents are listed singly instead of by month. The ageing list keeps any document
  // with an open amount, including those that aren't owed.
  return {
    statistics: postDated ? documents.map(row) : months,
    ageing: documents.filter(({ open }) => open > 0).map(row),
    total_outstanding: outstandingOf(documents).toFixed(2),
    overDue: sum(documents.filter(isOverdue), ({ open }) => open),
  };
}

/**
 * Keeps a line with its invoice, because the date, document code and customer of a price history
 * row come from the invoice.
 */
interface SoldLine {
  invoice: LedgerDocument;
  line: LedgerLine;
}

/** Invoice lines, newest first, optionally of one product or customer. */
export const soldLines = (company: Company, product?: unknown, customer?: unknown): SoldLine[] =>
  company.tables.ledger.rows
    .filter(({ type, cust_code }) => type === 'Invoice' && (!customer || same(cust_code, customer)))
    .sort((one, other) => other.date.localeCompare(one.date))
    .flatMap((invoice) => invoice.lines.map((line) => ({ invoice, line })))
    .filter(({ line }) => !product || same(line.item_code, product));

/** Parses "5%", "1" for an amount, or "10%+1" for several discounts. */
const discountOf = (text: string): Row[] => {
  // "5%" becomes type "%" with value 5, and "1" becomes type "$" with value 1. A combination stays
  // text and must be recognized before the "%" test, or "1+5%" would be read as 1 percent.
  if (!text) return [];
  if (text.includes('+')) return [{ type: 'mix', value: text }];
  return [{ type: text.endsWith('%') ? '%' : '$', value: Number.parseFloat(text) }];
};

export const priceHistoryRow = (company: Company, { invoice, line }: SoldLine): Row => ({
  unique_id: `${invoice.code}|${line.item_code}`,
  doc_code: invoice.code,
  product_code: line.item_code,
  product_name: line.item_name,
  unit_price: line.item_price,
  unit_uom: line.uom,
  quantity: String(line.quantity),
  sub_total: line.total_price,
  discount: discountOf(line.discount),
  salesperson_remark: '',
  doc_date: invoice.date,
  cust_code: invoice.cust_code,
  cust_company_name: company.tables.customers.get(invoice.cust_code)?.cust_company_name,
});

/** Customers with documents due within the days of an option such as "+7" or "-30". */
export function insight(company: Company, customers: Row[], option: string) {
  // "+7" gives today to seven days ahead, and "-30" gives thirty days ago to today. Zero or
  // unreadable text leaves just today.
  const days = Number(option) || 0;
  const [start, end] = [day(Math.min(0, days)), day(Math.max(0, days))];
  const found = customers.flatMap((customer) => {
    const documents = documentsOf(company, customer.cust_code);
    // Both ends of the period are included.
    const due = documents.filter(({ open, due }) => open > 0 && due >= start && due <= end).filter(owes);
    if (due.length === 0) return [];
    const { cust_code, cust_company_name, credit_limit } = customer;
    // Only the overdue figure is limited to the period. Sales and balance cover all the customer's
    // documents.
    const figures = {
      cust_company_name,
      credit_limit,
      sales: sum(documents.filter(owes), ({ amount }) => amount),
      current_balance: outstandingOf(documents),
      overdue: sum(due, ({ open }) => open),
    };
    return [[String(cust_code), figures] as const];
  });
  const summary = {
    searched_customers: customers.length,
    start_date: start,
    end_date: end,
    result_count: found.length,
  };
  return { customers: Object.fromEntries(found), summary };
}

/**
 * Lets differently written terms match: "30 days" and "30 DAYS" both become "30days", and "C.O.D."
 * becomes "cod".
 */
const plain = (text: unknown) =>
  String(text)
    .replace(/[^a-z0-9]/gi, '')
    .toLowerCase();

/** The invoices of customers with these payment terms ("30 days", "C.O.D."). */
export function invoicesByTerm(company: Company, customers: Row[], fields: Record<string, string>) {
  const { term_option, date_from = '', date_to = '', keyword = '' } = fields;
  return customers
    .filter((customer) => plain(customer.termcode) === plain(term_option))
    .filter((customer) => holdsWords(keyword, [customer.cust_code, customer.cust_company_name]))
    .flatMap(({ cust_code, cust_company_name }) =>
      documentsOf(company, cust_code)
        .filter(({ type, date }) => type === 'Invoice' && date >= date_from && date <= date_to)
        .map(({ code, date, amount, open }) => ({
          cust_code,
          invoice_code: code,
          cust_company_name,
          invoice_date: date,
          invoice_amount: amount,
          outstanding_amount: open,
        })),
    );
}
