import type { Company } from './data/company';
import { documentId } from './data/ledger';
import { entryOf, type Row, same } from './data/table';
import type { Office } from './office';
import { escapeHtml, htmlPage, htmlTable, link, money } from './printouts';
import { minuteOf } from './visits';

/** The pages that the app shows in a web view. */

interface Call {
  office: Office;
  company: Company;
  query: Record<string, string>;
}

/** Data for the app in an element of the page; read back as HTML, it is still the same JSON. */
const dataElement = (id: string, data: unknown) => {
  const json = JSON.stringify(data).replace(/[<>&]/g, (sign) => `\\u00${sign.charCodeAt(0).toString(16)}`);
  return `<div id="${id}" hidden>${json}</div>`;
};

export const heading = (text: unknown) => `<h1>${escapeHtml(text)}</h1>`;

const received = ({ office, company }: Call, kind: string) =>
  office.received.filter((entry) => entry.kind === kind && entry.client === company.code).reverse();

const address = (page: string, fields: Record<string, unknown>) =>
  `${page}?${new URLSearchParams(Object.entries(fields).map(([name, value]) => [name, String(value)]))}`;

/** What a salesperson has sent of one kind, newest first. */
const sentList =
  (title: string, kind: string, details: string, columns: Record<string, (object: Row) => unknown>) =>
  (call: Call): string => {
    const own = received(call, kind).filter(({ object }) => same(object.salesperson_id, call.query.userId));
    const rows = own.map(({ id, object }) => [
      details ? link(address(details, { id, client: call.company.code }), id) : id,
      ...Object.values(columns).map((valueIn) => valueIn(object)),
    ]);
    const table = rows.length
      ? htmlTable(['Number', ...Object.keys(columns)], rows)
      : '<p>Nothing transferred yet.</p>';
    return htmlPage(title, heading(title) + table);
  };

function orderList(call: Call): string {
  const { userId, doc, cust_code } = call.query;
  const own = received(call, 'transfer_order').filter(
    ({ object }) =>
      same(object.doc_type, doc) &&
      (cust_code ? same(object.cust_code, cust_code) : same(object.salesperson_id, userId)),
  );
  const rows = own.map(({ id, object }) => [
    link(address('s_order_details.php', { id, client: call.company.code }), id),
    object.cust_company_name,
    String(object.order_date).slice(0, 10),
    // As the phone shows it; orders of customers know no tax.
    money(Number(object.gst_amount) || object.grand_total),
    Number(object.cancel_status) ? 'Cancelled' : Number(object.order_status) ? 'Final' : 'Draft',
  ]);
  const table = rows.length
    ? htmlTable(['Number', 'Customer', 'Date', 'Total', 'Status'], rows)
    : '<p>Nothing transferred yet.</p>';
  return htmlPage('Transferred', heading('Transferred') + table);
}

/** A part of a package or group in the app's own words. */
const memberOf = (line: Row): Row => ({
  child_code: line.product_code,
  child_name: line.product_name,
  child_remark: line.salesperson_remark,
  child_qty: line.quantity,
  child_uom: line.unit_uom,
  child_unit_price: line.unit_price,
  child_total: line.sub_total,
  child_parent: line.parent_code,
});

/** The lines of an order, each with the parts of its package or group. */
function nestedLines(lines: Row[]): Row[] {
  const parents: (Row & { children: Row[] })[] = [];
  for (const line of lines) {
    const parent = parents.at(-1);
    if (parent && line.isParent === '0' && line.parent_code) parent.children.push(memberOf(line));
    else
      parents.push({
        ...line,
        isPackage: line.parent_code === 'PACKAGE',
        parent: line.parent_code,
        children: [],
      });
  }
  return parents;
}

function orderDetails(call: Call): string {
  const order = received(call, 'transfer_order').find(({ id }) => id === call.query.id)?.object;
  if (!order) return htmlPage('Not found', heading('No such document'));
  const lines = (order.OrderitemList as Row[] | undefined) ?? [];
  const data = { ...order, grand_total_tax: order.gst_amount, orderItemArr: nestedLines(lines) };
  const rows = lines.map((line) => [
    line.product_code,
    line.product_name,
    `${line.quantity} ${line.unit_uom}`,
    money(line.unit_price),
    money(line.sub_total),
  ]);
  return htmlPage(
    String(order.order_id),
    `<div id="loading">${heading(order.order_id)}<p>${escapeHtml(order.cust_company_name)}</p>${htmlTable(
      ['Code', 'Product', 'Qty', 'Price', 'Total'],
      rows,
    )}<div id="orderId" hidden>${escapeHtml(order.order_id)}</div>${dataElement('orderData', [data])}</div>`,
  );
}

function paymentDetails(call: Call): string {
  const payment = received(call, 'transfer_payment').find(({ id }) => id === call.query.id)?.object;
  if (!payment) return htmlPage('Not found', heading('No such payment'));
  const text = `RM ${Number(payment.payment_amount).toFixed(2)} from ${payment.cust_code}`;
  return htmlPage(
    String(payment.payment_id),
    `${heading(payment.payment_id)}<p>${escapeHtml(text)}</p>${dataElement('paymentData', payment)}`,
  );
}

