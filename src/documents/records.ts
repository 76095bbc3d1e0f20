import type { Draft, Row } from '@/storage/schema/tables';
import type { UdfFields } from './fields/udf';

/** The records that documents and their lines travel in. Their fields are those of the tables that keep them. */

type ChildRow = Row<'order_cart_child'>;
type DiscountOfChild = 'child_disc_1' | 'child_disc_2' | 'child_disc_3' | 'child_mix_discount';

/** A member of a package or group, or a free item. */
export interface OrderChild
  extends Omit<ChildRow, 'child_remark' | 'child_status' | 'child_cart_id' | DiscountOfChild>,
    Partial<Pick<ChildRow, 'child_cart_id' | DiscountOfChild>> {
  /** What the salesperson noted; stored as the child's remark. */
  readonly child_salesperson_remark: string | null;
}

interface Parts {
  /** Take the place of the stored ones; left out, those stay. */
  readonly children?: readonly (OrderChild | ChildRow)[];
}

/** A line of the cart. Fields that are left out keep what is stored. */
export interface OrderCartObj extends Omit<Draft<'order_cart_table'>, 'children' | 'doc_type'>, Parts {
  readonly cart_id: number;
}

/** A line of a saved document. Fields that are left out keep what is stored. */
export interface OrderItemObj extends Omit<Draft<'order_item_table'>, 'children' | 'order_id'>, Parts {
  readonly order_item_id: number;
}

/** What a line says, whichever table keeps it. */
export type LineFields = Omit<
  OrderCartObj & OrderItemObj,
  'cart_id' | 'order_item_id' | 'random_id' | 'random' | 'cust_code' | 'salesperson_id' | 'status' | 'log'
>;

type ShownFields = Omit<Row<'order_cart_table'>, 'cust_code' | 'salesperson_id' | 'doc_type' | 'random_id'>;

/** A line as the cart shows it, be it of a new document or of a saved one. */
export interface CartListObj extends ShownFields {
  /** Lines are shown, printed and sent in the order of these keys. */
  readonly random_id: number | string;
  readonly status: number;
  readonly log: readonly Row<'order_item_log'>[];
  /** The product's tax rate, when the company shows tax. */
  readonly sst_amount?: number;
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

/** The header of a document that is saved or sent. */
export interface OrderObj extends HeaderFields {
  readonly random: string;
  readonly sales_person_id: number;
  readonly udf_fields: readonly UdfFields[];
  readonly warehouse: Warehouse | null;
  readonly log: Document['log'];
}

/** A saved document with its lines and the names of its customer and branch. */
export interface OrderListObj extends HeaderFields {
  readonly random: string;
  readonly sales_person_id: number;
  readonly cust_id: number;
  readonly cust_code: string;
  readonly cust_name: string;
  readonly branch_name: string;
  readonly branch_code: string;
  /** The lines that are not deleted, in their order. */
  readonly OrderItemsList: readonly LoadedLine[];
  /** Their text when it can't be read. */
  readonly udf_fields: readonly UdfFields[] | string;
  readonly warehouse: Document['warehouse'];
  readonly log: Document['log'];
  readonly has_event_items: boolean;
  readonly event_items: Document['event_items'];
  /** The payment that was taken with the document. */
  readonly payment: Partial<Row<'salesperson_payment'>>;
  /** The visits that it belongs to. */
  readonly checkin: readonly string[];
  readonly num_of_dob_items: number;
  readonly num_of_exchange_items: number;
  readonly doc_type: string;
}

/** A line whose price is final, whatever tax lies on the product. */
export interface UntaxedLine {
  readonly isUntaxed?: boolean;
}

/** With the product's barcode and category: "" and 0 when it is no longer stored. */
export interface LoadedLine extends Row<'order_item_table'>, UntaxedLine {
  readonly QR_code: string;
  readonly category_id: number;
}

/** The header of a sales order of promotional bundles, as its table keeps it. */
export interface BundleOrderObj extends Draft<'order_table'> {
  readonly order_id: string;
}

/** A member of a package or group, as it is offered. */
export interface ProductChild {
  /** The code of the package or group. */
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

/** A package or group of products, as it is offered. */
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
  /** The last member that has a price; for a group its id. */
  readonly leaderCode: string;
  readonly leaderUOM: string;
}
