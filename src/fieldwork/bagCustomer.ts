import { randomId } from '@/foundation/helper/ids';
import type { Entered } from '@/navigation/askWhoseItIs';
import { removeKeys } from '@/storage/access/preferenceRows';
import type { CompanyStore } from '@/storage/schema/tables';
import {
  BAG_CUSTOMER,
  bagOf,
  type CountedCustomer,
  countingNow,
  keepCustomer,
  readCustomer,
} from './counting';
import { linesOfTake } from './shelfEntries';
import { visitText } from './visitTexts';

/** The bag holds the counts of one customer. It is saved or emptied before the next customer's. */

export const emptyBag = (db: CompanyStore, owner: number): void =>
  db.write(() => {
    bagOf(db, owner).linked('uom_list').delete();
    bagOf(db, owner).delete();
    removeKeys(db, owner, BAG_CUSTOMER);
  });

/** Saves the bag as a draft for the customer and empties it. */
export const saveBag = (db: CompanyStore, owner: number, { cust_code, cust_name }: CountedCustomer): number =>
  db.write(() => {
    const st_id = randomId();
    const now = new Date();
    const lines = bagOf(db, owner).all();
    db.upsert('saved_stock_take', {
      st_id,
      cust_code,
      cust_company_name: cust_name,
      salesperson_id: owner,
      created_date: now,
      updated_at: now,
      st_items: linesOfTake(st_id, lines).map((line) => ({ ...line, cust_code })),
    });
    emptyBag(db, owner);
    return st_id;
  });

/**
 * Sets the customer of the bag. Counts for another customer are saved first; in that case, returns that
 * customer's name.
 */
export const countAt = (db: CompanyStore, owner: number, customer: CountedCustomer): string | undefined =>
  db.write(() => {
    const before = readCustomer(db, { owner });
    const isOther = before.cust_code !== '' && before.cust_code !== customer.cust_code;
    const isSaved = isOther && bagOf(db, owner).exists();
    if (isSaved) saveBag(db, owner, before);
    keepCustomer(db, { owner }, customer);
    return isSaved ? before.cust_name || before.cust_code : undefined;
  });

/** The counts in the bag; another customer of a saved stock take is a correction. */
export const enteredCounts = (db: CompanyStore): Entered | undefined => {
  const { owner, st_id } = countingNow(db);
  if (st_id !== undefined || !bagOf(db, owner).exists()) return undefined;
  const customer = readCustomer(db, { owner });
  return {
    customer,
    otherwise: visitText('keeps_counts', { customer: customer.cust_name }),
    startOver: () => saveBag(db, owner, customer),
    isKept: true,
  };
};
