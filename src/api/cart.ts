import { removeAllBundles } from '@/documents/bundles/pickedBundles';
import { putCartLines } from '@/documents/lines/cartLines';
import { newDocument } from '@/documents/newDocument';
import type { LineFields, OrderCartObj } from '@/documents/records';
import { customerOrder, type OrderedGoods } from '@/documents/selfOrder/customerOrder';
import { linesOutOfStock } from '@/documents/selfOrder/stock';
import { tryWrite } from '@/documents/tryWrite';
import type { OverallDiscount } from '@/documents/workingDocument';
import { NO, YES, type YesNo } from '@/foundation/constants/values';
import { currentDocumentType } from '@/foundation/state/currentDocumentType';
import { asNumber } from '@/storage/access/toRow';
import { withCompanyDB } from '@/storage/files/activeStore';
import { activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore } from '@/storage/schema/tables';
import { tidied, tidiedLine } from './tidied';

/** Changes the cart of the current document type. */

type Answer = Promise<YesNo>;

const inCart = <Result>(work: (db: CompanyStore, type: string) => Result, none: Result): Promise<Result> =>
  withCompanyDB((db) => work(db, currentDocumentType() ?? ''), none);

const answered = (work: (db: CompanyStore, type: string) => boolean): Answer =>
  inCart<YesNo>((db, type) => (work(db, type) ? YES : NO), NO);

/** Adds or replaces a line without calculations, in the current transaction or in a new one. */
export const insertIntoCartInWrite = (
  db: CompanyStore,
  { subtotal = 0, ...given }: Omit<OrderCartObj, 'sub_total'> & { readonly subtotal?: number },
): boolean =>
  tryWrite(db, () => {
    const line = tidiedLine('order_cart_table', { ...given, sub_total: subtotal });
    const { cart_id, random_id = 0, salesperson_id = 0, unit_price = 0 } = line;
    const isNew = !db.get('order_cart_table', cart_id);
    const required = isNew && { random_id, salesperson_id, unit_price };
    putCartLines(db, currentDocumentType() ?? '', [{ ...line, ...required }]);
  });

export const insertIntoCart = (line: Parameters<typeof insertIntoCartInWrite>[1]): Answer =>
  answered((db) => insertIntoCartInWrite(db, line));

interface CartMatch {
  readonly cartId: number;
  readonly qty: number;
}

/** The only line to which the same goods can be added; "0" if there is none or more than one. */
export const getItemInfoInCart = (line: LineFields): Promise<CartMatch | typeof NO> =>
  inCart<CartMatch | typeof NO>((db, type) => {
    const same = newDocument(db, type).lineLike(tidied('order_cart_table', line));
    return same ? { cartId: same.id, qty: same.quantity } : NO;
  }, NO);

export const updateDiscountForCartItems = ({ discount, type }: OverallDiscount): Answer =>
  answered((db, documentType) =>
    newDocument(db, documentType).discountAll({ discount: asNumber(discount), type }),
  );

/** Removes the bundles picked for the next order. */
export const clearEventCart = (): Answer => answered((db) => tryWrite(db, () => removeAllBundles(db, '')));

/** Number of lines in all carts of the current user. */
export const checkItemsinCart = (): Promise<number> =>
  inCart((db) => db.from('order_cart_table').where({ salesperson_id: activeSalesperson() }).count(), 0);

/** Adds goods to a customer's own order, or replaces the line with this id. */
export const insertIntoCartSelfOrder = (line: OrderedGoods & { readonly cart_id?: number }): Answer =>
  answered((db) => {
    const goods = tidied('order_cart_table', line);
    return customerOrder(db).put(goods, goods.cart_id);
  });

/** Removes lines that exceed the stock from a customer's own order. */
export const deleteOutOfStockItems_selforder = async (): Promise<void> => {
  await inCart((db) => {
    const { remove } = customerOrder(db);
    for (const id of linesOutOfStock(db)) remove(id);
  }, undefined);
};
