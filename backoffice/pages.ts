/*
 * Maps page names to handlers that return plain values for the replies. answerPage finds the
 * handler in PAGES and passes it one Call with the shared office, one company and the parameters.
 * Handlers read the company's tables or the records kept in the office. Signing, changing a
 * password, ending a job and storing a form change this state, so later calls see the result.
 * Stored records are found again by kind and id, so the page that reads them must use the same
 * texts as the one that stored them.
 */
import { ageing, documentsOf, priceHistoryRow, soldLines } from './accounts';
import { databaseTime, officeTime } from './data/clock';
import type { Company } from './data/company';
import { documentId, type LedgerDocument } from './data/ledger';
import { base64 } from './data/sheets';
import { sum } from './data/sources';
import { entryOf, type Row, same, type Table } from './data/table';
import {
  attachmentsOf,
  customersOf,
  onlineProducts,
  productsIn,
  searchProducts,
  stockTemplates,
} from './lookups';
import { keep, type Office, receivedObjects } from './office';
import { money, sheet } from './printouts';
import { outstandingOrders, printedDocument, statement } from './reports';
import { payments, salesByDocument, salesByItem, stockBalance } from './summaries';
import { customersWithJobs, endJob, lastVisits, visitsOfJob } from './visits';
import { amountOf } from './words';

/** Server pages that reply with JSON. */

interface Call {
  office: Office;
  company: Company;
  /**
   * Both parameter sets hold text, so handlers compare flags with '1' and convert numbers
   * themselves.
   */
  query: Record<string, string>;
  fields: Record<string, string>;
}

type Page = (call: Call) => unknown;

/**
 * Missing or empty text counts as an empty list, but malformed JSON throws, and no handler here
 * catches it.
 */
const list = (text: string | undefined): unknown[] => JSON.parse(text || '[]');

const notices: Page = ({ company, query }) => {
  // Customers and salespeople share one reader column. The selforder flag decides which of the two
  // parameters is matched against it.
  const reader = query.selforder === '1' ? query.cust_code : query.salesperson_id;
  return company.tables.notices.rows
    .filter((notice) => same(notice.reader, reader))
    .map((notice) => ({ notice }));
};

/** The lines of each customer's last two invoices. */
const lastDocuments: Page = ({ company, fields }) =>
  list(fields.custList).flatMap((code) =>
    documentsOf(company, code)
      .filter(({ type }) => type === 'Invoice')
      .slice(-2)
      .flatMap((invoice) =>
        invoice.lines.map((line, place) => ({
          id: Number(invoice.code.replace(/\D/g, '')) * 100 + place,
          invoice_code: invoice.code,
          cust_code: invoice.cust_code,
          invoice_date: invoice.date,
          ...line,
        })),
      ),
  );

/**
 * Customers are counted for one salesperson and everything else for the whole company. The
 * recovery page makes the same split, so a count matches the rows that it can deliver.
 */
const counts: Page = ({ company, query }) => {
  const { tables } = company;
  return {
    custInCloud: customersOf(company, query.salesperson_id).length,
    productInCloud: tables.products.rows.length,
    defPriceInCloud: tables.unitPrices.rows.length,
    priceTagInCloud: tables.specialPrices.rows.length,
    productImageInCloud: tables.images.rows.length,
    categoryInCloud: tables.categories.rows.length,
    outSoInCloud: tables.outstanding.rows.length,
    purchasePriceInCloud: tables.purchasePrices.rows.length,
  };
};

/**
 * The key is the value of `fix`, and the second text is the name of the list in the reply.
 * Products and purchase prices come from different tables but both reply as productList.
 */
const RECOVERIES: Record<string, [table: keyof Company['tables'], list: string]> = {
  customer: ['customers', 'customerList'],
  product: ['products', 'productList'],
  price: ['unitPrices', 'productUOMProceList'],
  priceTag: ['specialPrices', 'productPriceList'],
  image: ['images', 'productImageList'],
  category: ['categories', 'categoryList'],
  outso: ['outstanding', 'outstandingList'],
  purchasePrice: ['purchasePrices', 'productList'],
};

