import { EVENT_CART_COUNT } from '@/foundation/constants/events';
import { EventBus } from '@/foundation/state/EventBus';
import { withActiveDB } from '@/storage/files/activeStore';

/** Tells the badges of every line in any cart. */
export const countActiveCart = (): Promise<void> =>
  withActiveDB((db) => EventBus.emit(EVENT_CART_COUNT, db.from('order_cart_table').all()), undefined);
