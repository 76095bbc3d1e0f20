import { EVENT_CART_COUNT } from '@/foundation/constants/events';
import { EventBus } from '@/foundation/state/EventBus';
import { withActiveDB } from '@/storage/files/activeStore';
import { activeSalesperson } from '@/storage/files/companyList';

/** Tells the badges of every line in the carts of whoever is logged in. */
export const countActiveCart = (): Promise<void> =>
  withActiveDB((db) => {
    const own = db.from('order_cart_table').where({ salesperson_id: activeSalesperson() });
    EventBus.emit(EVENT_CART_COUNT, own.all());
  }, undefined);
