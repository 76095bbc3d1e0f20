/*
 * Looks up customers, branches, invoices and logins in the active company's database. The lookups
 * by a single code or id go through the list versions, so they return arrays as well. withBranch
 * pairs a customer with the branch that a callback finds in the same database. Only the queries
 * that mention activeSalesperson are narrowed to the current user; the others cover the whole
 * table.
 */
import { isLoginPassword } from '@/storage/access/loginPasswords';
import { among, eq } from '@/storage/engine/conditions';
import { withCompanyDB } from '@/storage/files/activeStore';
import { activeCompany, activeSalesperson } from '@/storage/files/companyList';
import { activeBranches } from '@/storage/readers/customers';
import { ownBranches } from '@/storage/readers/ownCustomer';
import { servedCustomers } from '@/storage/readers/servedCustomers';
import { type Id, wholeNumber } from '@/storage/readers/wholeNumber';
import type { CompanyStore, Customer, Row } from '@/storage/schema/tables';

/** Customers, their branches and invoices, and the company's logins. */

export {
  checkBranchByCustomerId,
  checkCustomerDataForSalesperson,
  getBranchByCode,
  getCustomerDataByCustCode,
} from '@/storage/readers/customers';

type Branch = Row<'customer_salesperson_branch'>;

/**
 * The two are looked up separately, so either can be missing while the other is found.
 */
interface CustomerAndBranch {
  readonly customer: Customer | undefined;
  readonly branch: Branch | undefined;
}

/** The current salesperson's customers by company name. */
export const getCustomerData = (): Promise<Customer[]> =>
  withCompanyDB((db) => servedCustomers(db, activeSalesperson()).sort('cust_company_name').all(), []);

/**
 * Returns whole customer rows, not names, in an array that is empty for an unknown code.
 */
export const getCustomerNameByCode = (code: string): Promise<Customer[]> =>
  getCustomerDataFromMultipleCust_code([code]);

export const getCustomerDataById = (id: Id): Promise<Customer[]> => getCustomerDataFromMultipleCust_id([id]);

/** Also accepts a single code. */
export const getCustomerDataFromMultipleCust_code = (
  codes: readonly string[] | string,
): Promise<Customer[]> =>
  withCompanyDB(
    (db) =>
      db
        .from('customer_table')
        .where(among('cust_code', [codes].flat()))
        .all(),
    [],
  );

/**
 * The ids are converted first, so text and numeric ids can be mixed.
 */
export const getCustomerDataFromMultipleCust_id = (ids: readonly Id[]): Promise<Customer[]> =>
  withCompanyDB(
    (db) =>
      db
        .from('customer_table')
        .where(among('cust_id', ids.map(wholeNumber)))
        .all(),
    [],
  );

/**
 * Another name for the same function; it returns whole rows too.
 */
export const getCustomerNamesByIds = getCustomerDataFromMultipleCust_id;

/**
 * The customer is fetched by cust_code, which is the key of customer_table. An unknown code gives
 * undefined and doesn't stop the search for the branch.
 */
const withBranch = (
  custCode: string,
  findBranch: (db: CompanyStore) => Branch | undefined,
): Promise<CustomerAndBranch> =>
  withCompanyDB((db) => ({ customer: db.get('customer_table', custCode), branch: findBranch(db) }), {
    customer: undefined,
    branch: undefined,
  });

/** Ignores the first space, which is often missing. */
const comparable = (name: string): string => name.trim().replace(' ', '').toLowerCase();

export const getCustomerAndBranchInfo = (
  custCode: string,
  branchName: string | null | undefined,
): Promise<CustomerAndBranch> =>
  withBranch(custCode, (db) => {
    // A null or undefined name is compared as an empty string, which equals only a branch name
    // that is itself blank.
    const sought = comparable(branchName ?? '');
    // The names have to be compared in code, because comparable can't be expressed as a condition
    // here. Only the key and the name are read for this, and the full row is fetched afterwards by
    // its key.
    const branches = db.from('customer_salesperson_branch').pick('branch_code', 'branch_name');
    // The first match wins. "Taman Sri Muda " and "tamansri muda" both become "tamansri muda".
    const found = branches.find((branch) => comparable(branch.branch_name) === sought);
    return db.get('customer_salesperson_branch', found?.branch_code);
  });

/**
 * Takes the branch by its key, without the tolerance for spaces and case that the search by name
 * has.
 */
export const getCustomerAndBranchInfo_byBranchCode = (
  custCode: string,
  branchCode: string,
): Promise<CustomerAndBranch> =>
  withBranch(custCode, (db) => db.get('customer_salesperson_branch', branchCode));

/**
 * The branch must belong to both this customer and the current salesperson.
 */
export const checkBranchForCustomer = (id: Id): Promise<Branch[]> =>
  activeBranches(eq('cust_id', wholeNumber(id)), eq('salesperson_id', activeSalesperson()));

export const getBranchForSelfOrder = (): Promise<Branch[]> => withCompanyDB(ownBranches, []);

/**
 * Passes no conditions, so the result isn't narrowed to a customer or a salesperson.
 */
export const checkCustomersBybranchIds = (): Promise<Branch[]> => activeBranches();

/**
 * Only "F" counts as not cancelled; an invoice with an empty value is left out.
 */
export const getCustomerInvoiceDataByCustCode = (cust_code: string): Promise<Row<'invoice_table'>[]> =>
  withCompanyDB(
    (db) => db.from('invoice_table').where({ cust_code, cancelled: 'F' }).sort('invoice_date', 'down').all(),
    [],
  );

/** The logins for this username and password. */
export const checkLogin = ({
  username,
  password,
}: {
  readonly username: string;
  readonly password: string;
}): Promise<Row<'login_table'>[]> =>
  withCompanyDB(async (db) => {
    const opened: Row<'login_table'>[] = [];
    // The query can match only the username. The password is checked separately for each login, by
    // company and loginId, and the password column of the row plays no part.
    for (const login of db.from('login_table').where({ username }).all()) {
      if (await isLoginPassword(activeCompany(), login.loginId, password)) opened.push(login);
    }
    return opened;
  }, []);