/** A file of its own: the app's browser build runs no scripts that stand in pages. */
export const POST_TRANSFER = `const data = document.getElementById('transferData').textContent;
(window.ReactNativeWebView ?? window.parent).postMessage(data, '*');`;

/** A transfer tells the app about itself as soon as it is shown. */
function stockTransferDetails(call: Call): string {
  const transfer = received(call, 'transferStockTransfer').find(({ id }) => id === call.query.id)?.object;
  const lines = ((transfer?.details as Row[] | undefined) ?? []).map((line) => [
    line.product_code,
    line.product_name,
    `${line.quantity} ${line.unit_uom}`,
  ]);
  const table = htmlTable(['Code', 'Product', 'Qty'], lines);
  return htmlPage(
    'Stock transfer',
    `${heading(call.query.id)}${table}${dataElement('transferData', transfer ?? {})}<script src="/post-transfer.js"></script>`,
  );
}

function invoiceDetails({ company, query }: Call): string {
  const invoice = company.tables.ledger.get(documentId('Invoice', query.invoiceCode));
  const customer = company.tables.customers.get(query.custCode);
  if (!invoice || !customer) return htmlPage('Not found', heading('No such invoice'));
  const data = {
    invoice: [
      {
        ...customer,
        invoice_code: invoice.code,
        invoice_formatted_date: invoice.date,
        invoice_amount: invoice.amount,
      },
    ],
    details: invoice.lines,
  };
  const rows = invoice.lines.map((line) => [
    line.item_code,
    line.item_name,
    line.quantity,
    money(line.total_price),
  ]);
  const table = htmlTable(['Code', 'Product', 'Qty', 'Total'], rows);
  return htmlPage(invoice.code, heading(invoice.code) + table + dataElement('invoiceData', data));
}

function noStock({ company }: Call): string {
  const empty = company.tables.products.rows.filter((row) => Number(row.product_available_quantity) <= 0);
  const rows = empty.slice(0, 200).map((row) => [row.product_code, row.product_name, row.uom_name]);
  return htmlPage('Out of stock', heading('Out of stock') + htmlTable(['Code', 'Product', 'Unit'], rows));
}

const deliveries = ({ company }: Call) =>
  company.tables.customers.rows.slice(0, 5).map((customer, place) => ({
    job_id: `DJ-${501 + place}`,
    job_status: ['Delivered', 'On the way', 'Packed'][place % 3],
    job_status_color: ['#3CB371', '#F57F17', '#147efb'][place % 3],
    so_no: `SO-SA-7-${30 + place}`,
    customer_name: customer.cust_company_name,
    rider_name: 'Muthu',
    delivery_location: customer.billing_city,
    delivery_cost: '12.00',
    delivery_distance: `${4 + place * 3} km`,
    delivery_duration: `${10 + place * 6} min`,
    start_delivery_date: '',
    end_delivery_date: '',
    delivery_date: '',
    created_datetime: '',
    start_point: company.details.city,
    end_point: customer.billing_city,
    image:
      place % 3
        ? []
        : ['DOOR', 'GOODS'].map((photo) => `http://office.invalid/images/carton-${photo}${place}.png`),
  }));

function deliveryStatus(call: Call): string {
  const rows = deliveries(call).map((job) => [
    link(address('getJobDetailsView.php', { id: job.job_id, client: call.company.code }), job.job_id),
    job.customer_name,
    job.job_status,
  ]);
  return htmlPage('Deliveries', heading('Deliveries') + htmlTable(['Job', 'Customer', 'Status'], rows));
}

function deliveryJob(call: Call): string {
  const job = deliveries(call).find(({ job_id }) => job_id === call.query.id);
  const { image: _, ...told } = job ?? {};
  const facts = Object.entries(told).map(([name, value]) => [name.replaceAll('_', ' '), value]);
  return htmlPage(
    'Delivery',
    `<div id="loading">${heading(job?.job_id)}${htmlTable(['', ''], facts)}</div>${dataElement('job_data', job)}`,
  );
}

const VIEWS: Record<string, (call: Call) => string> = {
  s_order_view: orderList,
  s_order_details: orderDetails,
  stock_view: sentList('Stock takes', 'transferStockTake', '', { Customer: ({ cust_code }) => cust_code }),
  stock_transfer_view: sentList('Stock transfers', 'transferStockTransfer', 'stock_transfer_details.php', {
    Date: ({ st_date }) => st_date,
  }),
  stock_transfer_details: stockTransferDetails,
  newCheckInPage: sentList('Visits', 'transfer_check_in', '', {
    Customer: ({ cust_name }) => cust_name,
    From: ({ check_in_date }) => minuteOf(check_in_date),
  }),
  newPaymentPage: sentList('Payments', 'transfer_payment', 'newviewPaymentPage.php', {
    Customer: ({ cust_code }) => cust_code,
    Amount: ({ payment_amount }) => money(payment_amount),
  }),
  newviewPaymentPage: paymentDetails,
  invoice_details: invoiceDetails,
  noStockPageTEST: noStock,
  delivery_status: deliveryStatus,
  getJobDetailsView: deliveryJob,
};

export const answerView = (name: string, call: Call): string | undefined => entryOf(VIEWS, name)?.(call);
