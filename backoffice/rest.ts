import {
  documentsOf,
  insight,
  invoicesByTerm,
  isOverdue,
  outstandingOf,
  priceHistoryRow,
  soldLines,
} from './accounts';
import { officeTime } from './data/clock';
import type { Company } from './data/company';
import { type Row, same } from './data/table';
import {
  branchesOf,
  changeJob,
  customersOf,
  fullCustomers,
  holdsWords,
  onlineProducts,
  productsIn,
  relationsOf,
  searchProducts,
} from './lookups';
import { modulesOf } from './modules';
import { keep, type Office, receivedObjects } from './office';
import { base64, sheet } from './printouts';

/** The REST calls, by method and path; each answers {result, extraData, message}. */

interface Call {
  office: Office;
  company: Company;
  /** The query of a GET, the form of a POST or PUT. */
  fields: Record<string, string>;
}

const done = (extraData?: unknown, message?: unknown) => ({ result: 1, extraData, message });
const refused = (message: string) => ({ result: 0, message });

const PAGE = 50;
const page = <T>(rows: T[], offset: string | undefined) => rows.slice(Number(offset) || 0).slice(0, PAGE);

const withRelations = (company: Company, salesperson: unknown, customers: Row[]) =>
  done({ customer: customers, salesperson: relationsOf(company, salesperson) });

function purchaseRequests({ office, company, fields }: Call) {
  const { date_from = '', date_to = '', date_type = 'doc_date', doc_status, location, offset } = fields;
  const rows = receivedObjects(office, company.code, 'mobile/purchasereq').filter((request) => {
    const date = String(request[date_type]).slice(0, 10);
    return (
      date >= date_from &&
      date <= date_to &&
      same(request.doc_status, doc_status) &&
      same(request.salesperson_id, fields.salesperson_id) &&
      (!location || same(request.location, location))
    );
  });
  return done(page(rows, offset).map((row) => ({ ...row, items: JSON.parse(String(row.items || '[]')) })));
}

