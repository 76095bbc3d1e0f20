import { currentDocument } from '@/foundation/state/currentDocument';
import { among } from '../engine/conditions';
import { activeSalesperson } from '../files/companyList';
import { type Id, wholeNumber } from '../readers/wholeNumber';
import { type Answer, remove } from './remove';

/** Lines of what is being entered: documents, consignments, bundles and stock takes. */

export const deleteCartItem = (cartId: Id): Answer =>
  remove(
    (db) =>
      db
        .from('order_cart_table')
        .where({ cart_id: wholeNumber(cartId) })
        .delete() > 0,
  );

/** Leaves lines of other document types alone. */
export const deleteAllCartItems = (cartIds: readonly Id[]): Answer =>
  remove((db) =>
    db
      .from('order_cart_table')
      .where({ doc_type: currentDocument.doc() ?? '' })
      .where(among('cart_id', cartIds.map(wholeNumber)))
      .delete(),
  );

/** Empties the carts of whoever is logged in, of every document type. */
export const deleteCartItems = (): Answer =>
  remove((db) => db.from('order_cart_table').where({ salesperson_id: activeSalesperson() }).delete());

/** Removes a package or group line. */
export const deletePackageByCartId = (cartId: Id): Answer =>
  remove((db) =>
    db
      .from('order_cart_table')
      .where({ cart_id: wholeNumber(cartId) })
      .delete(),
  );

export const deleteConsignItem = (cartId: Id): Answer =>
  remove(
    (db) =>
      db
        .from('consignment_cart')
        .where({ cart_id: wholeNumber(cartId) })
        .delete() > 0,
  );

export const deleteAllConsignmentItems = (cartIds: readonly Id[]): Answer =>
  remove((db) =>
    db
      .from('consignment_cart')
      .where(among('cart_id', cartIds.map(wholeNumber)))
      .delete(),
  );

/** Empties the stock take that whoever is logged in is counting. */
export const deleteActiveStockItems = (): Answer =>
  remove((db) => db.from('stock_take_cart').where({ salesperson_id: activeSalesperson() }).delete());
