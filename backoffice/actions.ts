/*
 * Answers the app's named actions by looking the name up in a table of handlers. answerAction
 * checks the request, finds its company and passes both to the handler with the uploaded object.
 * Downloads read the company's tables; uploads go through keep, which decides whether a record is
 * accepted. Some downloads read uploads back: login counters continue from received ids, and the
 * price and remark backups are returned on request. Login stands apart, because the company isn't
 * known until the user is found.
 */
import { priceHistoryRow, soldLines } from './accounts';
import type { Company } from './data/company';
import { lastSellingPrices } from './data/ledger';
import { entryOf, groupBy, type Row, same } from './data/table';
import { branchesOf, customersOf, fullCustomers, relationsOf } from './lookups';
import { modulesOf } from './modules';
import { companyOf, keep, type Office, receivedObjects } from './office';
import { receiveVisit } from './visits';

/**
 * The action API: one form field with {request, client, object}, one reply with {key, api, result, message}.
 */

interface Call {
  office: Office;
  company: Company;
  object: Row;
  /** The whole request, because a few actions put fields next to the company code. */
  request: Row;
}

/**
 * The reply type is open because the shapes differ: some actions answer with key and result, some
 * with bare lists, and one with the text "0".
 */
type Action = (call: Call) => unknown;

/**
 * The key is the number 1 here, while paged replies and several uploads use the text "1". Keep
 * each as it is, since a strict comparison would tell them apart.
 */
const result = (value: unknown) => ({ key: 1, result: value });

/** Returns the changed rows of a table. */
const changed =
  (table: keyof Company['tables'], list: string): Action =>
  ({ company, object }) =>
    result({ [list]: company.tables[table].since(object.date) });

/** Returns the changed rows in pages. */
const paged =
  (table: keyof Company['tables'], list: string): Action =>
  ({ company, object }) => {
    // The total counts the rows before slicing, so the app can tell when it has them all. With 250
    // rows, start 200 and size 100, the page has 50 rows and the total is 250. A missing or zero
    // size returns everything from start on.
    const rows = company.tables[table].since(object.date) as Row[];
    const start = Number(object.start) || 0;
    const size = Number(object.size) || rows.length;
    return { key: '1', api: { total: rows.length }, result: { [list]: rows.slice(start, start + size) } };
  };

/** 0 means the user making the request. */
const person = (given: unknown, own: unknown) => (Number(given) ? given : own);

/**
 * Sent when keep turns a record down. It carries no id, unlike the reply to an accepted upload.
 */
const OLDER = { key: 0, message: 'The office has a newer one' };

/** Stores a record and returns its id. */
const upload =
  (kind: string, idField: string, key: number | string): Action =>
  ({ office, company, object, request }) =>
    keep(office, kind, company.code, object[idField], object, request.sent_at)
      ? { key, api: { [idField]: object[idField] } }
      : OLDER;

const transferOrder: Action = ({ office, company, object, request }) => {
  // The time of sending takes precedence. The order's own change date is used only when the
  // request has none.
  const changed = request.sent_at ?? object.order_status_last_update_date;
  if (!keep(office, 'transfer_order', company.code, object.order_id, object, changed)) return OLDER;
  const lines = (object.OrderitemList as Row[] | undefined) ?? [];
  // Sends back the stock of the ordered products, so the app gets it along with the reply. Unknown
  // products and those without stock rows add nothing, and the field is left out when no rows
  // remain.
  const stock = lines.flatMap(
    (line) => (company.tables.products.get(line.product_code)?.warehouse_stock as Row[] | undefined) ?? [],
  );
  return { key: 1, api: { order_id: object.order_id, ...(stock.length ? { warehouse_stock: stock } : {}) } };
};

/**
 * No change time is passed to keep, and its results don't affect the reply, which lists the id of
 * each order sent. Stock takes in the same upload are stored but not listed.
 */
const transferOrders: Action = ({ office, company, object }) => {
  const orders = (object.order as Row[] | undefined) ?? [];
  for (const order of orders) keep(office, 'transfer_order', company.code, order.order_id, order);
  for (const take of (object.stock as Row[] | undefined) ?? []) {
    keep(office, 'transferStockTake', company.code, take.st_id, take);
  }
  return { key: 1, api: { data: orders.map(({ order_id }) => ({ order_id })) } };
};

