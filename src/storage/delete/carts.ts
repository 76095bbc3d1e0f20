import { States } from '@/foundation/state/States';
import { among } from '../engine/conditions';
import { type Answer, remove, whole } from './remove';

/** Lines of what is being entered: documents, consignments, bundles and stock takes. */

type Id = string | number;

export const deleteCartItem = (cartId: Id): Answer =>
  remove(
    (db) =>
      db
        .from('order_cart_table')
        .where({ cart_id: whole(cartId) })
        .delete() > 0,
  );

/** Leaves lines of other document types alone. */
export const deleteAllCartItems = (cartIds: readonly Id[]): Answer =>
  remove((db) =>
    db
      .from('order_cart_table')
      .where({ doc_type: States.getInstance().doc() })
      .where(among('cart_id', cartIds.map(whole)))
      .delete(),
  );

/** Empties the cart of every document type and salesperson. */
export const deleteCartItems = (): Answer => remove((db) => db.from('order_cart_table').delete());

/** Removes a package or group line. */
export const deletePackageByCartId = (cartId: Id): Answer =>
  remove((db) =>
    db
      .from('order_cart_table')
      .where({ cart_id: whole(cartId) })
      .delete(),
  );

export const deleteConsignItem = (cartId: Id): Answer =>
  remove(
    (db) =>
      db
        .from('consignment_cart')
        .where({ cart_id: whole(cartId) })
        .delete() > 0,
  );

export const deleteAllConsignmentItems = (cartIds: readonly Id[]): Answer =>
  remove((db) =>
    db
      .from('consignment_cart')
      .where(among('cart_id', cartIds.map(whole)))
      .delete(),
  );

export const clearEventCart = (): Answer => remove((db) => db.from('bundle_event_cart').delete());

/** Empties the stock take being counted, everybody's. */
export const deleteActiveStockItems = (): Answer => remove((db) => db.from('stock_take_cart').delete());
