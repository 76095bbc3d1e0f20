/*
 * Stores products, their stock, prices and pictures, each list through a writer that takes the
 * database as a parameter. The `insert` functions wrap such writers for the active company.
 * Products found online take a separate path through `storeOnlineProducts`, where one invalid
 * record fails the whole batch instead of being skipped.
 */
import { YES } from '@/foundation/constants/values';
import { withoutReplaced } from '@/storage/access/rows/formerProducts';
import {
  pictureRow,
  productRow,
  specialPriceRow,
  stockRow,
  unitPriceRow,
} from '@/storage/access/rows/products';
import { trimmed, whole } from '@/storage/access/rows/recordColumns';
import { storeOnlineProducts } from '@/storage/access/rows/storeOnlineProducts';
import { storeEach } from '@/storage/access/storeEach';
import { recordsOf, type ServerRecord } from '@/storage/access/toRow';
import { withCompanyDB } from '@/storage/files/activeStore';
import { intoActiveDB, type Writer, writerOf } from './writer';

/** Products with stock, prices and pictures. */

const storeAll = writerOf('product_table', productRow, 'product_code');
/**
 * `withoutReplaced` has to run before the upsert, which would otherwise let an inactive product
 * overwrite an active one with the same code.
 */
export const storeProducts: Writer = (db, list, salesperson) =>
  storeAll(db, withoutReplaced(db, recordsOf(list)), salesperson);

/** New stock records are shown with their product only after it was downloaded again. */
export const storeWarehouseStock = writerOf('warehouse_stock', stockRow, 'uniqueCode');
export const storeSpecialPrices = writerOf('product_special_price', specialPriceRow);
export const storeUnitPrices = writerOf('product_uom_price_table', unitPriceRow, 'product_uom_price_id');

/** Default pictures are also stored with their product. */
export const storePictures: Writer = (db, list) =>
  db.write(() => {
    // The trimmed code is added to each picture because the products below are found by it.
    const pictures = recordsOf(list).map((record) => ({
      ...pictureRow(record),
      product_code: trimmed(record, 'product_code'),
    }));
    storeEach(db, 'product_image_table', pictures);
    const updated_at = new Date();
    // A picture without a product code is still stored in its own table, but there is no product
    // to show it with.
    const shown = pictures.filter(
      (picture) => picture.product_code && picture.product_default_image === 1 && picture.active_status === 1,
    );
    storeEach(
      db,
      'product_table',
      shown.map(({ product_id, product_code, image_url }) => ({
        product_id,
        product_code,
        search_def_image: image_url,
        updated_at,
      })),
    );
    return YES;
  });

export const insertProductList = intoActiveDB(storeProducts);
export const insertWarehouseStock = intoActiveDB(storeWarehouseStock);

/** Stores products found online, all or none. Returns the active ones, or `null` if they can't be stored. */
export const insertNetworkItems = <Item extends ServerRecord>(
  items: readonly Item[] | null,
): Promise<Item[] | null> =>
  withCompanyDB<Item[] | null>((db) => {
    if (!Array.isArray(items)) return null;
    // If this throws, the `null` given to `withCompanyDB` as its fallback is the result, so the
    // filter below runs after a complete store only.
    storeOnlineProducts(db, recordsOf(items));
    // Returns the caller's own objects, not the stored rows.
    return items.filter((item) => whole(item, 'product_status') === 1);
  }, null);