function createCustomer({ company, fields }: Call) {
  const { customers, relations } = company.tables;
  if (!fields.cust_company_name) return refused('The company name is missing');
  const id = 90_001 + customers.rows.length;
  const { salesperson_id, staff_code, salesman, warehouse, billing_address, shipping_address, ...given } =
    fields;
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

function createJob({ company, fields }: Call) {
  const id = 3001 + company.tables.schedules.rows.length;
  company.tables.schedules.change(id, {
    unique_key: `JOB-${id}`,
    sched_status: 0,
    active_status: 1,
    in_progress: 0,
  });
  return done(changeJob(company, id, fields));
}

function templates({ company, fields }: Call) {
  const { salesperson_id = '0', cust_code = '' } = fields;
  const { templates: all, products } = company.tables;
  const fitting = all.rows.filter(
    (template) =>
      (!cust_code || template.cust_code.includes(cust_code)) &&
      (salesperson_id === '0' || template.salesperson_id.includes(salesperson_id)),
  );
  return done(
    fitting.map(({ items, ...template }) => ({
      ...template,
      details: items.map((code, place) => ({
        id: `${template.id}-${place}`,
        tmplt_id: template.id,
        dtl_code: code,
        dtl_name: products.get(code)?.product_name,
        dtl_type: 'ITEMS',
        active_status: 1,
      })),
      products: onlineProducts(
        company,
        products.rows.filter((product) => items.includes(String(product.product_code))),
      ),
    })),
  );
}

function visitsOfJob({ office, company, fields }: Call) {
  const job = company.tables.schedules.get(fields.id);
  const visits = receivedObjects(office, company.code, 'transfer_check_in').filter((visit) => {
    const schedule = JSON.parse(String(visit.schedule || 'null')) as Row | null;
    return same(schedule?.id, fields.id);
  });
  const seen = receivedObjects(office, company.code, 'checkin/schedlog').filter((log) =>
    same(log.sched_id, fields.id),
  );
  return done({
    visit_report: visits.map((visit) => ({
      person_met: visit.person_meet,
      remark1: visit.remark1,
      remark2: visit.remark2,
      remark3: visit.remark3,
      checkin_location: visit.check_in_location,
      checkin_time: visit.check_in_date,
      checkout_time: visit.check_out_date,
      location_lat: visit.latitude,
      location_lng: visit.longtitude,
      checkout_lat: visit.checkout_latitude,
      checkout_lng: visit.checkout_longtitude,
      uploads: receivedObjects(office, company.code, 'uploadSalespersonImage')
        .filter(({ bind_id }) => same(bind_id, visit.check_in_id))
        .map(({ base64data }) => ({ upload_image: base64data })),
      location_log: [],
    })),
    seen_log: seen.map(({ sched_seen_by, at }) => ({
      login_id: sched_seen_by,
      name: company.tables.logins.get(sched_seen_by)?.name,
      time: at,
    })),
    images: JSON.parse(String(job?.image_list || '[]')),
  });
}

function changeModule({ company, fields }: Call) {
  company.tables.settings.change(fields.config, { status: fields.data ?? '' });
  return done();
}

function invoiceListing({ company, fields }: Call) {
  const invoices = invoicesByTerm(company, customersOf(company, fields.salesperson_id), fields);
  if (invoices.length === 0) return done({ base64: '' });
  const rows = invoices.map((row) => [
    row.invoice_date,
    row.invoice_code,
    row.cust_company_name,
    row.invoice_amount,
  ]);
  return done({
    base64: base64(sheet(company, 'Invoices', ['Date', 'Invoice', 'Customer', 'Amount'], rows)),
  });
}

function invoiceTerms({ company, fields }: Call) {
  const invoices = invoicesByTerm(company, customersOf(company, fields.salesperson_id), fields);
  const sum = (field: 'invoice_amount' | 'outstanding_amount') =>
    Number(invoices.reduce((total, row) => total + row[field], 0).toFixed(2));
  return done(invoices, {
    term_option: fields.term_option,
    result_count: invoices.length,
    total_invoice: sum('invoice_amount'),
    total_outstanding: sum('outstanding_amount'),
  });
}

const balances = (company: Company, salesperson: unknown): unknown[][] =>
  customersOf(company, salesperson).map(({ cust_code, cust_company_name }) => [
    cust_code,
    cust_company_name,
    outstandingOf(documentsOf(company, cust_code)),
  ]);

const ageingReport = ({ company, fields }: Call) =>
  done(
    base64(
      sheet(company, 'Ageing', ['Code', 'Customer', 'Outstanding'], balances(company, fields.salesperson_id)),
    ),
  );

const routeReport = ({ company, fields }: Call) => {
  const rows = balances(company, fields.salesperson_id);
  return done({ data: base64(sheet(company, "Today's route", ['Code', 'Customer', 'Outstanding'], rows)) });
};

/** Markup for the receipt printer. */
const balanceReceipt = ({ company, fields }: Call) => {
  const lines = balances(company, fields.salesperson_id).map(([, name, amount]) => `[L]${name}[R]${amount}`);
  return done(base64([`[C]<b>${company.name}</b>`, '@dash', ...lines, '@dash'].join('\n')));
};

function overdue({ company, fields }: Call) {
  const late = documentsOf(company, fields.cust_code).filter(isOverdue);
  if (late.length === 0) return done({ message: '' });
  const amount = late.reduce((total, { open }) => total + open, 0).toFixed(2);
  return done({ message: `${late.length} overdue: RM ${amount}` });
}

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

const priceHistory = ({ company, fields }: Call) =>
  done(
    page(soldLines(company, fields.product_code, fields.cust_code), fields.offset).map((sold) =>
      priceHistoryRow(company, sold),
    ),
  );

/** Keeps a form under the id that it brings, and answers with that id. */
const keepForm =
  (path: string, idField: string, atTop = false) =>
  ({ office, company, fields }: Call) => {
    keep(office, path, company.code, fields[idField], fields);
    const id = { [idField]: fields[idField] };
    return atTop ? { result: 1, ...id } : done(id);
  };

const CALLS: Record<string, (call: Call) => unknown> = {
  'GET mobile/purchasereq': purchaseRequests,
  'POST mobile/purchasereq': keepForm('mobile/purchasereq', 'doc_id'),
  'GET mobile/pricehistory': priceHistory,
  'GET mobile/pricehistory/customer': priceHistory,
  'GET mobile/pricehistory/outstanding': openInvoices,
  'GET mobile/customerageing/report': ageingReport,
  'GET mobile/customerageing/insight': ({ company, fields }) => {
    const own = customersOf(company, fields.salesperson_id);
    const { customers, summary } = insight(company, own, fields.date_option ?? '');
    return done(customers, summary);
  },
  'GET mobile/customerageing/invoice_by_term': invoiceTerms,
  'GET mobile/customerageing/invoice_listing_pdf': invoiceListing,
  'GET appcontent/module': ({ company }) =>
    done(company.tables.settings.rows.map(({ module, status }) => ({ name: module, value: status }))),
  'PUT appcontent/module': changeModule,
  'GET appcontent/mobilemodule': ({ company, fields }) => done(modulesOf(company, fields.salesperson_id)),
  'GET checkin/schedcust': ({ company, fields }) => {
    const jobs = company.tables.schedules.rows.filter(
      ({ id }) => !Number(fields.sched_id) || same(id, fields.sched_id),
    );
    const codes = new Set(jobs.map(({ cust_code }) => cust_code));
    const customers = company.tables.customers.rows.filter(({ cust_code }) => codes.has(cust_code));
    const branches = branchesOf(company, fields.salesperson_id);
    return done(
      fullCustomers(company, customers).map((customer) => ({
        ...customer,
        branch_list: branches.filter(({ cust_id }) => same(cust_id, customer.cust_id)),
      })),
    );
  },
  'GET checkin/activity': visitsOfJob,
  'POST checkin/sched': createJob,
  'PUT checkin/sched': ({ company, fields }) =>
    changeJob(company, fields.id, fields) ? done() : refused('No such schedule'),
  'POST checkin/schedlog': ({ office, company, fields }) => {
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
    return done({ images: pictures.map(({ image_url }) => ({ image_url })), attachments: [] });
  },
  'GET mobile/customer': ({ company, fields }) => {
    const customer = company.tables.customers.get(fields.cust_code);
    if (!customer) return refused('No such customer');
    const branches = branchesOf(company, fields.salesperson_id);
    return done({
      customer: fullCustomers(company, [customer])[0],
      branches: branches.filter(({ cust_id }) => same(cust_id, customer.cust_id)),
    });
  },
  'POST mobile/customer': createCustomer,
  'GET mobile/customer/bysalesman': ({ company, fields }) =>
    withRelations(company, fields.salesperson_id, customersOf(company, fields.salesperson_id)),
  'GET mobile/customer/search': ({ company, fields }) => {
    // The search text travels encoded twice.
    const query = decodeURIComponent(fields.query ?? '');
    const found = customersOf(company, fields.salesperson_id).filter((customer) =>
      holdsWords(query, [customer.cust_code, customer.cust_company_name, customer.billing_city]),
    );
    return withRelations(company, fields.salesperson_id, found);
  },
  'GET mobile/customer/purchasehistory': ({ company, fields }) => {
    const bought = new Set(soldLines(company, undefined, fields.cust_code).map(({ line }) => line.item_code));
    const products = company.tables.products.rows.filter((row) => bought.has(String(row.product_code)));
    return done(onlineProducts(company, products));
  },
  'GET mobile/customer/overdue': overdue,
  'GET mobile/stocktemplate': templates,
  'POST mobile/orders/cnko': keepForm('mobile/orders/cnko', 'cn_ko_id', true),
  'POST login/applogin': ({ company, fields }) => {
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
  'GET report/route': routeReport,
  'GET report/balances': balanceReceipt,
};

export function answerRest(call: string, request: Call): unknown {
  return CALLS[call]?.(request) ?? refused('Unknown call');
}
