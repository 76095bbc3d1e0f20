/*
 * Puts together the lists of steps for first downloads, updates of one area and the daily sync. A
 * step joins a job with the jobs named in its `after`, and marks it as needed if a first download
 * can't count as done without it. The lists for company, customers and products are shared by
 * several plans, so a change to one of them reaches each plan that spreads it. Plans that depend
 * on the active customer or on a flag are functions, while the others are fixed when the module
 * loads.
 */
import {
  TBL_BATCH_INFO,
  TBL_CUST_DOC_TMPL,
  TBL_CUSTOMER_BRANCH,
  TBL_MOBILE_SETTING,
  TBL_PROJECT_INFO,
} from '@/foundation/constants/tables';
import { flags, isOn } from '@/foundation/state/flags';
import { isActiveCustomer } from '@/storage/files/companyList';
import * as company from './catalogue/company';
import * as customer from './catalogue/customers';
import * as product from './catalogue/products';
import { groupLeader } from './groupLeader';
import type { Job } from './Job';
import type { Step } from './steps';

/** The data sets of each download. Slow ones come last, so that the user can start working earlier. */

const needed = (job: Job, ...after: readonly Job[]): Step => ({ job, after, isNeeded: true });
/**
 * Leaves `isNeeded` unset. If only such steps are missing, `noteMissing` already records the first
 * download as done.
 */
const wanted = (job: Job, ...after: readonly Job[]): Step => ({ job, after });

/** Options for a user's first download. */
export interface DownloadOptions {
  readonly downloadPriceHistory: boolean;
  readonly downloadImage: boolean;
  readonly downloadDocTemplate: boolean;
}

export const NOTHING_MORE: DownloadOptions = {
  downloadPriceHistory: false,
  downloadImage: false,
  downloadDocTemplate: false,
};

/**
 * Names two jobs under `behind`, which `syncAll` lists under `after` for the same job instead.
 */
const documentTemplates: Step = {
  ...wanted(customer.documentTemplates, customer.customers, customer.relations),
  behind: [customer.branchCustomers, groupLeader],
};

const forCompany: readonly Step[] = [
  needed(company.generalInfo),
  needed(company.settings),
  needed(company.logins),
  wanted(company.uploadTypes),
  wanted(company.projects),
  wanted(company.warehouses, company.logins, company.settings),
];

/**
 * `groupLeader` names company jobs that aren't in this list. The plan that spreads it may lack
 * some of them: `customerUpdate` adds the settings but not the logins.
 */
const forCustomers: readonly Step[] = [
  needed(customer.customers),
  needed(customer.relations),
  wanted(groupLeader, company.settings, company.logins, customer.customers, customer.relations),
  wanted(customer.branches),
  wanted(customer.branchCustomers, customer.branches),
  wanted(customer.outstandingOrders),
  wanted(customer.lastCheckins),
];

/**
 * Batches are a company job but are loaded here with the products. `companyUpdate` and `syncAll`
 * add them on their own, because `forCompany` doesn't contain them.
 */
const forProducts: readonly Step[] = [
  needed(product.categories),
  wanted(product.groups),
  wanted(product.packages),
  wanted(product.events),
  wanted(company.batches),
  needed(product.products),
  needed(product.unitPrices),
  wanted(product.specialPrices),
  wanted(product.purchasePrices),
];

/**
 * The options only add wanted steps, so they don't affect when the first download counts as done.
 * Pictures come at the very end.
 */
export const forNewStaff = (options: DownloadOptions): readonly Step[] => [
  ...forCompany,
  ...forCustomers,
  wanted(customer.consignRemarks),
  ...(options.downloadPriceHistory ? [wanted(customer.lastSellingPrices)] : []),
  ...(options.downloadDocTemplate ? [documentTemplates] : []),
  ...forProducts,
  ...(options.downloadImage ? [wanted(product.images)] : []),
];

/** Customers' devices don't need the logins of staff. */
const forSelfOrder: readonly Step[] = [needed(company.generalInfo), needed(company.settings)];

export const forNewCustomer: readonly Step[] = [
  ...forSelfOrder,
  needed(customer.ownCustomer),
  wanted(company.alerts),
  wanted(company.banners),
];

/**
 * A function, because the active customer can change while the app runs. The choice is made anew
 * on every call.
 */
export const companyUpdate = (): readonly Step[] =>
  isActiveCustomer() ? forSelfOrder : [...forCompany, wanted(company.batches), wanted(customer.lastCheckins)];

/**
 * The flag is read on every call, so document templates are left out or included according to its
 * current value.
 */
export const customerUpdate = (): readonly Step[] => [
  needed(company.settings),
  ...forCustomers,
  ...(isOn(flags.app_last_doc) ? [documentTemplates] : []),
];

/**
 * All data that changes daily. Each set waits for those it depends on. Pictures, purchase prices, groups,
 * packages and last prices are updated separately.
 */
export const syncAll: readonly Step[] = [
  ...forCompany,
  wanted(company.batches),
  ...forCustomers,
  wanted(
    customer.documentTemplates,
    customer.customers,
    customer.relations,
    customer.branchCustomers,
    groupLeader,
  ),
  wanted(product.categories),
  wanted(product.probedProducts),
  wanted(product.probedUnitPrices),
  wanted(product.probedSpecialPrices),
];

/**
 * Data sets that are always downloaded as a whole, and the table names under which their time is recorded.
 */
export const NOTED_WHOLE: ReadonlyMap<Job, string> = new Map([
  [company.settings, TBL_MOBILE_SETTING],
  [company.projects, TBL_PROJECT_INFO],
  [company.batches, TBL_BATCH_INFO],
  [customer.branches, TBL_CUSTOMER_BRANCH],
  [customer.documentTemplates, TBL_CUST_DOC_TMPL],
]);

/** The steps of a first download for these jobs. */
export const stepsFor = (jobs: readonly Job[]): readonly Step[] => {
  // All options are on, so that optional jobs are found too if they were still missing when the
  // app was closed.
  const everything = { downloadPriceHistory: true, downloadImage: true, downloadDocTemplate: true };
  // Keyed by job, so a job in both plans appears once. The general info, for example, keeps its
  // place from the customer's plan but takes the step from the staff's plan.
  const steps = new Map([...forNewCustomer, ...forNewStaff(everything)].map((step) => [step.job, step]));
  // The result follows the order of the plans, not that of `jobs`. Jobs that are in neither plan,
  // such as `product.probedProducts`, are dropped. The `after` of a step stays complete even if it
  // names jobs that aren't asked for here.
  return [...steps.values()].filter(({ job }) => jobs.includes(job));
};

export const productUpdate: readonly Step[] = [wanted(company.projects), ...forProducts];
