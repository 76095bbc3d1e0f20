/*
 * Turns lists from the server into rows of the catalogue tables. Most writers only pair a table
 * with a function that builds its rows; packages need their own, because what is stored under the
 * same code has to go first.
 */
import { categoryRow, groupRow, packageRow, purchasePriceRow } from '@/storage/access/rows/catalogue';
import { eventRow } from '@/storage/access/rows/events';
import { trimmed } from '@/storage/access/rows/recordColumns';
import { storeGood } from '@/storage/access/storeEach';
import { recordsOf } from '@/storage/access/toRow';
import { among } from '@/storage/engine/conditions';
import { intoActiveDB, outcomeOfList, type Writer, writerOf } from './writer';

/** Categories, groups, packages, bundles and purchase prices. */

export const storeCategories = writerOf('category_table', categoryRow, 'category_id');
export const storePurchasePrices = writerOf('product_purchase_price', purchasePriceRow, 'pr_id');
export const storeEvents = writerOf('bundle_events', eventRow);

export const storeGroups = writerOf('product_group_table_v2', groupRow);

/** Packages are sent with all their lines, so the old ones are deleted. */
export const storePackages: Writer = (db, list) => {
  const packages = recordsOf(list);
  return outcomeOfList(
    packages,
    storeGood(db, packages, (part) => {
      const codes = part.map((record) => trimmed(record, 'pkg_code'));
      // Must run before the upsert, which could not remove a line by itself: if a package had
      // lines A and B and now comes with A only, B would stay. Only the codes of this part are
      // touched.
      db.from('product_package').where(among('pkg_code', codes)).linked('pkg_dtl').delete();
      db.upsert('product_package', part.map(packageRow));
    }),
  );
};

export const insertProductCategory = intoActiveDB(storeCategories);
