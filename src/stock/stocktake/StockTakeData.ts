import { emptyBag, saveBag } from '@/fieldwork/bagCustomer';
import { type CountedCustomer, type Counting, forgetCustomer, savedTake } from '@/fieldwork/counting';
import type { CompanyStore } from '@/storage/schema/tables';

/** What becomes of a stock take: a draft, or nothing. */

/** The bag becomes a draft and is empty again; a draft that was counted on is one already. */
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

/** A draft is only marked as deleted. */
export const clearStockTake = (db: CompanyStore, counting: Counting): void =>
  db.write(() => {
    if (counting.st_id === undefined) {
      emptyBag(db, counting.owner);
      return;
    }
    savedTake(db, counting).update({ deleted: true });
    forgetCustomer(db, counting);
  });
