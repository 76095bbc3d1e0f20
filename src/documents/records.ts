import type { Draft, Row } from '@/storage/schema/tables';
import type { UdfFields } from './fields/udf';
import type { DocumentTotals } from './totals';

/** Record types of documents and their lines. The fields match the columns of their tables. */

type ChildRow = Row<'order_cart_child'>;
type DiscountOfChild = 'child_disc_1' | 'child_disc_2' | 'child_disc_3' | 'child_mix_discount';

/** A member of a package or group, or a free item. */
export interface OrderChild
  extends Omit<ChildRow, 'child_remark' | 'child_status' | 'child_cart_id' | DiscountOfChild>,
    Partial<Pick<ChildRow, 'child_cart_id' | DiscountOfChild>> {
  /** The salesperson's remark; stored in `child_remark`. */
  readonly child_salesperson_remark: string | null;
}

interface Parts {
  /** Replaces the stored children; they are kept if this is missing. */
  readonly children?: readonly (OrderChild | ChildRow)[];
}

/** A line of the cart. Missing fields keep their stored values. */
export interface OrderCartObj extends Omit<Draft<'order_cart_table'>, 'children' | 'doc_type'>, Parts {
  readonly cart_id: number;
}

/** A line of a saved document. Missing fields keep their stored values. */
export interface OrderItemObj extends Omit<Draft<'order_item_table'>, 'children' | 'order_id'>, Parts {
  readonly order_item_id: number;
}

/** Line fields that don't depend on the table. */
export type LineFields = Omit<
  OrderCartObj & OrderItemObj,
  'cart_id' | 'order_item_id' | 'random_id' | 'random' | 'cust_code' | 'salesperson_id' | 'status' | 'log'
>;

type CartRow = Row<'order_cart_table'>;
type ShownFields = Omit<
  CartRow,
  'cust_code' | 'salesperson_id' | 'doc_type' | 'random_id' | 'offer_quantity'
>;

/** A line of a new or saved document, as the cart displays it. */
export interface CartListObj extends ShownFields {
  /** Only on lines of saved documents. */
  readonly order_id?: string;
  /** Sort key for display, printing and sending. */
  readonly random_id: number | string;
  readonly status: number;
  readonly log: readonly Row<'order_item_log'>[];
  /** The product's tax rate, if the company shows tax. */
  readonly sst_amount?: number;
  /** Only on lines of the cart. */
  readonly offer_quantity?: CartRow['offer_quantity'];
}

type Document = Row<'order_table'>;
export type Warehouse = Draft<'client_warehouse'>;

type HeaderFields = Pick<
  Document,
  | 'order_id'
  | 'order_date'
  | 'order_remark'
  | 'order_status'
  | 'order_reference'
  | 'order_delivery_note'
  | 'order_delivery_date'
  | 'discount_method'
  | 'total_discount'
  | 'grand_total'
  | 'grand_total_tax'
  | 'consignment_type'
  | 'delivery_location'
  | 'updated_at'
  | 'cust_code'
>;

/** The header of a document for saving or sending. */
export interface OrderObj extends HeaderFields {
  readonly random: string;
  readonly sales_person_id: number;
  readonly udf_fields: readonly UdfFields[];
  readonly warehouse: Warehouse | null;
  readonly log: Document['log'];
}

/** A saved document without its lines, with the names of its customer and branch. */
export interface SavedHeader extends HeaderFields {
  readonly random: string;
  readonly sales_person_id: number;
  readonly cust_id: number;
  readonly cust_code: string;
  readonly cust_name: string;
  readonly branch_name: string;
  readonly branch_code: string;
  /** The stored text if it can't be parsed. */
  readonly udf_fields: readonly UdfFields[] | string;
  readonly warehouse: Document['warehouse'];
  readonly log: Document['log'];
  readonly has_event_items: boolean;
  readonly event_items: Document['event_items'];
  /** The payment collected with the document. */
  readonly payment: Partial<Row<'salesperson_payment'>>;
  /** Ids of the related visits. */
  readonly checkin: readonly string[];
  readonly doc_type: string;
}

export interface OrderListObj extends SavedHeader {
  /** The lines that aren't deleted, in display order. */
  readonly OrderItemsList: readonly LoadedLine[];
  readonly num_of_dob_items: number;
  readonly num_of_exchange_items: number;
  /** By product code, as JSON. */
  readonly tax_rates?: string | null;
  /** Totals of the back office, for documents that come from there. */
  readonly officeTotals?: DocumentTotals;
}

/** A line with a final price; the product's tax isn't added. */
export interface UntaxedLine {
  readonly isUntaxed?: boolean;
}

/** Includes the product's barcode and category: "" and 0 if it is no longer stored. */
export interface LoadedLine extends Row<'order_item_table'>, UntaxedLine {
  readonly QR_code: string;
  readonly category_id: number;
}

/** The stored header of a sales order of promotional bundles. */
export interface BundleOrderObj extends Draft<'order_table'> {
  readonly order_id: string;
}

/** A member of a package or group before it is added to a document. */
export interface ProductChild {
  /** Code of the package or group. */
  readonly parent: string;
  readonly code: string;
  readonly name: string;
  readonly remark: string;
  readonly description: string;
  readonly quantity: number;
  readonly price: number;
  readonly total: number;
  readonly uom: string;
  readonly salesperson_remark: string;
  readonly current_quantity?: number;
  readonly available_quantity?: number;
  readonly child_disc_1?: number;
  readonly child_disc_2?: number;
  readonly child_disc_3?: number;
  readonly child_mix_discount?: string;
}

/** A package or group of products before it is added to a document. */
export interface ProductParent {
  readonly code: string;
  readonly name: string;
  readonly description: string;
  readonly remark: string;
  readonly price: number;
  readonly quantity: number;
  readonly total: number;
  readonly uom: string;
  readonly list: readonly ProductChild[];
  /** False for a group. */
  readonly isPackage: boolean;
  /** The last member with a price; for a group, its id. */
  readonly leaderCode: string;
  readonly leaderUOM: string;
}
