import { REQ_WAREHOUSE_STOCK } from '@/foundation/constants/endpoints';
import { TBL_WAREHOUSE_STOCK } from '@/foundation/constants/tables';
import * as company from '@/server/sync/catalogue/company';
import * as customer from '@/server/sync/catalogue/customers';
import { by, byAction, listIn } from '@/server/sync/catalogue/parts';
import * as product from '@/server/sync/catalogue/products';
import { dataSet } from '@/server/sync/dataSet';
import { alone } from '@/server/sync/downloads';
import { groupLeader } from '@/server/sync/groupLeader';
import { storeWarehouseStock } from '@/server/writers/products';

/** Downloads of single data sets. They return `NO` if not everything could be stored. */

export {
  downloadCustomerInfo,
  downloadCustomerList,
  downloadGeneralInfo,
  downloadMultiSalespersonCustomerBranch,
  downloadPromotionBanner,
  downloadSalespersonCustomerRelationList,
} from '@/server/sync/downloads';

export const downloadMobileSetting = alone(company.settings);
export const downloadSalepersonLogin = alone(company.logins);
export const downloadSalespersonUploadType = alone(company.uploadTypes);
export const downloadWarehouse = alone(company.warehouses);
export const downloadProjectInfo = alone(company.projects);
export const downloadBatchInfo = alone(company.batches);

export const downloadPromotionAlert = alone(company.alerts);

export const downloadCustomerListByBranchIds = alone(customer.branchCustomers);

export const downloadOutstandingSOMultiSalesperson = alone(customer.outstandingOrders);
export const downloadOutstandingSO = downloadOutstandingSOMultiSalesperson;
export const downloadSalespersonCustomerBranch = alone(customer.branches);
export const downloadSalespersonLastSellingPrice = alone(customer.lastSellingPrices);
export const downloadConsignLastRemarkFromServer = alone(customer.consignRemarks);
export const downloadCustDocTemplate = alone(customer.documentTemplates);
export const getLastCheckin = alone(customer.lastCheckins);
/** Downloads the customers of the salesperson's team. */
export const downloadEssentials = alone(groupLeader);
export const downloadEssentialsMinimal = downloadEssentials;

export const downloadProductCategory = alone(product.categories);
export const downloadProductGroup = alone(product.groups);
export const downloadProductImages = alone(product.images);
export const downloadEventItems = alone(product.events);
export const downloadProductsByBatch = alone(product.products);
export const downloadProducts = downloadProductsByBatch;
export const downloadProductUOMpriceByBatch = alone(product.unitPrices);
export const downloadProductUOMpriceList = downloadProductUOMpriceByBatch;
export const downloadSpecialPriceByBatch = alone(product.specialPrices);
export const downloadProductPurchasePrice = alone(product.purchasePrices);
export const downloadProductPackageByBatch = alone(product.packages);

export const downloadWarehouseStock = alone(
  dataSet({
    label: 'dwn_opt_8',
    ask: byAction(REQ_WAREHOUSE_STOCK, ({ date, start, size }) => ({ date, start, size })),
    rowsIn: listIn('warehouseStockList'),
    store: by(storeWarehouseStock),
    pageSize: 5000,
    log: TBL_WAREHOUSE_STOCK,
  }),
);

export const newDownloadProductsByBatch = alone(product.probedProducts);
export const newDownloadProductUOMPriceByBatch = alone(product.probedUnitPrices);
export const newDownloadProductSpecialPriceByBatch = alone(product.probedSpecialPrices);
