/*
 * Lists the active salesperson's payments that aren't cancelled, with the company name of each
 * payment's customer where it is known. The payments are read first, as their customer codes
 * select the customers for a second query. Both results are then joined in memory.
 */
import { type PlainCopy, plainCopy } from '@/foundation/helper/records';
import { among } from '../engine/conditions';
import { withActiveDB } from '../files/activeStore';
import { activeSalesperson } from '../files/companyList';
import type { Row } from '../schema/tables';

/** The payments that the salesperson collected and did not cancel. */

type ActivePayment = PlainCopy<Row<'salesperson_payment'>> & {
  /** Missing when the customer is no longer stored. */
  readonly cust_company_name?: string | null;
};

export const getActivePayment = (): Promise<ActivePayment[]> =>
  withActiveDB<ActivePayment[]>((db) => {
    const payments = plainCopy(
      db.from('salesperson_payment').where({ salesperson_id: activeSalesperson(), cancel_status: 0 }).all(),
    );
    const codes = payments.map((payment) => payment.cust_code);
    const customers = db
      .from('customer_table')
      .where(among('cust_code', codes))
      .pick('cust_code', 'cust_company_name');
    return payments.map((payment) => {
      const customer = customers.find((known) => known.cust_code === payment.cust_code);
      // Without a stored customer the payment is still returned, just without the
      // cust_company_name key, so a missing customer never hides a payment.
      return customer ? { ...payment, cust_company_name: customer.cust_company_name } : payment;
    });
  }, []);
