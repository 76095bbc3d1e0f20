/*
 * Keeps a salesperson's bag tied to one customer. The customer's code and name are stored as
 * preferences, and moving to another customer first turns a filled bag into a draft for the
 * earlier one. Each change runs inside one `db.write`.
 */
import { EMPTY } from '@/foundation/constants/flags';
import { KEY_STOCKTAKE_CUSTOMER, KEY_STOCKTAKE_CUSTOMER_NAME } from '@/foundation/constants/keys';
import { randomId } from '@/foundation/helper/ids';
import { prefValues, storeRows } from '@/storage/access/preferenceRows';
import { ownKey } from '@/storage/schema/ownKey';
import type { CompanyStore } from '@/storage/schema/tables';

/** Whose shelves are being counted. */

interface Counted {
  readonly cust_code: string;
  readonly cust_name: string;
}

const bagOf = (db: CompanyStore, salesperson_id: number) =>
  db.from('stock_take_cart').where({ salesperson_id });

/** Saves what was counted as that customer's draft, and leaves an empty bag. */
export const saveBag = (db: CompanyStore, owner: number, { cust_code, cust_name }: Counted): void =>
  db.write(() => {
    const st_id = randomId();
    const now = new Date();
    // The copies need keys of their own, built from the new draft's id, so that they don't share
    // keys with the bag or with another draft.
    const ofTake = (code: string): string => ownKey(st_id, code);
    db.upsert('saved_stock_take', {
      st_id,
      cust_code,
      cust_company_name: cust_name,
      salesperson_id: owner,
      created_date: now,
      updated_at: now,
      st_items: bagOf(db, owner)
        .all()
        .map(({ uom_list, ...line }) => ({
          ...line,
          own_key: ofTake(line.product_code),
          st_id,
          uom_list: uom_list.map((entry) => ({ ...entry, own_key: ofTake(entry.random_id) })),
        })),
    });
    // The units are reached through their lines, so they go first. Once the lines are deleted,
    // this query would find none.
    bagOf(db, owner).linked('uom_list').delete();
    bagOf(db, owner).delete();
  });

/**
 * Counts from now on at this customer. What was counted elsewhere is saved for whom it was counted: answers
 * his name then.
 */
export const countAt = (db: CompanyStore, owner: number, customer: Counted): string | undefined =>
  db.write(() => {
    const values = prefValues(db, owner, [KEY_STOCKTAKE_CUSTOMER, KEY_STOCKTAKE_CUSTOMER_NAME]);
    const before = {
      cust_code: values[KEY_STOCKTAKE_CUSTOMER] ?? EMPTY,
      cust_name: values[KEY_STOCKTAKE_CUSTOMER_NAME] ?? EMPTY,
    };
    // With no customer recorded, or the same one, the bag stays as it is and simply goes on.
    const isOther = before.cust_code !== EMPTY && before.cust_code !== customer.cust_code;
    // An empty bag leaves no draft behind.
    const isSaved = isOther && bagOf(db, owner).exists();
    if (isSaved) saveBag(db, owner, before);
    storeRows(db, owner, [
      { pref_key: KEY_STOCKTAKE_CUSTOMER, pref_name: customer.cust_code },
      { pref_key: KEY_STOCKTAKE_CUSTOMER_NAME, pref_name: customer.cust_name },
    ]);
    // Moving from A to B with a filled bag answers A's name, or the code if the name is empty. A
    // second call for B answers `undefined`.
    return isSaved ? before.cust_name || before.cust_code : undefined;
  });
