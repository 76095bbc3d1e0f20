import type { Amount } from '@/foundation/helper/numbers';

/**
 * The records that screens pass to the printer, apart from documents. Amounts and dates are already
 * formatted.
 */

type Text = string | number | null | undefined;

/** The company, and who printed the report when. */
export interface PrintedFor {
  readonly client: Text;
  readonly client_address: Text;
  readonly client_zipcode: Text;
  readonly client_city: Text;
  readonly client_state: Text;
  readonly client_phone: Text;
}

interface Report extends PrintedFor {
  readonly printed_by: Text;
  readonly printed_at?: Text;
  /**
   * The sales receipts print this as it is, so it has to arrive in its final form.
   */
  readonly report_date?: Text;
}

export interface SoldDocument {
  readonly cust_name: Text;
  readonly doc_id: Text;
  readonly doc_date: Text;
  readonly doc_amount: Text;
  readonly doc_amount_sst?: Text;
  readonly doc_tax?: Text;
  /**
   * Printed only if assistant_name is there as well.
   */
  readonly driver_name?: Text;
  readonly assistant_name?: Text;
  /**
   * A missing list is treated like an empty one.
   */
  readonly doc_items?: readonly {
    readonly product_code: Text;
    readonly product_name: Text;
    readonly product_price: Text;
  }[];
}

/** The documents of one type. */
interface SoldGroup {
  readonly doc_type: string;
  /**
   * Printed as given, not counted from doc_details.
   */
  readonly num_of_doc: Text;
  readonly sum_of_doc: Text;
  readonly sum_of_doc_gst?: Text;
  /**
   * If empty, the sales reports leave out the whole group, whatever its count and sums say.
   */
  readonly doc_details: readonly SoldDocument[];
}

export interface SalesSummary extends Report {
  readonly total?: Text;
  readonly doc_list: readonly SoldGroup[];
}

export interface StockSummary extends Report {
  readonly warehouse: Text;
  readonly doc_list: readonly {
    readonly product_name: Text;
    readonly product_code: Text;
    readonly balance: Text;
    readonly unit_uom: Text;
  }[];
}

export interface SoldItem {
  readonly product_name: Text;
  readonly product_code: Text;
  /**
   * Stays numeric in meaning, since the report adds it up; fractions are dropped in the total but
   * not on the item's own row.
   */
  readonly quantity: Amount;
  readonly unit_price: Text;
  /**
   * The text printed on the item's row, while sub_total is used for the sum. The two must agree,
   * or the rows won't add up to the total.
   */
  readonly format_sub_total: Text;
  readonly sub_total: Amount;
  readonly discount?: Text;
}

export interface SalesItemSummary extends Report {
  /** By document type. */
  readonly doc_list: Readonly<Record<string, readonly SoldItem[]>>;
}

export interface StockTransferPrint {
  readonly from_location: Text;
  readonly to_location: Text;
  readonly display_date: Text;
  readonly printed_by: Text;
  readonly printed_at: Text;
  readonly details: readonly {
    readonly product_name: Text;
    readonly product_code: Text;
    readonly quantity: Text;
    readonly unit_uom: Text;
  }[];
}

/**
 * Expands to sixteen optional keys, such as cust_address_1, cust_billing_city, shipping_address_4
 * and shipping_country.
 */
type CustomerAddress = Readonly<
  Partial<
    Record<
      | `cust_address_${1 | 2 | 3 | 4}`
      | `cust_billing_${'zipcode' | 'city' | 'state' | 'country'}`
      | `shipping_address_${1 | 2 | 3 | 4}`
      | `shipping_${'zipcode' | 'city' | 'state' | 'country'}`,
      Text
    >
  >
>;

export interface PaymentPrintDataObj extends PrintedFor, CustomerAddress {
  /** The path of a picture. */
  readonly logo?: string;
  /**
   * Without it the receipt is headed "Temporary Receipt".
   */
  readonly title?: Text;
  readonly doc_id: Text;
  readonly date: Text;
  readonly cust_code: Text;
  readonly cust_name: Text;
  readonly method: Text;
  readonly bank: Text;
  readonly cheque_no: Text;
  readonly cheque_date: Text;
  readonly total: Text;
  readonly items: readonly {
    readonly invoice_code: Text;
    readonly invoice_date: Text;
    readonly knockoff_amount: Text;
  }[];
  /**
   * Credit notes; their section is left out if this is missing.
   */
  readonly cn_items?: readonly { readonly cn_code: Text; readonly cn_date: Text; readonly cn_amount: Text }[];
  readonly remark: Text;
  readonly current_date: Text;
  readonly salesperson: Text;
}
