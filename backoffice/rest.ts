/*
 * Answers REST calls by looking up the method and path in one table of handlers and running the
 * match with the office, the company and the fields sent. Handlers read the company's tables or
 * the records received earlier, and wrap their result with done or refused. Some of them change
 * this state: a new customer, a changed setting or a stored form shows up in later calls. Lists
 * that can grow long are cut into pages of 100 rows, with the offset given by the client.
 */
import { documentsOf, insight, invoicesByTerm, isOverdue, priceHistoryRow, soldLines } from './accounts';
import { officeTime } from './data/clock';
import type { Company } from './data/company';
import { sum } from './data/sources';
import { entryOf, type Row, same } from './data/table';
import {
  attachmentsOf,
  branchesOfCustomer,
  customersOf,
  customersOfTeam,
  fullCustomers,
  holdsWords,
  onlineProducts,
  productsIn,
  relationsOf,
  searchProducts,
  stockTemplates,
} from './lookups';
import { modulesOf } from './modules';
import { keep, type Office, receivedObjects } from './office';
import { balanceReceipt, balanceSheet, invoiceListing } from './reports';
import { changeJob, createJob, customersWithJobs, visitsOfJob } from './visits';

/** REST calls by method and path. The reply is {result, extraData, message}. */

interface Call {
  office: Office;
  company: Company;
  /** The query of a GET, the form of a POST or PUT. */
  fields: Record<string, string>;
}

/**
 * The second argument lands in message, which some calls use for totals next to the list in
 * extraData. Left out, both are undefined and vanish from the JSON.
 */
const done = (extraData?: unknown, message?: unknown) => ({ result: 1, extraData, message });
const refused = (message: string) => ({ result: 0, message });

const PAGE = 100;
/**
 * The offset counts rows, not pages: '200' gives the 201st to the 300th row. A missing or
 * unreadable offset becomes NaN and then 0, and an offset past the end gives an empty list.
 */
const page = <T>(rows: T[], offset: string | undefined) => rows.slice(Number(offset) || 0).slice(0, PAGE);

const withRelations = (company: Company, salesperson: unknown, customers: Row[]) =>
  done({ customer: customers, salesperson: relationsOf(company, salesperson) });

/**
 * Lists the requests that were stored by the POST call under the same path, filtered by date,
 * status, salesperson and, if given, location.
 */
function purchaseRequests({ office, company, fields }: Call) {
  const { date_from = '', date_to = '', date_type = 'doc_date', doc_status, location, offset } = fields;
  const rows = receivedObjects(office, company.code, 'mobile/purchasereq').filter((request) => {
    // date_type names the field to compare, so the client chooses which date counts. Cutting to
    // ten characters drops a time, so 2017-08-08 14:30 still falls within a date_to of 2017-08-08.
    // A request without that field yields the text 'undefined', which sorts after any date that
    // starts with a digit, and is left out.
    const date = String(request[date_type]).slice(0, 10);
    return (
      date >= date_from &&
      date <= date_to &&
      same(request.doc_status, doc_status) &&
      same(request.salesperson_id, fields.salesperson_id) &&
      (!location || same(request.location, location))
    );
  });
  // Items arrive as JSON text in a form, so they are parsed for the reply, with an empty list if
  // there are none. The spread makes a copy, which leaves the stored request with its text for the
  // next call. Paging comes first, so at most 100 requests are parsed.
  return done(page(rows, offset).map((row) => ({ ...row, items: JSON.parse(String(row.items || '[]')) })));
}

/**
 * Adds a customer together with the relation that ties it to the salesperson. The id links the
 * two: it is cust_id in one row and customer_id in the other.
 */
function createCustomer({ company, fields }: Call) {
  const { customers, relations } = company.tables;
  if (!fields.cust_company_name) return refused('The company name is missing');
  // Derived from the number of customers: with 12 rows the id is 90013, and the row's key
  // NEW-90013.
  const id = 90_001 + customers.rows.length;
  // Takes out the fields that must not be copied into the customer's row as they are. What remains
  // in given is stored under its own names.
  const { salesperson_id, staff_code, salesman, warehouse, billing_address, shipping_address, ...given } =
    fields;
  // given is spread last, so a field in the form replaces the default of the same name.
  const customer = customers.change(`NEW-${id}`, {
    cust_id: id,
    created_date: officeTime().slice(0, 10),
    customer_status: 1,
    current_balance: 0,
    selling_price_type: '',
    agents: [salesperson_id],
    attachments: [],
    ...given,
  });
  const relation = relations.change(`${id}-${salesperson_id}`, {
    customer_id: id,
    salesperson_id,
    active_status: 1,
  });
  return done({ cms_customer: customer, cms_customer_salesperson: relation });
}

function changeModule({ company, fields }: Call) {
  // The key is the setting's name, and a missing value is stored as ''. The GET call for the same
  // path reads this table back.
  company.tables.settings.change(fields.config, { status: fields.data ?? '' });
  return done();
}

