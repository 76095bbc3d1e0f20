import { flags, isOn } from '@/foundation/state/flags';
import * as company from './catalogue/company';
import * as customer from './catalogue/customers';
import * as product from './catalogue/products';
import { groupLeader } from './groupLeader';
import type { Job } from './Job';
import type { Step } from './steps';

/** Which data sets belong to which download. Those that take long come last: the others let people work. */

const needed = (job: Job, ...after: readonly Job[]): Step => ({ job, after, isNeeded: true });
const wanted = (job: Job, ...after: readonly Job[]): Step => ({ job, after });

/** What the user adds to his first download. */
export interface DownloadOptions {
  readonly downloadPriceHistory: boolean;
  readonly downloadImage: boolean;
  readonly downloadDocTemplate: boolean;
}

const documentTemplates = wanted(customer.documentTemplates, customer.customers, customer.relations);

const forCompany: readonly Step[] = [
  needed(company.generalInfo),
  needed(company.settings),
  needed(company.logins),
  wanted(company.uploadTypes),
  wanted(company.projects),
  wanted(company.warehouses, company.logins, company.settings),
];

const forCustomers: readonly Step[] = [
  needed(customer.customers),
  needed(customer.relations),
  wanted(groupLeader, company.settings, company.logins, customer.customers, customer.relations),
  wanted(customer.branches),
  wanted(customer.branchCustomers, customer.branches),
  wanted(customer.outstandingOrders),
  wanted(customer.lastCheckins),
];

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

export const forNewStaff = (options: DownloadOptions): readonly Step[] => [
  ...forCompany,
  ...forCustomers,
  wanted(customer.consignRemarks),
  ...(options.downloadPriceHistory ? [wanted(customer.lastSellingPrices)] : []),
  ...(options.downloadDocTemplate ? [documentTemplates] : []),
  ...forProducts,
  ...(options.downloadImage ? [wanted(product.images)] : []),
];

export const forNewCustomer: readonly Step[] = [
  needed(company.generalInfo),
  needed(company.settings),
  needed(company.logins),
  needed(customer.ownCustomer),
  wanted(company.alerts),
  wanted(company.banners),
];

export const companyUpdate: readonly Step[] = [
  ...forCompany,
  wanted(company.batches),
  wanted(customer.lastCheckins),
];

export const customerUpdate = (): readonly Step[] => [
  needed(company.settings),
  ...forCustomers,
  ...(isOn(flags.app_last_doc) ? [documentTemplates] : []),
];

export const productUpdate: readonly Step[] = [wanted(company.projects), ...forProducts];