/** The rows that the device doesn't have. */
const missing: Page = ({ company, query, fields }) => {
  // An unknown `fix` leaves both names undefined and is answered with the text '0' instead of an
  // object.
  const [name, member] = entryOf(RECOVERIES, query.fix) ?? [];
  if (!name || !member) return '0';
  const table = company.tables[name] as Table;
  // Keys are compared as text on both sides, so a device that sends 7 matches a row whose key is
  // "7".
  const present = new Set(list(fields.dataFromDevice).map(String));
  // Without this case, a salesperson would also receive customers that the count page doesn't
  // count for them.
  const rows = name === 'customers' ? customersOf(company, query.salesperson_id) : table.rows;
  return { [member]: rows.filter((row) => !present.has(String(row[table.key]))) };
};

/**
 * An unknown login and a wrong old password give the same reply, and neither changes the table.
 */
const changePassword: Page = ({ company, fields }) => {
  const found = company.tables.logins.get(fields.login_id);
  if (!found || found.password !== fields.old_password) {
    return { result: 0, message: 'The old password is wrong' };
  }
  company.tables.logins.change(fields.login_id, { password: fields.new_password });
  return { result: 1, message: 'Password changed' };
};

/**
 * Serves two page names. The '0' replaces only null or undefined, so any other result of the
 * report is passed on as it is.
 */
const statementPage: Page = ({ company, query }) => ({
  statement: statement(company, query) ?? '0',
  url: '',
});

/**
 * Gives the open amount the name `balance`. Document details and pending invoices share this form.
 */
const header = ({ code, date, type, amount, open }: LedgerDocument) => ({
  code,
  date,
  type,
  amount,
  balance: open,
});

/**
 * The reply is an object keyed by document code, and documents that aren't in the ledger are left
 * out. With a salesperson each value holds a header and the lines, otherwise just the lines.
 */
const documentDetails: Page = ({ company, query, fields }) =>
  Object.fromEntries(
    (list(fields.invoiceCodes) as Row[]).flatMap(({ type, code }) => {
      // Ledger ids are made from type and code together, so the device has to send both.
      const found = company.tables.ledger.get(documentId(type, code));
      if (!found) return [];
      return [[found.code, query.salesperson ? { doc: [header(found)], details: found.lines } : found.lines]];
    }),
  );

const sign: Page = ({ company, fields }) => {
  // Signing times are sent in UTC.
  const signed = new Date().toISOString().slice(0, 19).replace('T', ' ');
  // The time is taken once before the loop, so all documents signed together carry the same one.
  for (const { type, code } of list(fields.docList) as Row[]) {
    company.tables.ledger.change(documentId(type, code), { signed });
  }
  return { updated: 1 };
};

/** Links the documents of the period to the signed file. */
const signStatement: Page = ({ office, company, fields }) => {
  const { cust_code = '', date_from = '', date_to = '' } = fields;
  // getStatementContent joins the same two fields to find this record again, so both places must
  // build the id alike.
  const id = `${cust_code}_${date_from}`;
  keep(office, 'uploadSignedStatement', company.code, id, fields);
  const statement = `http://office.invalid/files/uploadSignedStatement/${encodeURIComponent(id)}.pdf`;
  // This inner `id` is the document's own and hides the statement's id, which is why the link is
  // built before the loop.
  for (const { id, date } of documentsOf(company, cust_code)) {
    // Dates are compared as text with both ends included, which needs dates written year first.
    // Without date_from the period has no start, and without date_to no dated document is linked.
    if (date >= date_from && date <= date_to) company.tables.ledger.change(id, { statement });
  }
  return { status: true };
};

/**
 * Prefixes of the field names by document type. The lists in the reply use the type in lower case
 * instead, so a Credit goes into `credit` with fields such as cn_code.
 */
