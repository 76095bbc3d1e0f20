import { among } from '../engine/conditions';
import type { CompanyStore } from '../schema/tables';

/** Ids of the customers in stored records and open forms, which can't be sent without them. */
export const customersInUse = (db: CompanyStore): readonly number[] => {
  const records = [
    db.from('order_table'),
    db.from('salesperson_payment'),
    db.from('check_in_table'),
    db.from('saved_stock_take'),
    db.from('stock_take_cart'),
  ] as const;
  // The customer chosen in a form is a preference.
  const used = [
    ...records.map((rows) => rows.valuesOf('cust_code')),
    db.from('preference_user').valuesOf('pref_name'),
  ];
  return used.flatMap((codes) =>
    db
      .from('customer_table')
      .where(among('cust_code', codes))
      .pick('cust_id')
      .map(({ cust_id }) => cust_id),
  );
};
