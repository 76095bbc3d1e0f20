/*
 * Picks the records out of reply lists, then converts and stores them inside `storeReply`.
 * Failures while storing are reported rather than thrown, and callers get no sign of them.
 */
import { categoryRow } from './rows/catalogue';
import { withStoredPictures } from './rows/storedPictures';
import { storeOnlineProducts } from './rows/storeOnlineProducts';
import { storeGood, storeRecords } from './storeEach';
import { storeReply } from './storeReply';
import { recordsOf, type ServerRecord, toRow } from './toRow';

/** Stores products, categories and projects from REST replies. */

export const v3db_insertProducts = <List>(products: List): List => {
  // Products without a code are left out before storing, but the list returned still has them.
  const known = recordsOf(products).filter((product) => product.product_code);
  storeReply((db) => storeGood(db, known, (part) => storeOnlineProducts(db, part)), 0);
  return products;
};

export const v3db_insertProductCategories = <List>(categories: List): List => {
  storeReply((db) => {
    // Runs inside the callback because it needs the database, and before `categoryRow` converts
    // the records.
    const records = withStoredPictures(db, recordsOf(categories));
    return storeRecords(db, 'category_table', records, categoryRow);
  }, false);
  return categories;
};

export const v3db_insertProjects = (projects: unknown): void => {
  const rowOf = (project: ServerRecord) => toRow('project_info', project);
  storeReply((db) => storeRecords(db, 'project_info', recordsOf(projects), rowOf), false);
};