/**
 * The file name serves as the record's id.
 */
const uploadImage: Action = ({ office, company, object }) => {
  keep(office, 'uploadSalespersonImage', company.code, object.filename, object);
  return { key: 1, api: { result: '1' } };
};

/** The login's counters. Each continues from the highest number received. */
const countersOf = ({ received }: Office, { code }: Company, numbers: Row): Row => {
  // Ids are taken from all kinds of uploads of this company. The prefix tells them apart below.
  const ids = received.filter(({ client }) => client === code).map(({ id }) => id.split('-'));
  const counted = Object.entries(numbers).map(([field, value]) => {
    if (!field.endsWith('_prefix')) return [field, value];
    const [head, first] = String(value).split('-');
    // Only ids with four parts count: prefix, suffix, one more part and the number. With the
    // counter "SO-100" and the suffix "7", a received "SO-7-2-105" raises the counter to "SO-105".
    // Without such an id it stays "SO-100".
    const own = ids.filter((id) => id[0] === head && id[1] === numbers.doc_suffix && id.length === 4);
    return [field, `${head}-${Math.max(Number(first), ...own.map((id) => Number(id[3]) || 0))}`];
  });
  return Object.fromEntries(counted);
};

const logins: Action = ({ office, company }) => {
  // Users without a role are left out of this list, though login still finds them.
  const staff = company.tables.logins.rows.filter((row) => row.role_id);
  return result({
    auth: staff.map(({ login_id, login, name, password, email, contact, proj_no, staff_code }) => ({
      login_id,
      login,
      name,
      password,
      email,
      contact,
      proj_no,
      staff_code,
    })),
    doc_id: company.tables.numbers.rows.map((numbers) => countersOf(office, company, numbers)),
  });
};

const modules: Action = ({ company, request }) =>
  result({ moduleList: modulesOf(company, request.salesperson_id) });

/** Each device of a user gets a number, which is part of the ids of its documents. */
const registerDevice: Action = ({ office, company, object }) => {
  // The number belongs to the company, user and device together, so two users of one device get
  // different numbers.
  const device = `${company.code}|${object.login_id}|${object.device_token}`;
  // A known device keeps its number. New ones count up from 7: the first gets 7, the next 8. This
  // stays unique only as long as entries are never removed from the map.
  const number = office.devices.get(device) ?? office.devices.size + 7;
  office.devices.set(device, number);
  const locked = company.tables.logins.get(object.login_id)?.device_locked;
  // Without a device token the app gets an empty number, and the lock field is present only for a
  // locked user.
  return result({ unique: object.device_token ? String(number) : '', ...(locked ? { lock: '1' } : {}) });
};

const generalInfo: Action = ({ company }) => {
  const picture = (name: string) => `http://office.invalid/images/${name}-${company.code}.png`;
  const sheets = company.tables.sheets.rows;
  const info = {
    logo_URL: picture('logo'),
    newupdate_info: picture('header'),
    PO_header_URL: picture('header'),
    PO_footer_URL: picture('footer'),
    currency: 'RM',
    color_code: '#147efb',
    userguide_info: 'Choose a customer, add products, save or transfer.',
    termsconditions_info: 'Goods sold are not returnable after 14 days.',
    aboutus_info: company.name,
    generalinfo_lastupdate: '2024-01-02 09:00:00',
    product_lastupdate: '2024-01-02 09:00:00',
    extraHeaderFooter: sheets,
  };
  // The sheets are sent twice, inside the result and beside it.
  return { ...result(info), extraHeaderFooter: sheets };
};

/**
 * The customer code stands next to the company code in the request, not in the object.
 */
const oneCustomer: Action = ({ company, request }) => {
  const customer = company.tables.customers.get(request.custCode);
  if (!customer) return '0';
  const branches = company.tables.branches.rows.filter((row) => same(row.cust_id, customer.cust_id));
  return { customer: fullCustomers(company, [customer]), branch: branches };
};

const branchCustomers: Action = ({ company, object }) => {
  // For this action the object must be an array of rows. Ids are compared as text, so 5 and "5"
  // match.
  const wanted = new Set((object as unknown as Row[]).map((row) => String(row.cust_id)));
  const found = company.tables.customers.rows.filter((row) => wanted.has(String(row.cust_id)));
  return result(fullCustomers(company, found));
};

