import { storeEvents, storeGroups, storePackages, storePurchasePrices } from '@/server/writers/catalogue';
import { storePictures, storeSpecialPrices, storeUnitPrices } from '@/server/writers/products';
import { inResult, intoActiveDB } from '@/server/writers/writer';
import { withCompanyDB } from '@/storage/files/activeStore';
import { activeEvents } from '@/storage/readers/bundleEvents';
import type { Row } from '@/storage/schema/tables';

/** Stores products, prices and stock from the server. */

export { getProductActualQty } from '@/server/writers/actualQuantity';
export { insertProductCategory } from '@/server/writers/catalogue';
export { insertNetworkItems, insertProductList, insertWarehouseStock } from '@/server/writers/products';
export { adjustWarehouseStock } from '@/storage/access/runningStock';

export const insertProductPurchasePrice = intoActiveDB(storePurchasePrices);
export const insertProductGroup = intoActiveDB(storeGroups);
export const insertProductPackage = intoActiveDB(storePackages);
export const insertEventItems = intoActiveDB(storeEvents);

export const getEventItems = (): Promise<Row<'bundle_events'>[]> => withCompanyDB(activeEvents, []);

export const insertProductSpecialPrice = intoActiveDB(storeSpecialPrices);
export const insertProductImages = intoActiveDB(storePictures);
export const insertProductUOMpriceList = intoActiveDB(storeUnitPrices, inResult('productUOMProceList'));
