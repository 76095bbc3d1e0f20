import { NO, YES } from '@/foundation/constants/flags';
import { trimTrailingDecimal } from '@/foundation/helper/moneyTexts';
import { currentDocument } from '@/foundation/state/currentDocument';
import { getProductActualQty } from '@/server/writers/actualQuantity';
import { among } from '@/storage/engine/conditions';
import { withActiveDB } from '@/storage/files/activeStore';
import { activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore } from '@/storage/schema/tables';
import { attempted } from './attempted';
import { countActiveCart } from './countActiveCart';
import { newDocument } from './newDocument';
import type { LineFields, OrderCartObj } from './records';
import type { OverallDiscount, SameLine } from './workingDocument';

/** The cart of the current document type, for callers that don't hold the document itself. */

type Answer = Promise<typeof YES | typeof NO>;

const inCart = <Result>(work: (db: CompanyStore, type: string) => Result, none: Result): Promise<Result> =>
  withActiveDB((db) => work(db, currentDocument.doc() ?? ''), none);

const answered = (work: (db: CompanyStore, type: string) => boolean): Answer =>
  inCart<typeof YES | typeof NO>((db, type) => (work(db, type) ? YES : NO), NO);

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

/** A customer who orders for himself has one line of each product: more of it only adds to the quantity. */
export const insertIntoCartSelfOrder = (line: LineFields & { readonly quantity: number }): Answer =>
  answered((db, type) => {
    const document = newDocument(db, type);
    const more = document.lineOf(line.product_code ?? '');
    // The company tax is no matter of self-orders, so that the amount is given.
    const amount = (price: number | undefined, quantity: number): number =>
      trimTrailingDecimal((price ?? 0) * quantity);
    if (!more) return document.put({ ...line, sub_total: amount(line.unit_price, line.quantity) });
    const quantity = more.quantity + line.quantity;
    return document.put(
      { quantity, sub_total: amount(document.line(more.id)?.unit_price, quantity) },
      more.id,
    );
  });

/** Takes the own lines from the cart that the stock no longer covers; a product that isn't stored stays. */
export const deleteOutOfStockItems_selforder = async (): Promise<void> => {
  await inCart((db) => {
    const rows = db.from('order_cart_table').where({ salesperson_id: activeSalesperson() });
    const lines = rows.all();
    const codes = lines.map((line) => line.product_code ?? '');
    const products = db.from('product_table').where(among('product_code', codes)).all();
    const short = lines.filter((line) =>
      products.some(
        (product) =>
          product.product_code === line.product_code &&
          !getProductActualQty(product, line.cust_code ?? '', line.quantity),
      ),
    );
    const ids = short.map((line) => line.cart_id);
    attempted(db, () => rows.where(among('cart_id', ids)).delete());
  }, undefined);
  await countActiveCart();
};