const SIGNED_FIELDS = { Receipt: 'receipt', Credit: 'cn', Debit: 'dn', Invoice: 'invoice' };

const signedDocuments: Page = ({ office, company, query }) => {
  const pictures = receivedObjects(office, company.code, 'uploadSalespersonImage');
  const reply: Record<string, Row[]> = { receipt: [], credit: [], debit: [], invoice: [] };
  for (const document of documentsOf(company, query.cust_code).filter(({ signed }) => signed)) {
    const name = SIGNED_FIELDS[document.type];
    // The open amount of a receipt is reported as receipt_knockoff_amount and that of other
    // documents as outstading_amount, with 0 in the other field. A document without a matching
    // picture gets an empty upload_image.
    reply[document.type.toLowerCase()]?.push({
      [`${name}_code`]: document.code,
      [`${name}_date`]: document.date,
      [`${name}_amount`]: document.amount,
      outstading_amount: document.type === 'Receipt' ? 0 : document.open,
      receipt_knockoff_amount: document.type === 'Receipt' ? document.open : 0,
      approved_at: document.signed,
      upload_image: pictures.find(({ bind_id }) => same(bind_id, document.code))?.base64data ?? '',
      type: document.type.toLowerCase(),
    });
  }
  return reply;
};

/**
 * Values that aren't numbers count as 0, so '12.5', 'x' and 3 give "15.50".
 */
const totalOf = (amounts: unknown[]): string => sum(amounts, (amount) => Number(amount) || 0).toFixed(2);

/**
 * `data` is a printed page in base64, while `total` stays a plain number text that the device can
 * use directly.
 */
const paymentSummary: Page = ({ office, company, query }) => {
  const paid = payments(office, company, query);
  const total = totalOf(paid.map(({ payment_amount }) => payment_amount));
  const rows = paid.map((row) => [row.payment_id, row.cust_code, money(row.payment_amount)]);
  const titles = ['Payment', 'Customer', 'Amount'];
  return { data: base64(sheet(company, 'Payments', titles, rows, `Total ${amountOf(total)}`)), total };
};

const documentSummary: Page = (call) => {
  const { office, company, query } = call;
  // This is tested before print_type, so payments come as a printed page even if no pdf was
  // requested.
  if (query.payment === '1') return paymentSummary(call);
  const sales = salesByDocument(office, company, query);
  const total = totalOf(sales.map(({ sum_of_doc }) => sum_of_doc));
  if (query.print_type !== 'pdf') return { data: sales, total };
  // The groups are flattened to one row for each document, while the total adds up the sums of the
  // groups.
  const rows = sales.flatMap((group) =>
    group.doc_details.map((row) => [row.doc_id, row.cust_name, money(row.doc_amount)]),
  );
  const titles = ['Document', 'Customer', 'Amount'];
  return { data: base64(sheet(company, 'Sales', titles, rows, `Total ${amountOf(total)}`)), total };
};

const itemSummary: Page = ({ office, company, query }) => {
  // The stock balance needs no sales, so it is answered before they are gathered, and print_type
  // has no effect on it.
  if (query.stockbalance === '1') return { data: stockBalance(company, query.wh_code) };
  const sales = salesByItem(office, company, query);
  if (query.print_type !== 'pdf') return { data: sales };
  // The sales are lists under group keys. The printed table drops the keys and shows one
  // continuous list.
  const sold = Object.values(sales).flat();
  const rows = sold.map((row) => [row.product_code, row.product_name, row.quantity, money(row.sub_total)]);
  const closing = `Total ${amountOf(totalOf(sold.map(({ sub_total }) => sub_total)))}`;
  const titles = ['Code', 'Product', 'Qty', 'Total'];
  return { data: base64(sheet(company, 'Items sold', titles, rows, closing)) };
};

