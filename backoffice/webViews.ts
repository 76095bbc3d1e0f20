/*
 * Renders the pages that the app opens by name, as HTML with visible cards and, on several detail
 * pages, the same record as embedded data for the app to read. answerView finds the function in
 * VIEWS and passes it the call, which holds the office, company, query and language. Lists and
 * details of sent documents read the office's received records, limited to the company and newest
 * first, while invoices and stock come from the company's tables. The card functions are shared by
 * a list and its detail page, so both show the same amount and standing.
 */
import { documentId } from './data/ledger';
import { entryOf, type Row, same } from './data/table';
import { deliveryJob, deliveryStatus } from './deliveries';
import { escapeHtml } from './printouts';
import {
  backToOrders,
  type Card,
  card,
  dataElement,
  detailsAddress,
  emptyList,
  notFound,
  type PageCall,
  row,
  type Standing,
  screenPage,
} from './screenPages';
import { amountOf, say, shownDate, type Word } from './words';

/** Pages that the app shows in a web view. */

const received = ({ office, company }: PageCall, kind: string) =>
  office.received.filter((entry) => entry.kind === kind && entry.client === company.code).reverse();

/**
 * The list is newest first, so if an id occurs more than once the latest record is used. Another
 * company's record with the same id isn't found.
 */
const sentRecord = (call: PageCall, kind: string) =>
  received(call, kind).find(({ id }) => id === call.query.id)?.object;

/**
 * Records come from the app and may lack their lines, which then count as an empty list.
 */
const linesIn = (value: unknown): Row[] => (value as Row[] | undefined) ?? [];

const itemCount = ({ language }: PageCall, lines: unknown) =>
  say(language, 'Items: @count', { count: linesIn(lines).length });

const productName = ({ product_name }: Row) => product_name;

/**
 * Shows the code itself when the customer isn't in the table.
 */
const customerName = ({ company }: PageCall, code: unknown) =>
  company.tables.customers.get(code)?.cust_company_name ?? code;

/**
 * Cancellation is tested first, so it outweighs a final status.
 */
const standing = ({ language, query }: PageCall, object: Row, isFinal: boolean): Standing => {
  if (Number(object.cancel_status)) return { tone: 'bad', text: say(language, 'Cancelled') };
  // True for an order that a customer placed, and for any record viewed by a customer, since only
  // then does the query have cust_code. The wording changes from "Transferred" to "Ordered".
  const isOwn = object.order_from === 'C' || query.cust_code;
  return isFinal
    ? { tone: 'good', text: say(language, isOwn ? 'Ordered' : 'Transferred') }
    : {
        tone: 'draft',
        text: say(language, isOwn ? 'Waiting for payment or approval' : 'Draft at the office'),
      };
};

/**
 * The default for lists without their own message; orderList replaces it for customers.
 */
const NONE: [Word, Word] = ['Nothing transferred yet', 'What you transfer appears here.'];

/** Cards of received records, newest first, with links to their details. */
function sentPage({ language }: PageCall, sent: Row[], cardOf: (object: Row) => Card, none = NONE): string {
  // No cards give an empty string, which is falsy and brings up the message instead.
  const cards = sent.map((object) => card(cardOf(object))).join('');
  const [text, why] = none;
  return screenPage(
    say(language, 'Transferred'),
    cards || emptyList(say(language, text), say(language, why)),
  );
}

/** A salesperson's records of one kind. */
const sentList =
  (kind: string, cardOf: (call: PageCall, object: Row) => Card) =>
  (call: PageCall): string => {
    // Runs at each request, not when VIEWS is built, so records that arrive later are included.
    const sent = received(call, kind).map(({ object }) => object);
    // The received records are those of the whole company, so other salespeople's must be taken
    // out here.
    const own = sent.filter(({ salesperson_id }) => same(salesperson_id, call.query.userId));
    return sentPage(call, own, (object) => cardOf(call, object));
  };

/**
 * An order with grand_total 100 and gst_amount 106 shows 106. With a gst_amount of 0 or none it
 * shows 100.
 */
const orderCard = (call: PageCall, order: Row): Card => ({
  number: order.order_id,
  title: order.cust_company_name,
  facts: [['date', shownDate(call.language, order.order_date)]],
  standing: standing(call, order, Number(order.order_status) > 0),
  // As shown on the phone. Customers' own orders have no tax amount.
  amount: amountOf(Number(order.gst_amount) || order.grand_total),
});

/**
 * Serves two readers. With cust_code it lists that customer's orders whoever the salesperson is,
 * otherwise the orders of the salesperson in userId. The document type must match in both cases.
 */
