import type { Amount } from '@/foundation/helper/numbers';

/** What REST calls bring. Numbers may come as texts; dates are "YYYY-MM-DD". */

export interface PurchaseRequest {
  readonly doc_id: string;
  readonly location: string;
  readonly doc_date: string;
  readonly delivery_date: string;
  readonly doc_remark: string;
  readonly items: readonly {
    readonly product_code: string;
    readonly product_name: string;
    readonly quantity: Amount;
  }[];
}

export interface PriceHistoryRow {
  readonly unique_id: Amount;
  readonly doc_code: string;
  readonly product_code: string;
  readonly product_name: string;
  readonly unit_price: Amount;
  readonly unit_uom: string;
  readonly quantity: Amount;
  readonly sub_total: Amount;
  /** Of type "%", "$" or "mix". */
  readonly discount: readonly { readonly type: string; readonly value: Amount }[];
  readonly salesperson_remark: string;
  readonly doc_date: string;
  readonly cust_code: string;
  readonly cust_company_name: string;
}

export interface OutstandingInvoice {
  readonly invoice_code: string;
  readonly invoice_date: string;
  readonly invoice_amount: Amount;
  readonly outstanding_amount: Amount;
  readonly source: string;
  readonly batch_no?: string;
  readonly invoice_details: readonly {
    readonly item_code: string;
    readonly item_name: string;
    readonly uom: string;
    readonly item_price: Amount;
    readonly quantity: Amount;
    readonly ref_no: string;
  }[];
}

/** By customer code. */
export type CustomerInsight = Readonly<
  Record<
    string,
    {
      readonly cust_company_name: string;
      readonly credit_limit: Amount;
      readonly sales: Amount;
      readonly current_balance: Amount;
      readonly overdue: Amount;
    }
  >
>;

export interface InsightSummary {
  readonly searched_customers: Amount;
  readonly start_date: string;
  readonly end_date: string;
  readonly result_count: Amount;
}

export interface TermInvoice {
  readonly cust_code: string;
  readonly invoice_code: string;
  readonly cust_company_name: string;
  readonly invoice_date: string;
  readonly invoice_amount: Amount;
  readonly outstanding_amount: Amount;
}

export interface TermSummary {
  readonly term_option: string;
  readonly result_count: Amount;
  readonly total_invoice: Amount;
  readonly total_outstanding: Amount;
}

interface Photo {
  readonly upload_image: string;
}

export interface CheckinActivity {
  readonly visit_report?: readonly {
    readonly person_met: string;
    readonly remark1: string;
    readonly remark2: string;
    readonly remark3: string;
    readonly checkin_location: string;
    readonly checkin_time: string;
    readonly checkout_time: string;
    readonly location_lat: Amount;
    readonly location_lng: Amount;
    readonly checkout_lat: Amount;
    readonly checkout_lng: Amount;
    readonly uploads?: readonly Photo[];
    readonly location_log?: readonly { readonly latitude: Amount; readonly longitude: Amount }[];
  }[];
  readonly seen_log?: readonly { readonly login_id: Amount; readonly name: string; readonly time: string }[];
  readonly images?: readonly Photo[];
}

export interface StockItemInfo {
  readonly images?: readonly { readonly image_url: string }[];
  readonly attachments?: readonly { readonly content_type: string; readonly link: string }[];
}