function invoiceTerms({ company, fields }: Call) {
  const invoices = invoicesByTerm(company, customersOfTeam(company, fields.salesperson_id), fields);
  // The totals cover the whole list, which isn't paged, so they match the rows sent with them.
  return done(invoices, {
    term_option: fields.term_option,
    result_count: invoices.length,
    total_invoice: sum(invoices, (row) => row.invoice_amount),
    total_outstanding: sum(invoices, (row) => row.outstanding_amount),
  });
}

function overdue({ company, fields }: Call) {
  // The customer's documents are narrowed down by isOverdue, and the amount adds up what is still
  // open, not the original amounts. Open amounts of 10 and 20.5 give '2 overdue: RM 30.50'.
  const late = documentsOf(company, fields.cust_code).filter(isOverdue);
  // The text sits in extraData and not in the reply's own message. An empty text means that
  // nothing is overdue.
  if (late.length === 0) return done({ message: '' });
  const amount = sum(late, ({ open }) => open).toFixed(2);
  return done({ message: `${late.length} overdue: RM ${amount}` });
}

/**
 * Picks the customer's invoices that contain the product, judged by type and lines and not by the
 * open amount. An invoice is returned with its full set of lines, numbered from 1 in ref_no. The
 * reversal works on the filtered copy, so the order of the source list stays as it was.
 */
const openInvoices = ({ company, fields }: Call) =>
  done(
    documentsOf(company, fields.cust_code)
      .filter(
        ({ type, lines }) =>
          type === 'Invoice' && lines.some((line) => line.item_code === fields.product_code),
      )
      .reverse()
      .map(({ code, date, amount, open, lines }) => ({
        invoice_code: code,
        invoice_date: date,
        invoice_amount: amount,
        outstanding_amount: open,
        source: 'office',
        batch_no: '',
        invoice_details: lines.map((line, place) => ({ ...line, ref_no: place + 1 })),
      })),
  );

/**
 * Paging happens before the rows are built, so priceHistoryRow runs for at most 100 sales.
 */
const priceHistory = ({ company, fields }: Call) =>
  done(
    page(soldLines(company, fields.product_code, fields.cust_code), fields.offset).map((sold) =>
      priceHistoryRow(company, sold),
    ),
  );

/** Stores a form under its id and returns the id. */
const keepForm =
  (path: string, idField: string, atTop = false) =>
  ({ office, company, fields }: Call) => {
    // The path doubles as the kind of record, so a call that lists these forms must ask
    // receivedObjects for exactly the same text.
    keep(office, path, company.code, fields[idField], fields);
    const id = { [idField]: fields[idField] };
    // Clients look for the id in different places: atTop gives {result: 1, cn_ko_id: 'A1'}, and
    // otherwise it is inside extraData.
    return atTop ? { result: 1, ...id } : done(id);
  };

/**
 * Keys are the method, one space and the path, and must match the text given to answerRest
 * exactly. Each handler returns an object, which answerRest relies on to tell a handled call from
 * an unknown one.
 */