const latestPrices: Page = ({ company, fields }) =>
  list(fields.productList).flatMap((code) => {
    // Taking the first line relies on soldLines giving the newest sale first. Products without a
    // sale to this customer are left out of the reply.
    const [latest] = soldLines(company, code, fields.cust_code);
    if (!latest) return [];
    const { item_code, item_price, discount } = latest.line;
    return [{ item_code, item_price, discount }];
  });

/**
 * Covers sales to all customers, as no customer is passed on. An `offset` of 20 returns the first
 * 20 lines rather than skipping them, and a missing, zero or unreadable one gives 50.
 */
const priceHistory: Page = ({ company, query }) => {
  // The API calls the page size `offset`.
  const rows = soldLines(company, query.item_code).slice(0, Number(query.offset) || 50);
  return {
    price_dtl: rows.map((sold) => {
      const row = priceHistoryRow(company, sold);
      return {
        lastSelling_id: row.unique_id,
        lastSelling_cust: row.cust_company_name,
        lastSelling_cust_code: row.cust_code,
        lastSelling_price: row.unit_price,
        lastSelling_discount: sold.line.discount,
        lastSelling_quantity: row.quantity,
        lastSelling_uom: row.unit_uom,
        lastSelling_total: row.sub_total,
        lastSelling_date: row.doc_date,
      };
    }),
  };
};

/**
 * A scanned code must equal the product's QR_code, while typed text goes through the search. Both
 * results are then narrowed by category.
 */
const productSearch: Page = ({ company, query }) => {
  const found =
    query.qr_code === '1'
      ? company.tables.products.rows.filter((row) => same(row.QR_code, query.query))
      : searchProducts(company, query.query);
  return onlineProducts(company, productsIn(company, found, query.category_id));
};

/**
 * The parameter is spelled categoryId here but category_id in the product search.
 */
const categoryPage: Page = ({ company, query }) => ({
  category: company.tables.categories.rows,
  stocks: onlineProducts(company, productsIn(company, company.tables.products.rows, query.categoryId)),
});

const stockTakes: Page = ({ office, company, query }) =>
  receivedObjects(office, company.code, 'transferStockTake').filter((take) =>
    same(take.cust_code, query.cust_code),
  );

/**
 * Makes up two stock takes, 12 and 40 days old with quantities 4 and 9, provided that both the
 * customer and the product exist.
 */
const stockTakesOfItem: Page = ({ company, query }) => {
  const customer = company.tables.customers.get(query.cust_code);
  const product = company.tables.products.get(query.item_code);
  if (!customer || !product) return [];
  return [12, 40].map((days, place) => ({
    created_date: officeTime(Date.now() - days * 86_400_000),
    cust_company_name: customer.cust_company_name,
    unit_uom: product.uom_name,
    current_quantity: 4 + place * 5,
    suggested_quantity: 12,
    shelf_location: 'A2',
    expiry_date: '',
    suggest_return: 0,
    suggest_transfer: 0,
    foc_qty: 0,
    req_markdown: 0,
    markdown_price: 0,
    sp_remark: '',
  }));
};

/** All groups, or the products of one group. */
const groupPage: Page = ({ company, query }) => {
  const { groups, products } = company.tables;
  // '0' and empty text both become 0 and list the groups. A missing group_id becomes NaN and goes
  // on to the products.
  if (Number(query.group_id) === 0) return { group: groups.rows };
  const members = products.rows.filter((row) => same(row.product_group_id, query.group_id));
  return { stocks: onlineProducts(company, members) };
};

/**
 * Here `offset` does skip lines, unlike in the price history, and everything after them is
 * returned. The undefined product stands for lines of any product.
 */
const invoiceItems: Page = ({ company, query }) => ({
  invoice_dtl: soldLines(company, undefined, query.cust_code)
    .slice(Number(query.offset) || 0)
    .map(({ line }) => line),
  cn_dtl: [],
});

/** Stores a form under the value of one of its fields. */
const form =
  (kind: string, idField: string, reply: unknown): Page =>
  ({ office, company, fields }) => {
    // No sending time is passed, so a later form with the same id always replaces the earlier one.
    keep(office, kind, company.code, fields[idField] ?? '', fields);
    return reply;
  };

