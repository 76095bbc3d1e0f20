import { countAt, emptyBag, saveBag } from '@/fieldwork/bagCustomer';
import { bagOf, type CountedCustomer, type Counting, readCustomer, savedTake } from '@/fieldwork/counting';
import type { CompanyStore } from '@/storage/schema/tables';

/** Saves a stock take as a draft, or discards it. */

/** Turns the bag into a draft and empties it. A reopened draft is already saved. */
export const saveStockTakeData = (db: CompanyStore, counting: Counting, customer: CountedCustomer): void => {
  if (counting.st_id === undefined) saveBag(db, counting.owner, customer);
  else savedTake(db, counting).update({ updated_at: new Date() });
};

/** Returns a function that brings the counts back. Drafts are only marked as deleted. */
export const clearStockTake = (db: CompanyStore, counting: Counting): (() => void) => {
  const { owner, st_id } = counting;
  if (st_id !== undefined) {
    savedTake(db, counting).update({ deleted: true });
    return () => {
      db.from('saved_stock_take').where({ st_id }).update({ deleted: false });
    };
  }
  const customer = readCustomer(db, counting);
  const lines = bagOf(db, owner).all();
  emptyBag(db, owner);
  return () =>
    db.write(() => {
      countAt(db, owner, customer);
      db.upsert('stock_take_cart', lines);
    });
};
