import { randomId } from '@/foundation/helper/ids';
import { ownKey } from '@/storage/schema/ownKey';
import type { CompanyStore } from '@/storage/schema/tables';
import { bagOf, type CountedCustomer, forgetCustomer, keepCustomer, readCustomer } from './counting';
import { entryKey } from './shelfEntries';

/** The bag belongs to one customer: it is saved, or emptied, before another one's shelves are counted. */

export const emptyBag = (db: CompanyStore, owner: number): void =>
  db.write(() => {
    bagOf(db, owner).linked('uom_list').delete();
    bagOf(db, owner).delete();
    forgetCustomer(db, { owner });
  });

/** Saves what was counted as that customer's draft, and leaves an empty bag. */
export const saveBag = (db: CompanyStore, owner: number, { cust_code, cust_name }: CountedCustomer): number =>
  db.write(() => {
    const st_id = randomId();
    const now = new Date();
    const st_items = bagOf(db, owner)
      .all()
      .map(({ uom_list, ...line }) => ({
        ...line,
        cust_code,
        own_key: ownKey(st_id, line.product_code),
        st_id,
        uom_list: uom_list.map((entry) => ({
          ...entry,
          own_key: entryKey(st_id, line.product_code, entry.unit_uom),
        })),
      }));
    db.upsert('saved_stock_take', {
      st_id,
      cust_code,
      cust_company_name: cust_name,
      salesperson_id: owner,
      created_date: now,
      updated_at: now,
      st_items,
    });
    emptyBag(db, owner);
    return st_id;
  });

/**
 * Counts from now on at this customer. What was counted elsewhere is saved for whom it was counted: answers
 * his name then.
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
