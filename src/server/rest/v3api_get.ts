/*
 * Asks the server for data that goes straight to the caller. The calls combine their own fields
 * with the active salesperson or customer where needed and pass a shape that the reply is read
 * with. `read` returns the data alone, while `readReport` returns it together with the server's
 * message. The purchase requests, the outstanding invoices and the custom report handle the answer
 * themselves, because they treat a failed call and a refusal differently.
 */
import { axios_conf as rest } from '@/foundation/constants/endpoints';
import { getFormattedDate } from '@/foundation/helper/dateTexts';
import { device } from '@/platform/device';
import { readPreference } from '@/storage/access/userPreferences';
import { activeCustomerCode, activeSalesperson } from '@/storage/files/companyList';
import { listOf, type Shape, shapeOf, text } from '../shape';
import type { CallTitle } from './callTitles';
import {
  onError,
  onResponse,
  type RestFields,
  type Unwrapped,
  unwrapped,
  v3api_http,
  wrapped,
} from './client';
import {
  checkinActivity,
  customerInsight,
  earlierSale,
  type OutstandingInvoice,
  outstandingInvoice,
  type PurchaseRequest,
  purchaseRequest,
  stockItemInfo,
  termInvoice,
} from './replies';

/** REST calls whose replies aren't stored. They return false if they fail. */

const read = <Data>(path: string, fields: RestFields, data: Shape<Data>, title?: CallTitle) =>
  unwrapped(v3api_http.get(path, fields, data), title);

/**
 * Adds the active salesperson, which a field of the same name would override. The message beside
 * the data may be an object, such as the summary of the customer insight.
 */
const readReport = <Data>(path: string, fields: RestFields, data: Shape<Data>) =>
  wrapped(v3api_http.get<Data, unknown>(path, { salesperson_id: activeSalesperson(), ...fields }, data));

interface PurchaseRequestFilter {
  /** `type` is "doc_date" or "delivery_date". */
  readonly date: { readonly from: string; readonly to: string; readonly type: string };
  /**
   * An empty text also finds requests whose location is "0".
   */
  readonly location: string;
}

/**
 * Creates the call for one status, so that the two lists differ only in the number they ask for
 * and the word in their error title. One call asks for at most 150 requests.
 */
const purchaseRequests =
  (doc_status: number, status: 'Pending' | 'Confirmed') =>
  async (
    { date, location }: PurchaseRequestFilter,
    salesperson_id: string | number,
    offset: number,
  ): Promise<Unwrapped<readonly PurchaseRequest[]>> => {
    const fields = {
      date_from: date.from,
      date_to: date.to,
      date_type: date.type,
      doc_status,
      salesperson_id,
      cancel_status: 0,
      limit: 150,
      offset,
      location,
    };
    const answer = await v3api_http.get(rest.req_mbl_purchase_req, fields, listOf(purchaseRequest));
    if (!answer.ok) return onError('Purchase req.', answer.error);
    // A refusal is `false` and so leads to the error with the server's message. An empty list is
    // truthy and is returned as it is.
    return onResponse(answer.reply) || onError(`${status} Purchase req.`, answer.reply.message ?? '');
  };

export const v3api_getPendingPurchaseReq = purchaseRequests(1, 'Pending');
export const v3api_getConfirmedPurchaseReq = purchaseRequests(2, 'Confirmed');

const bill = shapeOf({ bill_state: text });

/**
 * `Object.values` brings both forms to a list: `{"7": bill}` becomes `[bill]`, and a list stays as
 * it is. A missing `bill` gives an empty list.
 */
const paymentBills = shapeOf({
  // A list, or an object with the bills by id
  bill: (part) => listOf(bill)(Object.values(Object(part ?? []))),
});

/**
 * Has no title, so a failure shows no message and the caller learns of it only from `false`.
 */
export const v3api_getPaymentBillInfo = (payment_id: string) =>
  read(rest.req_web_payment, { payment_id }, paymentBills);

