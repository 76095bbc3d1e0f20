/*
 * Looks up customers and branches by code, and lists active branches and customer assignments by
 * id. Each function opens the active company's database through withCompanyDB, and ids pass
 * through wholeNumber before they are compared.
 */
import { type Condition, eq } from '../engine/conditions';
import { withCompanyDB } from '../files/activeStore';
import type { Customer, Row } from '../schema/tables';
import { type Id, wholeNumber } from './wholeNumber';

type Branch = Row<'customer_salesperson_branch'>;

export const getCustomerDataByCustCode = (code: string): Promise<Customer | undefined> =>
  withCompanyDB((db) => db.get('customer_table', code), undefined);

export const getBranchByCode = (code: string): Promise<Branch | undefined> =>
  withCompanyDB((db) => db.get('customer_salesperson_branch', code), undefined);

/**
 * The conditions are added to the check for active branches, so callers can narrow the result but
 * not reach inactive ones.
 */
export const activeBranches = (
  ...of: readonly Condition<'cust_id' | 'salesperson_id'>[]
): Promise<Branch[]> =>
  withCompanyDB(
    (db) =>
      db
        .from('customer_salesperson_branch')
        .where({ branch_active: 1 })
        .where(...of)
        .all(),
    [],
  );

export const checkBranchByCustomerId = (id: Id): Promise<Branch[]> =>
  activeBranches(eq('cust_id', wholeNumber(id)));

/**
 * Returns the assignments, not the customers themselves.
 */
export const checkCustomerDataForSalesperson = (id: Id): Promise<Row<'salesperson_customer_table'>[]> =>
  withCompanyDB(
    (db) =>
      db
        .from('salesperson_customer_table')
        .where({ salesperson_id: wholeNumber(id), active_status: 1 })
        .all(),
    [],
  );
