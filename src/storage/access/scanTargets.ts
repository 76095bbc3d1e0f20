/*
 * Puts one interface over two tables, so that scanning code can find, write and remove lines
 * without knowing whether they belong to a cart or a saved document. A target is bound to its
 * store and to a document type or order when it is created. `lineWith` supplies the id and
 * quantity needed to join an existing line, and `write` takes either that id or a new one.
 */
import { insertIntoCartInWrite, tellCartLines } from '@/documents/cartLines';
import { insertIntoOrderInWrite, markLineDeleted } from '@/documents/documentLines';
import type { OrderCartObj, OrderItemObj } from '@/documents/records';
import { documentKeysOf } from '@/foundation/constants/documentKeys';
import {
  ADD_ORDER,
  EMPTY,
  NOT_DELETED,
  TAG_CATALOG,
  TAG_GROUP,
  TAG_PACKAGE,
} from '@/foundation/constants/flags';
import { TBL_ORDER_CART, TBL_ORDER_ITEM } from '@/foundation/constants/tables';
import { among, type Condition, eq, ne, not } from '../engine/conditions';
import { heldSalesperson } from '../files/heldStore';
import type { CompanyStore, Row } from '../schema/tables';
import { prefValues } from './preferenceRows';

/** Where scanned goods go: the cart of a document type, or a saved document. */

export interface ExistingLine {
  readonly id: number;
  readonly quantity: number;
}

/** What both kinds of line have in common. */
export type LineFields = Omit<
  OrderCartObj & OrderItemObj,
  'cart_id' | 'order_item_id' | 'random_id' | 'random'
>;

export interface ScanTarget {
  readonly table: typeof TBL_ORDER_CART | typeof TBL_ORDER_ITEM;
  /** The line that more of the same product or package joins. */
  readonly lineWith: (code: string, ofPackage: boolean) => ExistingLine | undefined;
  readonly get: (lineId: number) => Row<'order_cart_table'> | Row<'order_item_table'> | undefined;
  /** Whether the line was written with all that hangs on it; else nothing was. */
  readonly write: (lineId: number, fields: LineFields) => boolean;
  /**
   * A cart line is deleted from its table, whereas a document line is marked as deleted.
   */
  readonly remove: (lineId: number) => void;
}

/** A sale must not be mixed into goods that come back, nor a product into a line with members. */
const ordinary = (ofPackage: boolean): Condition[] => [
  ofPackage ? eq('parent', TAG_PACKAGE) : not(among('parent', [TAG_PACKAGE, TAG_GROUP, TAG_CATALOG])),
  ...['is_return', 'is_exchange', 'is_dob'].map((mark) => ne(mark, true)),
];

/**
 * The salesperson is read once, here, so a target kept for longer goes on working for the same
 * one.
 */
export const cartTarget = (db: CompanyStore, doc_type: string): ScanTarget => {
  const salesperson_id = heldSalesperson();
  return {
    table: TBL_ORDER_CART,
    lineWith: (product_code, ofPackage) => {
      const line = db
        .from('order_cart_table')
        .where({ doc_type, salesperson_id, product_code })
        .where(...ordinary(ofPackage))
        .first();
      return line && { id: line.cart_id, quantity: line.quantity };
    },
    get: (cart_id) => db.get('order_cart_table', cart_id),
    write: (cart_id, fields) => {
      const [, customerKey] = documentKeysOf(doc_type, ADD_ORDER);
      // Must be read before the insert, after which the row would exist. Only a new line gets
      // `random_id` and an empty remark, so an existing remark isn't overwritten. The ids and the
      // customer come after `fields` and therefore win over them.
      const isNew = !db.get('order_cart_table', cart_id);
      const isWritten = insertIntoCartInWrite(
        db,
        {
          ...(isNew && { random_id: cart_id, salesperson_remark: EMPTY }),
          ...fields,
          cart_id,
          salesperson_id,
          cust_code: prefValues(db, salesperson_id, [customerKey])[customerKey],
        },
        doc_type,
      );
      // The cart's lines are announced only if something was written.
      if (isWritten) tellCartLines(db, doc_type, salesperson_id);
      return isWritten;
    },
    remove: (cart_id) => {
      db.from('order_cart_table').where({ cart_id }).delete();
      tellCartLines(db, doc_type, salesperson_id);
    },
  };
};

export const documentTarget = (db: CompanyStore, order_id: string): ScanTarget => ({
  table: TBL_ORDER_ITEM,
  // Lines marked as deleted are passed over, so scanning the product again doesn't join one of
  // them.
  lineWith: (product_code, ofPackage) => {
    const line = db
      .from('order_item_table')
      .where({ order_id, product_code, status: NOT_DELETED })
      .where(...ordinary(ofPackage))
      .first();
    return line && { id: line.order_item_id, quantity: line.quantity };
  },
  get: (order_item_id) => db.get('order_item_table', order_item_id),
  // The status stands before `fields`, so writing to a line marked as deleted makes it count
  // again, unless the fields bring a status of their own.
  write: (order_item_id, fields) =>
    insertIntoOrderInWrite(db, order_id, {
      ...(!db.get('order_item_table', order_item_id) && {
        random: String(order_item_id),
        salesperson_remark: EMPTY,
      }),
      status: NOT_DELETED,
      ...fields,
      order_item_id,
    }),
  remove: (lineId) => markLineDeleted(db, lineId),
});

/** Without a document id it is the cart. */
export const scanTarget = (
  db: CompanyStore,
  documentId: string | null | undefined,
  documentType: string,
): ScanTarget => (documentId ? documentTarget(db, documentId) : cartTarget(db, documentType));