/** For one customer or all. */
export const v3api_getPriceHistory = (product_code: string, cust_code?: string, offset = 0) =>
  read(
    rest.req_mbl_price_history,
    { salesperson_id: activeSalesperson(), product_code, cust_code, offset },
    listOf(earlierSale),
  );

export const v3api_getPriceHistoryByCustomer = (cust_code: string, offset = 0) =>
  read(
    rest.req_mbl_price_history_customer,
    { salesperson_id: activeSalesperson(), cust_code, offset },
    listOf(earlierSale),
  );

export const v3api_getOutstandingInvoiceHistory = async (
  cust_code: string,
  product_code: string,
): Promise<Unwrapped<readonly OutstandingInvoice[]>> => {
  const title = 'Outstanding Invoices for item and debtor';
  const answer = await v3api_http.get(
    rest.req_mbl_price_history_outstanding,
    { cust_code, product_code },
    listOf(outstandingInvoice),
  );
  // `onError` returns `false`, so a failed call is reported and then gives an empty list. A
  // refusal still gives `false`, without this title.
  return answer.ok ? onResponse(answer.reply) : onError(title, answer.error) || [];
};

export const v3api_getCustomerInsight = (date_option: string) =>
  readReport(rest.req_mbl_customer_insight, { date_option }, customerInsight);

/** Returns HTML in Base64. */
export const v3api_getCustomerAgeingReport = () => {
  // Read once, so that both ends are the same day even around midnight.
  const today = getFormattedDate();
  return readReport(rest.req_mbl_customer_ageing, { date_from: today, date_to: today }, text);
};

/**
 * The totals aren't in the list but in the message beside it.
 */
export const v3api_getCustomerInvoiceByTerm = (term_option: string, date_from: string, date_to: string) =>
  readReport(rest.req_mbl_customer_invoice_term, { term_option, date_from, date_to }, listOf(termInvoice));

/** Returns HTML in Base64; "" or "0" if there are no invoices. */
export const v3api_getInvoiceListPDF = (
  date_from: string,
  date_to: string,
  term_option: string,
  keyword: string,
) =>
  readReport(
    rest.req_mbl_customer_invoice_listing,
    { term_option, date_from, date_to, keyword },
    shapeOf({ base64: text }),
  );

export const v3api_getCheckinActivity = (id: string | number = 0) =>
  read(rest.req_checkin_activity, { id }, checkinActivity, 'Checkin Info');

/**
 * Sends the active customer as well, so the reply belongs to the login at the time of the call.
 */
export const v3api_getStockItemInfo = (product_code: string) =>
  read(
    rest.req_mbl_stock_info,
    { salesperson_id: activeSalesperson(), product_code, cust_code: activeCustomerCode() },
    stockItemInfo,
    'Stock Info',
  );

export const v3api_getCustomerOverdue = (cust_code: string) =>
  read(rest.req_mbl_customer_overdue, { cust_code }, shapeOf({ message: text }), 'Customer Overdue Error');

/**
 * The form of a reply that isn't plain text. The caller gets either a string or this object and
 * must check which.
 */
const page = shapeOf({ data: text });

/**
 * A custom report of the company: receipt text in Base64, or page data. `onNoReply` distinguishes a failure from
 * a refusal, which means that there is no data.
 */
export const v3api_getUDFBluetoothPrint = async (
  path: string,
  date_from: string,
  date_to: string,
  onNoReply: () => void = () => {},
) => {
  // Decides the spacing only if the user saved none: 42 on Android, otherwise 32.
  const isAndroid = device.os === 'android';
  const answer = await v3api_http.get(
    path,
    {
      date_from,
      date_to,
      salesperson_id: activeSalesperson(),
      spacing: readPreference('paperLetters') ?? (isAndroid ? 42 : 32),
      is_android: isAndroid,
    },
    (data) => (typeof data === 'string' ? data : page(data)),
  );
  // A refusal also ends here: it gives `false` without calling `onNoReply`, so the caller can take
  // it as "no data".
  if (answer.ok) return onResponse(answer.reply);
  onNoReply();
  return onError('UDF Bluetooth Print', answer.error);
};