const CALLS: Record<string, (call: Call) => unknown> = {
  'GET mobile/purchasereq': purchaseRequests,
  'POST mobile/purchasereq': keepForm('mobile/purchasereq', 'doc_id'),
  'PUT mobile/purchasereq': ({ office, company, fields }) => {
    const requests = receivedObjects(office, company.code, 'mobile/purchasereq');
    const known = requests.find(({ doc_id }) => same(doc_id, fields.doc_id));
    // Merges the form into the request that was found, so fields the form doesn't mention keep
    // their values. This counts on receivedObjects handing out the stored objects themselves.
    return known ? done(Object.assign(known, fields)) : refused('No such request');
  },
  'GET mobile/pricehistory': priceHistory,
  'GET mobile/pricehistory/customer': priceHistory,
  'GET mobile/pricehistory/outstanding': openInvoices,
  'GET mobile/customerageing/report': ({ company, fields }) => done(balanceSheet(company, 'Ageing', fields)),
  'GET mobile/customerageing/insight': ({ company, fields }) => {
    const served = customersOfTeam(company, fields.salesperson_id);
    const { customers, summary } = insight(company, served, fields.date_option ?? '');
    return done(customers, summary);
  },
  'GET mobile/customerageing/invoice_by_term': invoiceTerms,
  'GET mobile/customerageing/invoice_listing_pdf': ({ company, fields }) =>
    done({ base64: invoiceListing(company, fields) ?? '' }),
  'GET appcontent/module': ({ company }) =>
    done(company.tables.settings.rows.map(({ module, status }) => ({ name: module, value: status }))),
  'PUT appcontent/module': changeModule,
  'GET appcontent/mobilemodule': ({ company, fields }) => done(modulesOf(company, fields.salesperson_id)),
  'GET checkin/schedcust': ({ company, fields }) =>
    done(customersWithJobs(company, fields.salesperson_id, fields.sched_id)),
  'GET checkin/activity': ({ office, company, fields }) => done(visitsOfJob(office, company, fields.id)),
  'POST checkin/sched': ({ company, fields }) => done(createJob(company, fields)),
  'PUT checkin/sched': ({ company, fields }) =>
    changeJob(company, fields.id, fields) ? done() : refused('No such schedule'),
  'POST checkin/schedlog': ({ office, company, fields }) => {
    // The key joins job and person, for example 12-6, so different people who see the same job get
    // separate entries. The office's time is set after the spread and wins over a field named at
    // in the form.
    keep(office, 'checkin/schedlog', company.code, `${fields.sched_id}-${fields.sched_seen_by}`, {
      ...fields,
      at: officeTime(),
    });
    return done();
  },
  'GET accproject': ({ company, fields }) =>
    done(company.tables.projects.rows.filter((row) => row.project_code === fields.project_code)),
  'GET mobile/stock': ({ company, fields }) => {
    const found = productsIn(company, company.tables.products.rows, fields.category_id);
    return done(onlineProducts(company, found, Number(fields.offset) || 0));
  },
  'GET mobile/stock/search': ({ company, fields }) => {
    const found = productsIn(company, searchProducts(company, fields.query), fields.category_id);
    return done(onlineProducts(company, found));
  },
  'GET mobile/stock/category': ({ company }) => done(company.tables.categories.rows),
  'GET mobile/stock/info': ({ company, fields }) => {
    const pictures = company.tables.images.rows.filter((row) => same(row.product_code, fields.product_code));
    return done({
      images: pictures.map(({ image_url }) => ({ image_url })),
      attachments: attachmentsOf(fields.product_code),
    });
  },
  'GET mobile/customer': ({ company, fields }) => {
    const customer = company.tables.customers.get(fields.cust_code);
    if (!customer) return refused('No such customer');
    // fullCustomers works on lists, so the one customer is wrapped and taken out again.
    return done({
      customer: fullCustomers(company, [customer])[0],
      branches: branchesOfCustomer(company, customer, fields.salesperson_id),
    });
  },
  'POST mobile/customer': createCustomer,
  'GET mobile/customer/bysalesman': ({ company, fields }) =>
    withRelations(company, fields.salesperson_id, customersOf(company, fields.salesperson_id)),
  'GET mobile/customer/search': ({ company, fields }) => {
    // The app encodes the search text twice.
    const query = decodeURIComponent(fields.query ?? '');
    // By now the second layer of encoding is gone: kedai%20teh has become 'kedai teh'. A stray
    // percent sign would make the decoding throw.
    const found = customersOf(company, fields.salesperson_id).filter((customer) =>
      holdsWords(query, [customer.cust_code, customer.cust_company_name, customer.billing_city]),
    );
    return withRelations(company, fields.salesperson_id, found);
  },
  'GET mobile/customer/purchasehistory': ({ company, fields }) => {
    // soldLines gets no product here, only the customer. The set drops repeated purchases, so a
    // product bought five times is listed once.
    const bought = new Set(soldLines(company, undefined, fields.cust_code).map(({ line }) => line.item_code));
    const products = company.tables.products.rows.filter((row) => bought.has(String(row.product_code)));
    return done(onlineProducts(company, products));
  },
  'GET mobile/customer/overdue': overdue,
  'GET mobile/stocktemplate': ({ company, fields }) => done(stockTemplates(company, fields)),
  'GET mobile/stocktransfer/history': ({ office, company, fields }) =>
    done(
      receivedObjects(office, company.code, 'transferStockTransfer').filter(
        (moved) =>
          same(moved.from_location, fields.from_location) && same(moved.to_location, fields.to_location),
      ),
    ),
  'POST mobile/orders/cnko': keepForm('mobile/orders/cnko', 'cn_ko_id', true),
  'POST login/applogin': ({ company, fields }) => {
    // The typed user name is lowercased before the comparison, while the password is compared as
    // typed. The search covers the logins of the requested company.
    const found = company.tables.logins.rows.find(
      ({ login, password }) => same(login, fields.username?.toLowerCase()) && same(password, fields.password),
    );
    return found
      ? done({ token: `web-${company.code}-${found.login_id}` })
      : refused('Wrong user name or password');
  },
  'GET webview/payment': ({ office, fields }) =>
    done({ bill: office.paidOnline.has(fields.payment_id ?? '') ? [{ bill_state: 'paid' }] : [] }),
  'POST webview/payment/sharelink': ({ fields }) => done({ session_id: `pay-${fields.payment_id}` }),
  'GET report/route': ({ company, fields }) => done({ data: balanceSheet(company, "Today's route", fields) }),
  'GET report/balances': ({ company, fields }) => done(balanceReceipt(company, fields)),
};

/**
 * Runs the handler for a call such as 'GET mobile/stock'. If none is found, the optional call
 * yields undefined and the reply is a refusal. A handler that returned null or undefined would be
 * reported as unknown too.
 */
export function answerRest(call: string, request: Call): unknown {
  return entryOf(CALLS, call)?.(request) ?? refused('Unknown call');
}
