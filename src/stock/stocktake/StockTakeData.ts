import { countAt, emptyBag, saveBag } from '@/fieldwork/bagCustomer';
import { bagOf, type CountedCustomer, type Counting, readCustomer, savedTake } from '@/fieldwork/counting';
import { visitText } from '@/fieldwork/visitTexts';
import { unqArr } from '@/foundation/helper/records';
import { notifySaved } from '@/foundation/notifySaved';
import type { CompanyStore } from '@/storage/schema/tables';

/** Saves a stock take as a draft, or discards it. */

/** Turns the bag into a draft and empties it. A reopened draft is already saved. */
export const saveStockTakeData = (db: CompanyStore, counting: Counting, customer: CountedCustomer): void => {
  if (counting.st_id === undefined) saveBag(db, counting.owner, customer);
  else savedTake(db, counting).update({ updated_at: new Date() });
};

/** Returns a function that brings the counts back beside newer ones. Drafts are only marked as deleted. */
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
  return () => {
    const savedFor = db.write(() => {
      const other = countAt(db, owner, customer);
      const since = new Map(
        bagOf(db, owner)
          .all()
          .map((line) => [line.product_code, line.uom_list]),
      );
      const restored = lines.map((line) => {
        const entries = [...(since.get(line.product_code) ?? []), ...line.uom_list];
        return { ...line, uom_list: unqArr(entries, 'own_key') };
      });
      db.upsert('stock_take_cart', restored);
      return other;
    });
    if (savedFor) void notifySaved(visitText('count_saved', { customer: savedFor }));
  };
};
