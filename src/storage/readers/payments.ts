import { EVENT_SAVED_PAYMENT } from '@/foundation/constants/events';
import { type PlainCopy, plainCopy } from '@/foundation/helper/records';
import { EventBus } from '@/foundation/state/EventBus';
import { among } from '../engine/conditions';
import type { Query } from '../engine/Query';
import { withActiveDB } from '../files/activeStore';
import { activeSalesperson } from '../files/companyList';
import type { CompanyStore, Row, Tables } from '../schema/tables';

/** The payments that the salesperson collected and did not cancel. */

export type ActivePayment = PlainCopy<Row<'salesperson_payment'>> & {
  /** Missing when the customer is no longer stored. */
  readonly cust_company_name?: string | null;
};

const activePayments = (db: CompanyStore): Query<Tables, 'salesperson_payment'> =>
  db.from('salesperson_payment').where({ salesperson_id: activeSalesperson(), cancel_status: 0 });

export const getActivePayment = (): Promise<ActivePayment[]> =>
  withActiveDB<ActivePayment[]>((db) => {
    const payments = plainCopy(activePayments(db).all());
    const codes = payments.map((payment) => payment.cust_code);
    const customers = db
      .from('customer_table')
      .where(among('cust_code', codes))
      .pick('cust_code', 'cust_company_name');
    return payments.map((payment) => {
      const customer = customers.find((known) => known.cust_code === payment.cust_code);
      return customer ? { ...payment, cust_company_name: customer.cust_company_name } : payment;
    });
  }, []);

/** Tells the drawer how many there are. */
export const countNumberOfPayment = (): Promise<void> =>
  withActiveDB((db) => {
    EventBus.emit(EVENT_SAVED_PAYMENT, { payment: activePayments(db).count() });
  }, undefined);
