/*
 * Loads the payments of the active salesperson and adds the customer's company name to each. The
 * names are fetched in one call for all payments and then matched by customer code.
 */
import { type PlainCopy, plainCopy } from '@/foundation/helper/records';
import { withCompanyDB } from '@/storage/files/activeStore';
import { activeSalesperson } from '@/storage/files/companyList';
import { customerNames } from '@/storage/readers/customerNames';
import type { Row } from '@/storage/schema/tables';

/** Payments of the current salesperson that aren't cancelled. */

type ActivePayment = PlainCopy<Row<'salesperson_payment'>> & {
  /** `undefined` if the customer is no longer stored. */
  readonly cust_company_name?: string | null;
};

export const getActivePayment = (): Promise<ActivePayment[]> =>
  withCompanyDB<ActivePayment[]>((db) => {
    const payments = plainCopy(
      db.from('salesperson_payment').where({ salesperson_id: activeSalesperson(), cancel_status: 0 }).all(),
    );
    const names = customerNames(
      db,
      payments.map((payment) => payment.cust_code),
    );
    // The spread creates new objects, so the name isn't written into the copied rows. A payment
    // without a matching name stays in the list.
    return payments.map((payment) => ({ ...payment, cust_company_name: names.get(payment.cust_code) }));
  }, []);
