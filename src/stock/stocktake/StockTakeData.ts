import { emptyBag, saveBag } from '@/fieldwork/bagCustomer';
import { type CountedCustomer, type Counting, forgetCustomer, savedTake } from '@/fieldwork/counting';
import type { CompanyStore } from '@/storage/schema/tables';

/** Saves a stock take as a draft, or discards it. */

/** Turns the bag into a draft and empties it. A reopened draft is already saved. */
export const saveStockTakeData = (db: CompanyStore, counting: Counting, customer: CountedCustomer): void =>
  db.write(() => {
    if (counting.st_id === undefined) {
      saveBag(db, counting.owner, customer);
      return;
    }
    const { cust_code, cust_name: cust_company_name } = customer;
    const take = savedTake(db, counting);
    take.linked('st_items').update({ cust_code });
    take.update({ cust_code, cust_company_name, updated_at: new Date() });
    forgetCustomer(db, counting);
  });

/** Drafts are only marked as deleted. */
export const clearStockTake = (db: CompanyStore, counting: Counting): void =>
  db.write(() => {
    if (counting.st_id === undefined) {
      emptyBag(db, counting.owner);
      return;
    }
    savedTake(db, counting).update({ deleted: true });
    forgetCustomer(db, counting);
  });
