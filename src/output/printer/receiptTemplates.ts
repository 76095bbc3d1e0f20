import { inCompanyCurrency } from '../pdf/companyCurrency';
import { plain } from './markup';

/**
 * The built-in template of document receipts, used if the back office has none. "@dash" is a horizontal rule.
 */

const lines = (...all: string[]): string => all.map((line) => `${line}\n`).join('');

const DASH = '[L]@dash';

export const FOOTER = lines('', '<img>@footer</img>');
/**
 * The eight empty rows leave space to sign above the rule.
 */
export const SIGNATURE = lines('[L][C]Customer Signature[R]', ...Array(8).fill('[L]'), DASH);

/** Lines without any value are omitted. */
export const COMPANY = [
  "[C]<b><font size='normal'>@client</font></b>",
  '[C]<b>(@sub_name)</b>',
  '[C]@address',
  '[C]@zipcode  @state',
  '[C]@phone @fax @email @website',
].map((line) => lines(line));

export const DOCUMENT = (company: string, footer: string, signature: string): string =>
  lines('[C]<img>@company_logo</img>') +
  company +
  lines(
    '[L]',
    "[C]<b><font size='big'>@doc_type</font></b>",
    '@row_reprint@main_customer@main_billing_address_1@main_billing_address_2@main_shipping_address_1@main_shipping_address_2@row_branch[L]',
    '@row_udf_top[L]No. @order_id[R]Date: @order_date',
    DASH,
    inCompanyCurrency('[L]Description[R]Qty  [R]Price[R]Amt(RM)', plain),
    DASH,
    `@row_item${DASH}`,
    '@row_net_rounded_total@row_rounding@row_sales_tax@row_grand_quantity@row_amount_due@row_termcode@row_payment_dtl@row_knockoff[L]PRINTED AT:[R]@current_timestamp',
    '[L]PRINTED BY:[R]@username',
    '@row_user_contact@row_udf_bottom@row_driver_assistant@row_order_note[L]',
    '[L]',
  ) +
  footer +
  signature;

export const ITEM = lines(
  '[L]@index. @product_code | @product_name@row_item_exchange@row_item_return@row_salesperson_remark',
  '[L]Disc:@discount_1.@discount_2.@discount_3[R]@quantity@foc_item @unit_uom[R]@unit_price[R]@sub_total',
  '',
);

/** Labels below an item's name. */
export const EXCHANGED = '\n[L]   [EXCHANGE]';
/**
 * Starts with a line break and has none at its end, because it is inserted within the first row of
 * ITEM, whose own break follows. A returned item so reads "1. TEA | Tea" with the label on the row
 * below.
 */
export const RETURNED = '\n[L]   [RETURN]';
/**
 * The remark and the barcode share one row with nothing between them.
 */
export const REMARK = '\n[L]   @salesperson_remark@QR_code';

export const REPRINT = lines('', '[C]### Reprint @print_count ###', '');

export const CUSTOMER = lines("[L]@cust_code | <b><font size='normal'>@cust_company_name</font></b>");
/**
 * Split in two so that each half can be filled and left out separately. `addresses` takes exactly
 * two entries, so a third would not be printed.
 */
export const BILLING = [
  lines('[L]@billing_addrress_one @billing_address_two @billing_address_three '),
  lines('[L]@billing_address_four @billing_zipcode @billing_city @billing_state @billing_country '),
] as const;
export const SHIPPING = [
  lines('[L]@shipping_address_one @shipping_address_two @shipping_address_three '),
  lines('[L]@shipping_address_four @shipping_zipcode @shipping_city @shipping_state @shipping_country '),
] as const;
export const BRANCH_NAME = lines('[L]@branch_name');
/**
 * The name is passed in as a finished template row, or as "" to leave it out, and is filled
 * together with the address.
 */
export const BRANCH = (name: string): string =>
  lines('', '', '[L]SHIPPING ADDRESS:') +
  name +
  lines('[L]@shipping_address1 @shipping_address2 @shipping_address3 @shipping_address4 ');

export const UDF = lines('[L]@name: @value');
export const UDF_TOP_TWO_LINES = lines('[L]@name', '[L]@value');
export const UDF_TWO_LINES = lines('[L]@name:', '[L]@value');

export const NET_TOTAL = lines('[L]NET TOTAL[R]@amount');
export const ROUNDING = lines('[L]ROUNDING ADJ.[R]@amount');
export const SALES_TAX = lines('[L]SALES TAX @sales_tax[R]@amount');
export const QUANTITY = lines('[L]SUB QTY[R]@amount');
export const AMOUNT_DUE = lines('[L]<b>AMOUNT DUE</b>[R]<b>@amount</b>');
export const TERM = lines("[L]<font size='normal'>TERM:</font>[R]<font size='normal'>@termcode</font>");

export const PAYMENT = lines(
  DASH,
  '[C]Payment Details',
  DASH,
  '[L]Receipt No:[R]@payment_id',
  '[L]Payment Type:[R]@payment_method',
  '[L]Total Amt:[R]@grand_total',
  '[L]Unapplied Amt:[R]@unapplied_amount',
  '[L]Invoice No:[R]@with_doc_id',
  '[L]Payment Amt:[R]@payment_amount',
  DASH,
);

export const KNOCK_OFF = lines(
  DASH,
  '[C]KO Invoice Details',
  DASH,
  '[L]IV No.[C]Date[R]Delivered',
  '[L]Item[C][R]',
  DASH,
  '@rows',
  DASH,
  '[L]TOTAL DELIVERED[C][R]@sum_quantity',
  DASH,
);
export const KNOCKED_OFF = '[L]@invoice_code[C]@invoice_date[R]@quantity@unit_uom\n[L]@product_name';

export const CONTACT = lines('[L]CONTACT:[R]@contact_no');
export const DRIVER = lines('[L]DRIVER: @driver[R]ASSIST.: @assistant');
export const NOTE = lines('[L]NOTE: @order_delivery_note');