/**
 * The keys are the page names that callers send, so renaming one breaks its callers.
 */
const PAGES: Record<string, Page> = {
  getServerTime: () => ({ mysql_time: databaseTime() }),
  checkForNotice: notices,
  getLastCheckin: ({ office, company, query }) => ({
    last_checkin: lastVisits(office, company, query.salesperson_id),
  }),
  getProjectInfo: ({ company }) => ({ data: company.tables.projects.rows }),
  getBatchInfo: ({ company }) => ({ data: company.tables.batches.rows }),
  getCustDocTmpl: lastDocuments,
  getDataCount: counts,
  downloadMissingData: missing,
  changePassword,
  agingDetailed: ({ office, company, query }) =>
    ageing(office, company, query.custCode, query.postDated === '1', query.payment === '1'),
  agingReport: statementPage,
  agingSelfOrder: statementPage,
  getMultiDocDetails: documentDetails,
  signDocuments: sign,
  getSignedDoc: signedDocuments,
  // The reply is empty text rather than an object if there is no such document.
  printDocdetails: ({ company, query }) => {
    const html = printedDocument(company, query);
    return html ? { html, url: '' } : '';
  },
  generateOutstandingSO: ({ company, query }) => ({ base64: outstandingOrders(company, query) }),
  getDailySalesSummary_Doc: documentSummary,
  getDailySalesSummary_Item: itemSummary,
  getLastSellingPriceMulti: latestPrices,
  getLastSellingPricePerItem: priceHistory,
  mysqlSearchProductV2: productSearch,
  mysqlProductSelforder: categoryPage,
  selfOrder_itemInfo: ({ company, query }) => ({
    image: company.tables.images.rows
      .filter((row) => same(row.product_code, query.product_code))
      .map(({ image_url }) => ({ image_url })),
    attachment: attachmentsOf(query.product_code),
  }),
  mysqlProductGroup: groupPage,
  searchInvoiceItems: invoiceItems,
  // Invoices that are fully paid have nothing open and are left out.
  checkPendingInvoices: ({ company, query }) =>
    documentsOf(company, query.cust_code)
      .filter(({ type, open }) => type === 'Invoice' && open > 0)
      .map(header),
  getStatementContent: ({ office, company, query }) =>
    receivedObjects(office, company.code, 'uploadSignedStatement').filter(
      ({ cust_code, date_from }) => `${cust_code}_${date_from}` === query.statement_id,
    ),
  getStockTmplt: ({ company, query }) => stockTemplates(company, query),
  getVisitSchedActivity: ({ office, company, query }) => visitsOfJob(office, company, query.id),
  getServiceRequests: ({ company, query }) => ({
    customers: customersWithJobs(company, query.salesperson_id, query.sched_id),
  }),
  getServiceReqLog: ({ office, company, query }) =>
    receivedObjects(office, company.code, 'checkin/schedlog').filter((log) => same(log.sched_id, query.id)),
  setProductPurchaseRequest: form('setProductPurchaseRequest', 'productInfo', { success: 1 }),
  getStockTakePerItem: stockTakesOfItem,
  getStockTakeArchive: stockTakes,
  updateVisitSchedStatus: ({ company, query }) => ({ result: endJob(company, query.id) ? 1 : 0 }),
  // The position arrives in the query, so the query itself is the record. The salesperson is its
  // id, so just the latest position of each is kept.
  insertUserLocation: ({ office, company, query }) => {
    keep(office, 'insertUserLocation', company.code, query.salesperson_id, query);
    return { result: 1 };
  },
  uploadOrderPdf: form('uploadOrderPdf', 'order_id', { status: true }),
  uploadSignedStatement: signStatement,
};

/**
 * An unknown name gives undefined, which the caller must handle. Errors thrown by a handler also
 * reach the caller.
 */
export const answerPage = (name: string, call: Call): unknown => entryOf(PAGES, name)?.(call);
