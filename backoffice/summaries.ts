/*
 * Builds sales and payment reports from two sources: records the app has sent, read with
 * receivedObjects, and the company's own tables. The sales reports both go through sold, which
 * brings sent orders and ledger invoices into one shape, so a change there affects both. They then
 * group by document type and differ in whether they keep documents or flatten them to lines. Dates
 * are compared as text throughout, which works because they are cut to or stored in year-month-day
 * order.
 */
import type { Company } from './data/company';
import { sum } from './data/sources';
import { groupBy, type Row, same } from './data/table';
import { type Office, receivedObjects } from './office';

/** A salesperson's sales and collections between two dates. */

interface Sold {
  /**
   * The doc_type of a sent order, or the fixed word "invoice" for a ledger document. Both sales
   * reports group by it.
   */
  type: string;
  id: string;
  date: string;
  customer: unknown;
  amount: number;
  /**
   * Equals `amount` when no separate tax total is known, so the difference of the two is the tax.
   */
  withTax: number;
  lines: Row[];
}

/**
 * Sent orders come before ledger invoices in the result, and groupBy receives them in that order.
 */
function sold(office: Office, company: Company, query: Record<string, string>): Sold[] {
  const { salesperson_id, date_from = '', date_to = '' } = query;
  // Both ends are included. A missing start admits early dates, but a missing end becomes '' and
  // shuts out every dated document.
  const inRange = (date: string) => date >= date_from && date <= date_to;
  // A missing cancel_status counts as not cancelled, because Number(undefined) is NaN and
  // therefore falsy. The same test drops cancelled lines from an order that is kept.
  const sent = receivedObjects(office, company.code, 'transfer_order')
    .filter((order) => same(order.salesperson_id, salesperson_id) && !Number(order.cancel_status))
    .map((order) => ({
      type: String(order.doc_type),
      id: String(order.order_id),
      date: String(order.order_date).slice(0, 10),
      customer: order.cust_company_name,
      amount: Number(order.grand_total) || 0,
      // Customers' own orders and bundles have no tax amount.
      withTax: Number(order.gst_amount) || Number(order.grand_total) || 0,
      lines: ((order.OrderitemList as Row[] | undefined) ?? []).filter((line) => !Number(line.cancel_status)),
    }));
  // Ledger lines are renamed to the field names of order lines, so the reports can read both kinds
  // alike.
  const booked = company.tables.ledger.rows
    .filter((document) => document.type === 'Invoice' && same(document.salesperson_id, salesperson_id))
    .map((document) => ({
      type: 'invoice',
      id: document.code,
      date: document.date,
      customer: company.tables.customers.get(document.cust_code)?.cust_company_name,
      amount: document.amount,
      withTax: document.amount,
      lines: document.lines.map((line) => ({
        product_code: line.item_code,
        product_name: line.item_name,
        quantity: line.quantity,
        unit_price: line.item_price,
        discount_amount: line.discount,
        sub_total: line.total_price,
      })),
    }));
  return [...sent, ...booked].filter(({ date }) => inRange(date));
}

/**
 * With a grand_total of 100 and a gst_amount of 106, doc_tax is "6.00". Without a gst_amount,
 * withTax falls back to 100 and doc_tax is "0.00".
 */
export const salesByDocument = (office: Office, company: Company, query: Record<string, string>) =>
  [...groupBy(sold(office, company, query), 'type')].map(([type, documents]) => ({
    doc_type: type,
    num_of_doc: documents.length,
    sum_of_doc: sum(documents, ({ amount }) => amount),
    sum_of_doc_gst: sum(documents, ({ withTax }) => withTax),
    doc_details: documents.map((document) => ({
      cust_name: document.customer,
      doc_id: document.id,
      doc_date: document.date,
      doc_amount: document.amount.toFixed(2),
      doc_amount_sst: document.withTax.toFixed(2),
      doc_tax: (document.withTax - document.amount).toFixed(2),
      doc_items: document.lines.map(({ product_code, product_name, sub_total }) => ({
        product_code,
        product_name,
        product_price: Number(sub_total).toFixed(2),
      })),
    })),
  }));

/**
 * Lines aren't merged by product: an item sold in two documents appears twice under its type.
 */
export const salesByItem = (office: Office, company: Company, query: Record<string, string>) =>
  Object.fromEntries(
    [...groupBy(sold(office, company, query), 'type')].map(([type, documents]) => [
      type,
      documents
        .flatMap(({ lines }) => lines)
        .map(({ product_code, product_name, quantity, unit_price, discount_amount, sub_total }) => ({
          product_code,
          product_name,
          quantity,
          unit_price,
          discount: discount_amount,
          sub_total,
          format_sub_total: Number(sub_total).toFixed(2),
        })),
    ]),
  );

/** The stock of the selected warehouses ("HQ,VAN1"), or of all if none is selected. */
export function stockBalance(company: Company, warehouses = '') {
  // Splitting '' gives one empty name. Without the filter, an empty selection would look like a
  // choice that matches no warehouse.
  const chosen = warehouses.split(',').filter(Boolean);
  return company.tables.products.rows.map((product) => ({
    product_name: product.product_name,
    product_code: product.product_code,
    balance: sum(
      (product.warehouse_stock as Row[]).filter(
        ({ wh_code }) => chosen.length === 0 || chosen.includes(String(wh_code)),
      ),
      (row) => Number(row.ready_st_qty),
    ),
    unit_uom: product.uom_name,
  }));
}

/**
 * Follows the rules of sold: cancelled payments are left out, both end dates count, and a missing
 * end date leaves nothing dated.
 */
export const payments = (office: Office, company: Company, query: Record<string, string>) =>
  receivedObjects(office, company.code, 'transfer_payment').filter(
    (payment) =>
      same(payment.salesperson_id, query.salesperson_id) &&
      !Number(payment.cancel_status) &&
      String(payment.payment_date).slice(0, 10) >= (query.date_from ?? '') &&
      String(payment.payment_date).slice(0, 10) <= (query.date_to ?? ''),
  );