/**
 * When requesting the user's own lines, the app doesn't send their id. The reply then has all lines of the
 * company.
 */
const outstanding: Action = ({ company, object }) => {
  const rows = company.tables.outstanding.since(object.date);
  if (!Number(object.salesperson_id)) return result({ outstandingList: rows });
  // The lines name their customer by code, so the user's customers are looked up first and the
  // lines filtered by them.
  const own = new Set(customersOf(company, object.salesperson_id).map((row) => row.cust_code));
  return result({ outstandingList: rows.filter((row) => own.has(row.so_cust_code)) });
};

const invoices: Action = ({ company, object }) => {
  // The id arrives in either of two spellings. Grouping by code serves only as a quick membership
  // test.
  const own = groupBy(customersOf(company, object.salespersonid ?? object.salespersonId), 'cust_code');
  const sold = company.tables.ledger.since(object.date);
  // The numeric id is made of the digits in the code, so "IV-00123" gives 123. Codes that differ
  // only in their letters would share an id.
  return result({
    invoiceList: sold
      .filter(({ type, cust_code }) => type === 'Invoice' && own.has(cust_code))
      .map(({ code, cust_code, date, amount, open }) => ({
        invoice_id: Number(code.replace(/\D/g, '')),
        invoice_code: code,
        cust_code,
        invoice_date: date,
        invoice_amount: amount,
        outstanding: open,
        cancelled: 'F',
      })),
  });
};

const warehouseStock: Action = ({ company, object }) => {
  // Flattened before paging, so start, size and total count stock rows, not products.
  const rows = company.tables.products.since(object.date).flatMap((row) => row.warehouse_stock as Row[]);
  const start = Number(object.start) || 0;
  const page = rows.slice(start, start + (Number(object.size) || rows.length));
  return { key: '1', api: { total: rows.length }, result: { warehouseStockList: page } };
};

const lastPrices: Action = ({ office, company, object }) => {
  const { ledger, customers, products } = company.tables;
  // The last backup received is the one that counts.
  const backup = receivedObjects(office, company.code, 'backup_sellingprice').at(-1);
  const own = customersOf(company, object.salespersonid);
  const codes = groupBy(own, 'cust_code');
  const bought = lastSellingPrices(ledger.rows, customers, products).filter((row) =>
    codes.has(row.cust_code),
  );
  // Backups have no ids, so the office assigns them.
  const saved = (backup?.lastSellingPriceList as Row[] | undefined)?.map((row, place) => ({
    last_selling_id: 95_001 + place,
    ...row,
  }));
  // A backup replaces the prices worked out from the ledger completely, even when its list is
  // empty. The ledger's prices are used only if there is no backup list.
  return result(saved ?? bought);
};

/**
 * The names must equal those the app sends, since answerAction finds the handler by them.
 */
