import type { Draft, Row } from '@/storage/schema/tables';

/** The records that document lines travel in. Their fields are those of the tables that keep them. */

type ChildRow = Row<'order_cart_child'>;

/** A member of a package or group, or a free item. */
export interface OrderChild
  extends Omit<ChildRow, 'child_remark' | 'child_status' | DiscountOfChild>,
    Partial<Pick<ChildRow, DiscountOfChild>> {
  /** What the salesperson noted; stored as the child's remark. */
  readonly child_salesperson_remark: string | null;
}

type DiscountOfChild = 'child_disc_1' | 'child_disc_2' | 'child_disc_3' | 'child_mix_discount';

interface Parts {
  /** Take the place of the stored ones; left out, those stay. */
  readonly children?: readonly OrderChild[];
}

/** A line of the cart. Fields that are left out keep what is stored. */
export interface OrderCartObj extends Omit<Draft<'order_cart_table'>, 'children' | 'doc_type'>, Parts {
  readonly cart_id: number;
}

/** A line of a saved document. Fields that are left out keep what is stored. */
export interface OrderItemObj extends Omit<Draft<'order_item_table'>, 'children' | 'order_id'>, Parts {
  readonly order_item_id: number;
}

type ShownFields = Omit<Row<'order_cart_table'>, 'cust_code' | 'salesperson_id' | 'doc_type' | 'random_id'>;

/** A line as the cart shows it, be it of a new document or of a saved one. */
export interface CartListObj extends ShownFields {
  readonly random_id: number | string;
  readonly status: number;
  readonly log: readonly Row<'order_item_log'>[];
  /** The product's tax rate, when the company shows tax. */
  readonly sst_amount?: number;
}

type Header = Pick<
  Row<'order_table'>,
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
  | 'updated_at'
  | 'consignment_type'
  | 'warehouse'
  | 'log'
  | 'delivery_location'
>;

/** A saved document with the names of its customer and branch. */
export interface OrderListObj extends Header {
  readonly random: string;
  readonly sales_person_id: number;
  readonly cust_id: number;
  readonly cust_code: string;
  readonly cust_name: string;
  readonly branch_name: string;
  readonly branch_code: string;
  readonly OrderItemsList: readonly Row<'order_item_table'>[];
  /** The user-defined fields; their text when it can't be read. */
  readonly udf_fields: unknown;
}
