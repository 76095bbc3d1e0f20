/*
 * Turns the jobs of the sync catalogue into functions that download one data set each. `alone`
 * runs a job by itself, and three small wrappers translate plain arguments into its options: whose
 * data to fetch, whether to stay quiet, and whether this is the first download. Jobs that need
 * none of these are passed to `alone` directly. Some names are aliases of the same function, so a
 * change to one also changes the other.
 */
import { REQ_MOBILE_SETTING, REQ_WAREHOUSE_STOCK } from '@/foundation/constants/endpoints';
import { TBL_WAREHOUSE_STOCK } from '@/foundation/constants/tables';
import { NO, type YesNo } from '@/foundation/constants/values';
import { sendAction } from '@/server/action/client';
import { counted, replyOr } from '@/server/request';
import * as company from '@/server/sync/catalogue/company';
import * as customer from '@/server/sync/catalogue/customers';
import { by, byAction, listIn } from '@/server/sync/catalogue/parts';
import * as product from '@/server/sync/catalogue/products';
import { dataSet } from '@/server/sync/dataSet';
import { alone } from '@/server/sync/downloads';
import { groupLeader } from '@/server/sync/groupLeader';
import type { Job } from '@/server/sync/Job';
import { storeWarehouseStock } from '@/server/writers/products';
import { activeSalesperson } from '@/storage/files/companyList';
import { wholeNumber } from '@/storage/readers/wholeNumber';

/** Downloads of single data sets. They return `NO` if not everything could be stored. */

export {
  downloadCustomerInfo,
  downloadGeneralInfo,
  downloadPromotionBanner,
  downloadSalespersonCustomerRelationList,
} from '@/server/sync/downloads';

/** `person` is the login id of a team member, or 0 for the user. `full` requests everything, not only changes. */
const ofPerson =
  (job: Job) =>
  (person: string | number = 0, full = false): Promise<YesNo> =>
    alone(job)({ person: wholeNumber(person), full });

/** `quiet` suppresses the message about the download. */
const withMessage =
  (job: Job) =>
  (quiet = false): Promise<YesNo> =>
    alone(job)({ quiet });

/** `isFirst` also stores document numbers, or the default warehouse. */
const firstOrLater =
  (job: Job) =>
  (isFirst = false): Promise<YesNo> =>
    alone(job, isFirst)();

/** With `raw`, returns the server's reply without storing it. */
export const downloadMobileSetting = (raw = false): Promise<unknown> =>
  raw
    ? replyOr(counted(sendAction(REQ_MOBILE_SETTING, { salesperson_id: activeSalesperson() })), NO)
    : alone(company.settings)();
/**
 * `isFirst` is an argument of `alone` itself, not one of the run's options, so the job is wrapped
 * anew on each call.
 */
export const downloadSalepersonLogin = firstOrLater(company.logins);
export const downloadSalespersonUploadType = alone(company.uploadTypes);
export const downloadWarehouse = firstOrLater(company.warehouses);
export const downloadProjectInfo = alone(company.projects);
export const downloadBatchInfo = alone(company.batches);

export const downloadPromotionAlert = alone(company.alerts);

export const downloadCustomerListByBranchIds = alone(customer.branchCustomers);

/**
 * Called without arguments, this requests only the changes for the user. For example,
 * `downloadCustomerList('12', true)` requests everything for the team member with login id 12.
 */
export const downloadCustomerList = ofPerson(customer.customers);
export const downloadMultiSalespersonCustomerBranch = ofPerson(customer.branches);
export const downloadOutstandingSOMultiSalesperson = ofPerson(customer.outstandingOrders);
/**
 * Runs the same job as `downloadOutstandingSOMultiSalesperson`, but without the `person` and
 * `full` arguments.
 */
export const downloadOutstandingSO = alone(customer.outstandingOrders);
export const downloadSalespersonCustomerBranch = alone(customer.branches);
export const downloadSalespersonLastSellingPrice = alone(customer.lastSellingPrices);
export const downloadConsignLastRemarkFromServer = alone(customer.consignRemarks);
export const downloadCustDocTemplate = alone(customer.documentTemplates);
/**
 * Despite its name this runs a download and reports its success. It doesn't return the visits.
 */
export const getLastCheckin = alone(customer.lastCheckins);
/** Downloads the customers of the salesperson's team. */
export const downloadEssentials = alone(groupLeader);
/**
 * An alias: it downloads just as much as `downloadEssentials`.
 */
export const downloadEssentialsMinimal = downloadEssentials;

export const downloadProductCategory = alone(product.categories);
export const downloadProductGroup = alone(product.groups);
/**
 * Takes a plain boolean: `downloadProductImages(true)` runs the job with `{ quiet: true }`.
 */
export const downloadProductImages = withMessage(product.images);
export const downloadEventItems = alone(product.events);
export const downloadProductsByBatch = withMessage(product.products);
export const downloadProducts = downloadProductsByBatch;
export const downloadProductUOMpriceByBatch = withMessage(product.unitPrices);
export const downloadProductUOMpriceList = downloadProductUOMpriceByBatch;
export const downloadSpecialPriceByBatch = alone(product.specialPrices);
export const downloadProductPurchasePrice = alone(product.purchasePrices);
export const downloadProductPackageByBatch = alone(product.packages);

/**
 * Defined here from its parts: the request sends the date, start and size of a page, the rows are
 * taken from `warehouseStockList` in the reply, and `storeWarehouseStock` writes them. The name in
 * `listIn` must match the reply, or no rows are found.
 */
export const downloadWarehouseStock = alone(
  dataSet({
    label: 'dwn_opt_8',
    request: byAction(REQ_WAREHOUSE_STOCK, ({ date, start, size }) => ({ date, start, size })),
    rowsIn: listIn('warehouseStockList'),
    store: by(storeWarehouseStock),
    pageSize: 5000,
    log: TBL_WAREHOUSE_STOCK,
  }),
);

/**
 * Runs a different job from `downloadProductsByBatch` and isn't wrapped by `withMessage`, so a
 * plain boolean can't be passed to silence it.
 */
export const newDownloadProductsByBatch = alone(product.probedProducts);
export const newDownloadProductUOMPriceByBatch = alone(product.probedUnitPrices);
export const newDownloadProductSpecialPriceByBatch = alone(product.probedSpecialPrices);
