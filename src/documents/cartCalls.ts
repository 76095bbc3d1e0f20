import { NO, YES, type YesNo } from '@/foundation/constants/values';
import { currentDocument } from '@/foundation/state/currentDocument';
import { withActiveDB } from '@/storage/files/activeStore';
import { activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore } from '@/storage/schema/tables';
import { newDocument } from './newDocument';
import type { LineFields, OrderCartObj } from './records';
import { customerOrder, type OrderedGoods } from './selfOrder/customerOrder';
import { linesOutOfStock } from './selfOrder/stock';
import type { OverallDiscount, SameLine } from './workingDocument';

/** The cart of the current document type, for callers that don't hold the document itself. */

type Answer = Promise<YesNo>;

const inCart = <Result>(work: (db: CompanyStore, type: string) => Result, none: Result): Promise<Result> =>
  withActiveDB((db) => work(db, currentDocument.doc() ?? ''), none);

const answered = (work: (db: CompanyStore, type: string) => boolean): Answer =>
  inCart<YesNo>((db, type) => (work(db, type) ? YES : NO), NO);

/** Writes a new line, or a changed one in place of what it was. */
export const insertIntoCart = (line: OrderCartObj): Answer =>
  answered((db, type) => {
    const { cart_id, random_id, cust_code, salesperson_id, ...fields } = line;
    const unit_uom = fields.unit_uom ?? undefined;
    return newDocument(db, type, salesperson_id).put({ ...fields, unit_uom }, cart_id);
  });

/** The one line that more of the same goods can join; "0" when there is none, or several. */
export const getItemInfoInCart = (line: LineFields): Promise<SameLine | typeof NO> =>
  inCart<SameLine | typeof NO>((db, type) => newDocument(db, type).lineLike(line) ?? NO, NO);

export const updateDiscountForCartItems = (discount: OverallDiscount): Answer =>
  answered((db, type) => newDocument(db, type).discountAll(discount));

/** How many lines somebody has in his carts. */
export const checkItemsinCart = (): Promise<number> =>
  inCart((db) => db.from('order_cart_table').where({ salesperson_id: activeSalesperson() }).count(), 0);

/** Adds to what a customer orders for himself. */
export const insertIntoCartSelfOrder = (line: OrderedGoods): Answer =>
  inCart<YesNo>((db) => (customerOrder(db).put(line) ? YES : NO), NO);

/** Takes from a customer's own order what the stock no longer covers. */
export const deleteOutOfStockItems_selforder = async (): Promise<void> => {
  await inCart((db) => {
    const { remove } = customerOrder(db);
    for (const id of linesOutOfStock(db)) remove(id);
  }, undefined);
};
