/*
 * Picks, from the active salesperson's orders that came from a customer, the ids with a payment
 * row marked paid.
 */
import { ORDER_FROM_CUSTOMER } from '@/foundation/constants/values';
import { activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore } from '@/storage/schema/tables';
import { customerOrder } from './customerOrder';

/** The customer's paid orders that haven't been sent yet. */
export const paidOrders = (db: CompanyStore): string[] => {
  // While the cart has no number this is `undefined`, which equals no id, so the filter then
  // leaves nothing out.
  const inCart = customerOrder(db).knownNumber();
  return db
    .from('order_table')
    .where({ salesperson_id: activeSalesperson(), order_from: ORDER_FROM_CUSTOMER })
    .pick('order_id')
    .map(({ order_id }) => order_id)
    .filter(
      (order_id) =>
        order_id !== inCart &&
        db.from('salesperson_payment').where({ with_doc_id: order_id, is_paid: true }).exists(),
    );
};
