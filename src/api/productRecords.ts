/*
 * Connects the functions that store server data with the active company database, and books the
 * stock of saved documents. `intoActiveDB` turns a store function into one that callers can use
 * without having a database at hand. Stock changes run inside `db.write`, and the `release` flag
 * decides between taking and returning.
 */
import { storeEvents, storeGroups, storePackages, storePurchasePrices } from '@/server/writers/catalogue';
import { storePictures, storeSpecialPrices, storeUnitPrices } from '@/server/writers/products';
import { inResult, intoActiveDB } from '@/server/writers/writer';
import { releaseStock, type TakingDocument, takeStock } from '@/storage/access/runningStock';
import { withCompanyDB } from '@/storage/files/activeStore';
import { activeEvents } from '@/storage/readers/bundleEvents';
import type { Row } from '@/storage/schema/tables';

/** Stores products, prices and stock from the server. */

export { getProductActualQty } from '@/server/writers/actualQuantity';
export { insertProductCategory } from '@/server/writers/catalogue';
export { insertNetworkItems, insertProductList, insertWarehouseStock } from '@/server/writers/products';

/**
 * Deducts a saved document from stock, or returns its quantities with `release`. The stored lines count, not
 * those given.
 */
export const adjustWarehouseStock = (
  document: TakingDocument,
  _lines?: unknown,
  release = false,
): Promise<void> =>
  withCompanyDB(
    (db) => db.write(() => (release ? releaseStock(db, document.order_id) : takeStock(db, document))),
    undefined,
  );

/**
 * The insert functions from here on differ in the store function they wrap. A new kind of record
 * needs its own store function and one more line like these.
 */
export const insertProductPurchasePrice = intoActiveDB(storePurchasePrices);
export const insertProductGroup = intoActiveDB(storeGroups);
export const insertProductPackage = intoActiveDB(storePackages);
export const insertEventItems = intoActiveDB(storeEvents);

/**
 * `activeEvents` is itself the callback, so it receives the database as its argument.
 */
export const getEventItems = (): Promise<Row<'bundle_events'>[]> => withCompanyDB(activeEvents, []);

export const insertProductSpecialPrice = intoActiveDB(storeSpecialPrices);
export const insertProductImages = intoActiveDB(storePictures);
/**
 * Unlike its neighbours, this one passes a second argument, which `inResult` makes from a key. The
 * spelling of that key is data, so it must not be tidied up like a name.
 */
export const insertProductUOMpriceList = intoActiveDB(storeUnitPrices, inResult('productUOMProceList'));
