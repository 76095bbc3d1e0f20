/*
 * Finds out how many rows of a data set are stored, and fetches those that the server has but the
 * device lacks. Each entry of `RECOVERIES` joins a way to count and list the stored rows with the
 * request and the writer for the missing ones. Comparing `count` with the server's number in
 * `inCloud` tells whether something is missing. `recover` then sends the stored keys, takes the
 * list out of the reply and writes it in slices.
 */
import type { TextKey } from '@/foundation/texts/UiTexts';
import { report } from '@/platform/report';
import { among, gt } from '@/storage/engine/conditions';
import type { Query } from '@/storage/engine/Query';
import { activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore, FieldOf, TableName, Tables } from '@/storage/schema/tables';
import { type DataCount, type DataFix, downloadMissingData } from '../pages/account';
import { storeCategories, storePurchasePrices } from '../writers/catalogue';
import { storeCustomers } from '../writers/customers';
import { storeProducts, storeSpecialPrices, storeUnitPrices } from '../writers/products';
import { storeOutstandingOrders } from '../writers/salesRecords';
import { by, listIn, withPictures } from './catalogue/parts';
import { ownCustomerIds, relate } from './catalogue/relate';
import type { DataSet } from './dataSet';
import { inSlices } from './slices';
import { inWork, noteShown } from './work';

/** Data sets whose missing rows can be fetched separately. */

type Keys = (string | number | null)[];

interface StoredRows {
  readonly count: (db: CompanyStore) => number;
  /** Keys of the stored rows, from which the server determines the missing ones. */
  readonly keys: (db: CompanyStore) => Keys;
}

export interface Recovery extends StoredRows {
  readonly label: TextKey;
  /** Field with the number of rows on the server. */
  readonly inCloud: keyof DataCount;
  /**
   * Sent with the request to name the kind of data. The name of the list isn't enough, since
   * products and purchase prices both arrive as `productList`.
   */
  readonly fix: DataFix;
  /** Name of the list in the reply. */
  readonly list: string;
  readonly store: DataSet['store'];
}

/**
 * The table may contain rows of other salespeople, which the server doesn't count. `rowsIn` leaves them out.
 * Rows with the same `id` are one record whose code has changed.
 */
const inTable = <T extends TableName>(
  table: T,
  key: FieldOf<T>,
  rowsIn: (db: CompanyStore) => Query<Tables, T> = (db) => db.from(table),
  id = key,
): StoredRows => ({
  // Rows whose `id` isn't above 0 can't be matched, so each counts as one record. The others count
  // once per `id`. With 10 rows, 8 of them with an `id` and two of those sharing one, the result
  // is 10 - 8 + 7 = 9.
  count: (db) => {
    const known = rowsIn(db).where(gt(id, 0));
    return rowsIn(db).count() - known.count() + known.distinct(id).count();
  },
  // Lists the key of every row, also of those that share an `id`. There can therefore be more keys
  // than `count` returns.
  keys: (db) =>
    rowsIn(db)
      .pick(key)
      .map((row) => row[key] as Keys[number]),
});

/**
 * The conditions on the salesperson are built on every call, so they follow a change of the active
 * one. The tests expect customers to be the first entry.
 */
export const RECOVERIES: readonly Recovery[] = [
  {
    label: 'cust',
    ...inTable(
      'customer_table',
      'cust_code',
      (db) => db.from('customer_table').where(among('cust_id', ownCustomerIds(db, activeSalesperson()))),
      'cust_id',
    ),
    inCloud: 'custInCloud',
    fix: 'customer',
    list: 'customerList',
    // The relation to the salesperson is restored along with the customer. Without it the row
    // would be stored but still be missing from the count, which covers only the ids from
    // `ownCustomerIds`.
    store: (work, rows) => {
      relate(work, rows, work.salesperson);
      return storeCustomers(work.db, rows, work.salesperson);
    },
  },
  {
    label: 'category',
    ...inTable('category_table', 'category_id'),
    inCloud: 'categoryInCloud',
    fix: 'category',
    list: 'categoryList',
    store: withPictures('category_image_url', storeCategories),
  },
  {
    label: 'product',
    ...inTable('product_table', 'product_code', undefined, 'product_id'),
    inCloud: 'productInCloud',
    fix: 'product',
    list: 'productList',
    store: withPictures('image_url', storeProducts),
  },
  {
    label: 'purchase_price',
    ...inTable('product_purchase_price', 'id'),
    inCloud: 'purchasePriceInCloud',
    fix: 'purchasePrice',
    list: 'productList',
    store: by(storePurchasePrices),
  },
  {
    label: 'default_price',
    ...inTable('product_uom_price_table', 'product_uom_price_id'),
    inCloud: 'defPriceInCloud',
    fix: 'price',
    list: 'productUOMProceList',
    store: by(storeUnitPrices),
  },
  {
    label: 'price_tag',
    ...inTable('product_special_price', 'product_price_id'),
    inCloud: 'priceTagInCloud',
    fix: 'priceTag',
    list: 'productPriceList',
    store: by(storeSpecialPrices),
  },
  {
    label: 'out_so',
    ...inTable('outstanding_so', 'so_docno', (db) =>
      db.from('outstanding_so').where({ so_salesperson_id: activeSalesperson() }),
    ),
    inCloud: 'outSoInCloud',
    fix: 'outso',
    list: 'outstandingList',
    store: by(storeOutstandingOrders),
  },
];

/** Fetches and stores missing rows. Returns false if that fails. */
export const recover = ({ keys, fix, list, store }: Recovery): Promise<boolean> =>
  inWork(async (work) => {
    try {
      // The keys are read right before the request, so a repeated attempt asks only for what is
      // still missing.
      const result = await downloadMissingData(fix, keys(work.db));
      const rows = result && listIn(list)({ result });
      // Without a result or the expected list, nothing has been written and the attempt counts as
      // failed. An empty array isn't a failure and passes.
      if (!rows) return false;
      // All slices are written through the same `parts`, which is saved once after the last one.
      // If a slice throws, `save` is skipped.
      const parts = work.db.inParts();
      await inSlices(rows, (slice) =>
        parts.write(() => {
          store(work, slice, 0);
          noteShown(work);
        }),
      );
      parts.save();
      return true;
    } catch (error) {
      // Callers see only `false`, so the cause has to be reported here.
      report(error, `recovering ${fix}`);
      return false;
    }
  }, false);