const ACTIONS: Record<string, Action> = {
  onesignalPlayerId: registerDevice,
  salesperson_login: logins,
  mobile_setting: modules,
  general_info: generalInfo,
  // A salespersonid of 0 or none falls back to main_sp.
  salesperson_customer: ({ company, object }) =>
    result(customersOf(company, person(object.salespersonid, object.main_sp), object.date)),
  customerList_by_branch: branchCustomers,
  // Removes salesperson_id from each relation before sending it.
  salesperson_customer_relational: ({ company, object }) =>
    result(
      relationsOf(company, object.salespersonid, object.date).map(
        ({ salesperson_id, ...relation }) => relation,
      ),
    ),
  salesperson_branch: ({ company, object }) =>
    result(branchesOf(company, person(object.salesperson_id, object.main_sp))),
  outstanding_so: outstanding,
  salesperson_invoice: invoices,
  getWarehouseStock: warehouseStock,
  getWarehouse: changed('warehouses', 'warehouseList'),
  salesperson_upload_type: changed('uploadTypes', 'typeList'),
  restore_lastsellingprice: lastPrices,
  // Without a backup the app gets an empty list.
  restore_consign_remark: ({ office, company }) =>
    result(receivedObjects(office, company.code, 'backup_consign_remark').at(-1)?.remarkList ?? []),
  getCustomer: oneCustomer,
  get_promotion_banner: ({ company }) => ({ banners: company.tables.banners.rows }),
  get_promotion_alert: ({ company }) => ({ alerts: company.tables.alerts.rows }),

  category_list: changed('categories', 'categoryList'),
  product_group: changed('groups', 'productGroupList'),
  product_image: changed('images', 'productImageList'),
  event_items: changed('events', 'eventItemsList'),
  product_download_batch: paged('products', 'productList'),
  product_download_uom_batch: paged('unitPrices', 'productUOMProceList'),
  special_price: paged('specialPrices', 'productPriceList'),
  product_purchase_price: paged('purchasePrices', 'productList'),
  product_package: paged('packages', 'packageList'),
  // Rows come newest first. Leaving out the product or the customer widens the search to all of
  // them.
  instant_last_selling: ({ company, object }) =>
    result(
      soldLines(company, object.productCode, object.custCode).map((sold) => priceHistoryRow(company, sold)),
    ),

  transfer_order: transferOrder,
  transferMultiOrderV2: transferOrders,
  transfer_payment: upload('transfer_payment', 'payment_id', '1'),
  transferStockTake: upload('transferStockTake', 'st_id', 1),
  transferStockTransfer: upload('transferStockTransfer', 'st_code', '1'),
  // The app gets the upload's reply; whatever receiveVisit returns is not used.
  transfer_check_in: (call) => {
    receiveVisit(call.company, call.object);
    return upload('transfer_check_in', 'check_in_id', 1)(call);
  },
  transfer_consignment: upload('transfer_consignment', 'consign_id', 1),
  uploadSalespersonImage: uploadImage,
  // The fixed id "latest" stands in for the record id that a backup lacks. lastPrices reads it
  // back.
  backup_sellingprice: ({ office, company, object }) => {
    keep(office, 'backup_sellingprice', company.code, 'latest', object);
    return { key: 1 };
  },
  backup_consign_remark: ({ office, company, object }) => {
    keep(office, 'backup_consign_remark', company.code, 'latest', object);
    return { key: 1 };
  },
};

/**
 * Plain text rather than an object with a key. It answers a missing form, unreadable JSON and a
 * name that doesn't match.
 */
const INVALID = 'Invalid json format';

function parse(text: string | undefined): Row | undefined {
  try {
    // Empty text isn't valid JSON, so a missing field ends in the catch just like a malformed one.
    return JSON.parse(text ?? '') as Row;
  } catch {
    return undefined;
  }
}

/** Finds the user in all companies and returns their company and role. */
function login(office: Office, text: string | undefined): unknown {
  const given = parse(text);
  if (!given) return INVALID;
  for (const company of office.companies) {
    const found = company.tables.logins.rows.find((row) => row.login === given.username);
    if (!found) continue;
    // A wrong password ends the search, so the same user name in a later company isn't tried. The
    // reply is the same as for an unknown user.
    if (found.password !== given.password) break;
    // A login linked to a customer belongs to that customer; any other counts as a salesperson.
    const customer = company.tables.customers.get(found.cust_code);
    return {
      key: '1',
      api: company.code,
      salesperson_id: found.login_id,
      role_id: found.role_id,
      isSalesperson: customer ? '0' : '1',
      cust_code: customer?.cust_code ?? '',
      cust_name: customer?.cust_company_name ?? '',
    };
  }
  return { key: '0', message: 'Wrong user name or password' };
}

/** The request in an action's form, or `undefined` if it can't be parsed. */
export const readRequest = (fields: Record<string, string>) => parse(fields.data);

export function answerAction(office: Office, name: string, fields: Record<string, string>): unknown {
  if (name === 'login') return login(office, fields.loginInfo);
  const request = readRequest(fields);
  // The action named in the address must also be the one named inside the form.
  if (!request || request.request !== name) return INVALID;
  const company = companyOf(office, request.client);
  const action = entryOf(ACTIONS, name);
  if (!company || !action) return { key: 0, message: company ? 'Unknown action' : 'Unknown company' };
  // Handlers can read fields of the object without checking that it was sent.
  return action({ office, company, object: (request.object as Row | undefined) ?? {}, request });
}