function orderList(call: PageCall): string {
  const { userId, doc, cust_code } = call.query;
  const orders = received(call, 'transfer_order').map(({ object }) => object);
  const own = orders.filter(
    (order) =>
      same(order.doc_type, doc) &&
      (cust_code ? same(order.cust_code, cust_code) : same(order.salesperson_id, userId)),
  );
  // The title has to follow the spread of orderCard to replace the customer's name. For
  // salespeople cust_code is empty and the spread adds nothing.
  const cardOf = (order: Row): Card => ({
    ...orderCard(call, order),
    // Customers know their name, but not their orders' numbers.
    ...(cust_code && { title: linesIn(order.OrderitemList).map(productName).join(', ') }),
    address: detailsAddress(call, 's_order_details.php', order.order_id),
  });
  return sentPage(call, own, cardOf, cust_code ? ['No orders yet', 'Your orders appear here.'] : NONE);
}

/** A part of a package or group, with the app's field names. */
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
  // Works by position: a part joins the latest entry that isn't a part, so lines must arrive with
  // the parts right after their package or group. The lines [package, part, part, single] become
  // two entries, the first with two children.
  const parents: (Row & { children: Row[] })[] = [];
  for (const line of lines) {
    const parent = parents.at(-1);
    // `isParent` is compared with the text '0', so a number 0 would not mark a part. A part at the
    // very start has nothing to join and becomes an entry of its own.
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

/**
 * Reads as "P1 · 2 PCS × price" below the product's name, with the line's total at the side.
 */
const productRow = (line: Row) =>
  row(
    line.product_name,
    [line.product_code, `${line.quantity} ${line.unit_uom} × ${amountOf(line.unit_price)}`].join(' · '),
    amountOf(line.sub_total),
  );

/**
 * Writes the order twice: as a card for people and as `orderData` for the app.
 */
function orderDetails(call: PageCall): string {
  const order = sentRecord(call, 'transfer_order');
  if (!order) return notFound(call);
  const lines = linesIn(order.OrderitemList);
  // The app's data adds the total with tax under another name and nests the parts, while the card
  // keeps the lines flat. The original fields stay in place beside them.
  const data = { ...order, grand_total_tax: order.gst_amount, orderItemArr: nestedLines(lines) };
  const shown = card({ ...orderCard(call, order), more: lines.map(productRow).join('') });
  // The data is wrapped in a list of one, unlike `paymentData`, which is the bare object. Whatever
  // reads these elements depends on that difference.
  return screenPage(
    String(order.order_id),
    `${backToOrders(call)}<div id="loading">${shown}<div id="orderId" hidden>${escapeHtml(order.order_id)}</div>${dataElement(
      'orderData',
      [data],
    )}</div>`,
  );
}

/**
 * A payment without a status counts as final. Only one that has a status of 0 or below is shown as
 * a draft.
 */
const paymentCard = (call: PageCall, payment: Row): Card => ({
  number: payment.payment_id,
  title: payment.cust_company_name || customerName(call, payment.cust_code),
  facts: [['date', shownDate(call.language, payment.payment_date)]],
  text: payment.payment_desc,
  standing: standing(call, payment, payment.status === undefined || Number(payment.status) > 0),
  amount: amountOf(payment.payment_amount),
});

/**
 * Lists the documents that the payment settles, each with the part of the payment set against it.
 */
function paymentDetails(call: PageCall): string {
  const payment = sentRecord(call, 'transfer_payment');
  if (!payment) return notFound(call);
  const documents = linesIn(payment.payment_doc).map((document) =>
    row(document.doc_code, shownDate(call.language, document.doc_date), amountOf(document.knockoff_amount)),
  );
  return screenPage(
    String(payment.payment_id),
    card({ ...paymentCard(call, payment), more: documents.join('') }) + dataElement('paymentData', payment),
  );
}

/** A separate file, because the app's web build blocks inline scripts. */
export const POST_TRANSFER = `const data = document.getElementById('transferData').textContent;
(window.ReactNativeWebView ?? window.parent).postMessage(data, '*');`;

/**
 * Passes true as the final state, so a transfer is either transferred or cancelled and never a
 * draft. The stock take list does the same.
 */
const transferCard = (call: PageCall, transfer: Row): Card => ({
  number: transfer.st_code,
  title: `${transfer.from_location} → ${transfer.to_location}`,
  facts: [
    ['date', shownDate(call.language, transfer.st_date)],
    ['goods', itemCount(call, transfer.details)],
  ],
  standing: standing(call, transfer, true),
});

/** The page posts the transfer to the app as soon as it is shown. */
function stockTransferDetails(call: PageCall): string {
  const transfer = sentRecord(call, 'transferStockTransfer');
  if (!transfer) return notFound(call);
  const lines = linesIn(transfer.details).map((line) =>
    row(line.product_name, line.product_code, `${line.quantity} ${line.unit_uom}`),
  );
  // The data element must stand before the script tag, because the script reads `transferData` the
  // moment it runs.
  return screenPage(
    String(transfer.st_code),
    `${card({ ...transferCard(call, transfer), more: lines.join('') })}${dataElement(
      'transferData',
      transfer,
    )}<script src="/post-transfer.js"></script>`,
  );
}

function invoiceDetails(call: PageCall): string {
  const { company, query, language } = call;
  // Ledger keys combine type and code, so the plain invoice code from the query has to go through
  // documentId first.
  const invoice = company.tables.ledger.get(documentId('Invoice', query.invoiceCode));
  const customer = company.tables.customers.get(query.custCode);
  // Both rows are needed, as the page mixes the customer's fields with the invoice's. If either is
  // unknown, the reader gets the page for missing records.
  if (!invoice || !customer) return notFound(call);
  // `invoice` is a list with one entry that holds the customer's fields together with the
  // invoice's. The invoice fields come last and win if names coincide.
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
  const lines = invoice.lines.map((line) =>
    row(line.item_name, `${line.item_code} · ${line.quantity} ${line.uom}`, amountOf(line.total_price)),
  );
  const shown = card({
    number: invoice.code,
    title: customer.cust_company_name,
    facts: [['date', shownDate(language, invoice.date)]],
    amount: amountOf(invoice.amount),
    more: lines.join(''),
  });
  return screenPage(invoice.code, shown + dataElement('invoiceData', data));
}

function noStock({ company, language }: PageCall): string {
  // Negative quantities count as out of stock too. A product whose quantity is undefined isn't
  // listed, because comparing NaN gives false.
  const empty = company.tables.products.rows.filter(
    (product) => Number(product.product_available_quantity) <= 0,
  );
  // The limit keeps the page light for a company with tens of thousands of products. Further
  // products are left out without a note.
  const cards = empty.slice(0, 200).map((product) =>
    card({
      number: product.product_code,
      title: product.product_name,
      standing: { tone: 'bad', text: say(language, 'Out of stock') },
    }),
  );
  const none = emptyList(
    say(language, 'Everything is in stock'),
    say(language, 'Products that run out appear here.'),
  );
  return screenPage(say(language, 'Out of stock'), cards.join('') || none);
}

/**
 * The keys are the page names that answerView looks up, so they must match what the app requests.
 * Links made with detailsAddress carry the same names with ".php" added.
 */
const VIEWS: Record<string, (call: PageCall) => string> = {
  s_order_view: orderList,
  s_order_details: orderDetails,
  stock_view: sentList('transferStockTake', (call, count) => ({
    title: count.cust_company_name || customerName(call, count.cust_code),
    facts: [
      ['date', shownDate(call.language, count.updated_at)],
      ['goods', itemCount(call, count.st_items)],
    ],
    standing: standing(call, count, true),
  })),
  stock_transfer_view: sentList('transferStockTransfer', (call, transfer) => ({
    ...transferCard(call, transfer),
    address: detailsAddress(call, 'stock_transfer_details.php', transfer.st_code),
  })),
  stock_transfer_details: stockTransferDetails,
  newCheckInPage: sentList('transfer_check_in', (call, visit) => ({
    number: visit.check_in_id,
    title: visit.cust_name,
    facts: [
      ['date', shownDate(call.language, visit.check_in_date)],
      ['person', visit.person_meet],
    ],
    text: visit.remark1,
    standing: standing(call, visit, Number(visit.status) === 2),
  })),
  newPaymentPage: sentList('transfer_payment', (call, payment) => ({
    ...paymentCard(call, payment),
    address: detailsAddress(call, 'newviewPaymentPage.php', payment.payment_id),
  })),
  newviewPaymentPage: paymentDetails,
  invoice_details: invoiceDetails,
  noStockPageTEST: noStock,
  delivery_status: deliveryStatus,
  getJobDetailsView: deliveryJob,
};

/**
 * Gives undefined for a name without a view, so the caller can tell that apart from a page.
 */
export const answerView = (name: string, call: PageCall): string | undefined => entryOf(VIEWS, name)?.(call);
