/*
 * Builds the markup of a payment receipt as one string, from the logo and title down to the remark
 * and the closing dashes. Each part pairs a record with template lines through `written`, and the
 * order of concatenation is the order on paper. Invoices and credit notes are written row by row,
 * each with its own item as the record. Flags decide on the logo, the customer code and the
 * addresses.
 */
import { flags, isOn } from '@/foundation/state/flags';
import type { PrinterMarkup } from './markup';
import { companyLines, written } from './reportLines';
import type { PaymentPrintDataObj } from './reportRecords';

/**
 * Billing counts as present if its first or second line is filled, shipping only by its first,
 * where "N/A" means none too. The flags work in opposite ways: billing is printed unless hidden,
 * shipping only when switched on. Both may appear, billing first.
 */
const paymentAddresses = (data: PaymentPrintDataObj): string => {
  const hasBilling = Boolean(data.cust_address_1 || data.cust_address_2);
  const hasShipping = Boolean(data.shipping_address_1) && data.shipping_address_1 !== 'N/A';
  const billing = written(
    data,
    '[L]@cust_address_1 @cust_address_2 @cust_address_3 @cust_address_4',
    '[L]@cust_billing_zipcode @cust_billing_city @cust_billing_state @cust_billing_country',
  );
  const shipping = written(
    data,
    '[L]@shipping_address_1 @shipping_address_2 @shipping_address_3 @shipping_address_4',
    '[L]@shipping_zipcode @shipping_city @shipping_state @shipping_country',
  );
  return (
    (hasBilling && !isOn(flags.app_bt_hide_billing) ? billing : '') +
    (hasShipping && isOn(flags.app_bt_shipping_address) ? shipping : '')
  );
};

/**
 * Missing `cn_items` count as no credit notes, which also drops their heading, whereas the invoice
 * heading stays even when `items` is empty. An empty title falls back to "Temporary Receipt".
 */
export const paymentReceipt = (data: PaymentPrintDataObj): PrinterMarkup => {
  const customer = isOn(flags.app_cust_name_only) ? '@cust_name' : '@cust_code | @cust_name';
  const credits = data.cn_items ?? [];
  return (
    written(
      { title: data.title || 'Temporary Receipt' },
      `[C]<img>${isOn(flags.app_bt_logo) ? '@company_logo' : ''}</img>`,
      '[C]<b>=====@title=====</b>',
    ) +
    companyLines(data) +
    written(
      data,
      '',
      '[L]Payment No: @doc_id',
      '[L]Document Date: @date',
      '[L]@dash',
      `[L]<b>${customer}</b>`,
    ) +
    paymentAddresses(data) +
    written(
      data,
      '@dash',
      '[L]Method:[R]@method',
      '[L]Bank:[R]@bank',
      '[L]Cheque No:[R]@cheque_no',
      '[L]Cheque Date:[R]@cheque_date',
      '[L]Amount:[R]@total',
      '[L]@dash',
      '[L]Invoices:[R]-',
    ) +
    data.items.map((item) => written(item, '[L]@invoice_code[C]@invoice_date[R]@knockoff_amount')).join('') +
    (credits.length > 0 ? written({}, '@dash', '[L]Credit Notes:[R]-') : '') +
    credits.map((item) => written(item, '[L]@cn_code[C]@cn_date[R]@cn_amount')).join('') +
    written(
      data,
      '[L]@dash',
      '[L]Printed At:[R]@current_date',
      '[L]Printed By:[R]@salesperson',
      '[L]Remark:[R]@remark',
      ...['', '', '', ''],
      '[L]@dash',
    )
  );
};
