import { axios_conf as rest } from '@/foundation/constants/endpoints';
import type { ServerRecord } from '@/storage/access/toRow';
import {
  v3db_inserCustomer,
  v3db_insertCurrentCustomer,
  v3db_insertSchedCustSalesperson,
} from '@/storage/access/writesOfCustomers';
import {
  v3db_insertProductCategories,
  v3db_insertProducts,
  v3db_insertProjects,
} from '@/storage/access/writesOfProducts';
import { storeMobileModules, v3db_insertModule } from '@/storage/access/writesOfSettings';
import { v3db_insertStockTemplate } from '@/storage/access/writesOfStockTemplates';
import { activeCustomerCode, activeSalesperson } from '@/storage/files/companyList';
import type { Row } from '@/storage/schema/tables';
import { anyRecord, listOf, optional, type Shape, shapeOf } from '../shape';
import { watchWork } from '../watchWork';
import type { CallTitle } from './callTitles';
import { onError, onResponse, type RestFields, v3api_http } from './client';

/**
 * REST calls whose replies are stored. They resolve after everything was stored. If they fail, they show an
 * error with their title and return false.
 */

type Records = readonly ServerRecord[];

const records = listOf(anyRecord);
const customerWithBranches = shapeOf({ customer: optional(anyRecord), branches: records });

/** `none` is returned if the server has no data, and `refused` if it refuses the call. */
const download = async <Data extends object, Kept>(
  title: CallTitle,
  path: string,
  fields: RestFields | undefined,
  data: Shape<Data>,
  store: (data: Data) => Kept | Promise<Kept>,
  none: Kept,
  refused: Kept | false = none,
  signal?: AbortSignal,
): Promise<Kept | false> => {
  const stillAtWork = watchWork();
  const answer = await v3api_http.get(path, fields, data, undefined, signal);
  if (signal?.aborted) return false;
  if (!answer.ok) return onError(title, answer.error);
  if (!stillAtWork()) return false;
  const payload = onResponse(answer.reply);
  if (payload === false) return refused;
  return payload === true ? none : store(payload);
};

const NONE: Records = [];

const own = () => ({ salesperson_id: activeSalesperson(), cust_code: activeCustomerCode() });

export const v3api_getStocks = (category_id: string | number = 0, offset = 0) => {
  const { salesperson_id, cust_code } = own();
  const fields = { category_id, salesperson_id, cust_code, offset };
  return download<Records, Records>(
    'Stock items',
    rest.req_mbl_stock,
    fields,
    records,
    v3db_insertProducts,
    NONE,
  );
};

export const v3api_searchStock = (query = '', category_id: string | number = 0) => {
  const { salesperson_id, cust_code } = own();
  const fields = { salesperson_id, query, cust_code, category_id };
  return download<Records, Records>(
    'Stock Search',
    rest.req_mbl_stock_search,
    fields,
    records,
    v3db_insertProducts,
    NONE,
  );
};

export const v3api_getStockCategory = () => {
  const { salesperson_id, cust_code } = own();
  return download<Records, Records>(
    'Stock Category',
    rest.req_mbl_stock_category,
    { cust_code, salesperson_id },
    records,
    v3db_insertProductCategories,
    NONE,
  );
};

/** Products that the customer has bought; defaults to the current user's customer. */
export const v3api_getCustomerPurchaseHistory = (cust_code?: string) =>
  download<Records, Records>(
    'Stock Info',
    rest.req_mbl_customer_prchs,
    { cust_code: cust_code || own().cust_code },
    records,
    v3db_insertProducts,
    NONE,
  );

/** The customer with its branches; defaults to the current user's customer. `signal` ends the call silently. */
export const v3api_getCurrentCustomer = (cust_code?: string, signal?: AbortSignal): Promise<boolean> =>
  download(
    'Current Customer',
    rest.req_mbl_customer,
    { salesperson_id: own().salesperson_id, cust_code: cust_code || own().cust_code },
    customerWithBranches,
    ({ customer, branches }) => customer !== undefined && v3db_insertCurrentCustomer(customer, branches),
    false,
    false,
    signal,
  );

/** Customers with a scheduled job; 0 for all jobs. */
export const v3api_getCustomerSched = (sched_id: string | number = 0) =>
  download<Records, Records>(
    'Schedule Info',
    rest.req_cust_by_sched,
    { salesperson_id: own().salesperson_id, sched_id },
    records,
    (customers) => {
      v3db_inserCustomer(customers);
      v3db_insertSchedCustSalesperson(customers);
      return customers;
    },
    NONE,
    false,
  );

/**
 * The active templates for the salesperson, a customer or both. `true` means the current user's customer.
 * Returns `undefined` if the call fails.
 */
export const v3api_getStockTemplate = async (
  bySalesperson: boolean,
  customer: string | boolean,
): Promise<readonly Row<'stocktemplate'>[] | undefined> => {
  const { salesperson_id, cust_code } = own();
  const fields = {
    salesperson_id: bySalesperson ? salesperson_id : 0,
    cust_code: customer === true ? cust_code : customer || '',
  };
  const templates = await download<Records, readonly Row<'stocktemplate'>[]>(
    'Stock Template',
    rest.req_mbl_stock_template,
    fields,
    records,
    v3db_insertStockTemplate,
    [],
  );
  return templates || undefined;
};

export const v3api_getProjectByCode = async (project_code: string): Promise<void> => {
  await download(
    'Project Info',
    rest.req_acc_project,
    { project_code },
    records,
    v3db_insertProjects,
    undefined,
  );
};

/** Module settings as `name` and `value`; false if the call fails. */
export const v3api_getModule = () =>
  download<Records, Records | false>(
    'Module',
    rest.req_module_setting,
    undefined,
    records,
    (modules) => {
      v3db_insertModule(modules);
      return modules;
    },
    false,
  );

/** `refresh` applies the stored switches. Resolves after they were applied. */
export const v3api_getMobileModule = (refresh: () => Promise<unknown>): Promise<boolean> =>
  download<Records, boolean>(
    'App Config',
    rest.req_mobile_module,
    { salesperson_id: own().salesperson_id },
    records,
    async (modules) => {
      storeMobileModules(modules);
      await refresh();
      return true;
    },
    false,
  );
