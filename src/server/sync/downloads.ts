import { NO, type YesNo } from '@/foundation/constants/values';
import { yesNo } from '../verdicts';
import * as company from './catalogue/company';
import * as customer from './catalogue/customers';
import * as product from './catalogue/products';
import { groupLeader } from './groupLeader';
import type { Job, Options } from './Job';
import { inWork } from './work';

/** Data sets one by one, for screens. `NO` when not all of it could be stored. */

const alone =
  (job: Job) =>
  (options?: Options): Promise<YesNo> =>
    inWork<YesNo>(async (work) => yesNo((await job.run(work, options)) !== 'failed'), NO);

export const downloadGeneralInfo = alone(company.generalInfo);
export const downloadMobileSetting = alone(company.settings);
export const downloadSalepersonLogin = alone(company.logins);
export const downloadSalespersonUploadType = alone(company.uploadTypes);
export const downloadWarehouse = alone(company.warehouses);
export const downloadProjectInfo = alone(company.projects);
export const downloadBatchInfo = alone(company.batches);
export const downloadPromotionBanner = alone(company.banners);
export const downloadPromotionAlert = alone(company.alerts);

export const downloadCustomerList = alone(customer.customers);
export const downloadSalespersonCustomerRelationList = alone(customer.relations);
export const downloadMultiSalespersonCustomerBranch = alone(customer.branches);
export const downloadCustomerListByBranchIds = alone(customer.branchCustomers);
export const downloadCustomerInfo = alone(customer.ownCustomer);
export const downloadOutstandingSOMultiSalesperson = alone(customer.outstandingOrders);
export const downloadSalespersonLastSellingPrice = alone(customer.lastSellingPrices);
export const downloadConsignLastRemarkFromServer = alone(customer.consignRemarks);
export const downloadCustDocTemplate = alone(customer.documentTemplates);
export const getLastCheckin = alone(customer.lastCheckins);
/** The customers of those whom the salesperson leads. */
export const downloadEssentials = alone(groupLeader);

export const downloadProductCategory = alone(product.categories);
export const downloadProductGroup = alone(product.groups);
export const downloadProductImages = alone(product.images);
export const downloadEventItems = alone(product.events);
export const downloadProductsByBatch = alone(product.products);
export const downloadProductUOMpriceByBatch = alone(product.unitPrices);
export const downloadSpecialPriceByBatch = alone(product.specialPrices);
export const downloadProductPurchasePrice = alone(product.purchasePrices);
export const downloadProductPackageByBatch = alone(product.packages);

export const newDownloadProductsByBatch = alone(product.probedProducts);
export const newDownloadProductUOMPriceByBatch = alone(product.probedUnitPrices);
export const newDownloadProductSpecialPriceByBatch = alone(product.probedSpecialPrices);
