import {
  EVENT_CART_COUNT,
  EVENT_SAVED_ORDER,
  EVENT_SAVED_PAYMENT,
  EVENT_SAVED_ST_TAKE,
} from '@/foundation/constants/events';
import { EventBus } from '@/foundation/state/EventBus';
import { type CountEventName, sendCount } from '@/storage/access/countEvents';
import { withCompanyDB } from '@/storage/files/activeStore';

/** Emit events with the numbers of cart lines and saved records. The same events follow every change. */

const sender = (event: CountEventName) => (): Promise<void> =>
  withCompanyDB((db) => sendCount(db, event), undefined);

/** The lines of all carts. After a change, the event has only those of the current cart. */
export const countActiveCart = (): Promise<void> =>
  withCompanyDB(
    (db) => EventBus.emitWith(EVENT_CART_COUNT, () => db.from('order_cart_table').all()),
    undefined,
  );
export const countNumberOfOrders = sender(EVENT_SAVED_ORDER);
export const countNumberOfPayment = sender(EVENT_SAVED_PAYMENT);
export const countNumberOfStockTake = sender(EVENT_SAVED_ST_TAKE);

/** Number of bundles picked for the next order. */
export const getEventCartCount = (): Promise<number> =>
  withCompanyDB((db) => db.from('bundle_event_cart').where({ is_saved: false }).count(), 0);
