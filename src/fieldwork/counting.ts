import {
  KEY_EDIT_STOCKTK,
  KEY_STOCKTAKE_CUSTOMER,
  KEY_STOCKTAKE_CUSTOMER_NAME,
} from '@/foundation/constants/keys';
import { NOT_EXIST } from '@/foundation/constants/values';
import { unlessFull } from '@/platform/unlessFull';
import { prefText, prefTexts, store, storeRows } from '@/storage/access/preferenceRows';
import { activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore, Row } from '@/storage/schema/tables';

/** Identifies the stock take being counted, and its customer. */

export interface Counting {
  readonly owner: number;
  /** A saved stock take. Without it, the bag. */
  readonly st_id?: number;
}

export interface CountedCustomer {
  readonly cust_code: string;
  readonly cust_name: string;
}

/** The fields shared by the lines of the bag and of saved stock takes. */
export type CountedLine = Row<'stock_take_cart'>;
export type ShelfEntry = Row<'stocktakeshelf'>;

/** The stock take shown last, if the device was too full to store it. */
let unstored: Counting | undefined;

/** The stock take whose screen was shown last. The count forms write into it. */
export const countingNow = (db: CompanyStore): Counting => {
  const owner = activeSalesperson();
  if (unstored?.owner === owner) return unstored;
  const st_id = Number(prefText(db, owner, KEY_EDIT_STOCKTK));
  return st_id > 0 ? { owner, st_id } : { owner };
};

export const countInto = (db: CompanyStore, counting: Counting): void => {
  const { owner, st_id } = counting;
  unstored = counting;
  unlessFull(() => {
    store(db, owner, KEY_EDIT_STOCKTK, String(st_id ?? NOT_EXIST));
    unstored = undefined;
  });
};

export const BAG_CUSTOMER = [KEY_STOCKTAKE_CUSTOMER, KEY_STOCKTAKE_CUSTOMER_NAME] as const;

export const bagOf = (db: CompanyStore, salesperson_id: number) =>
  db.from('stock_take_cart').where({ salesperson_id });

/** The user's saved stock take, unless deleted. */
export const savedTake = (db: CompanyStore, { owner, st_id }: Counting) =>
  db.from('saved_stock_take').where({ st_id: st_id ?? 0, salesperson_id: owner, deleted: false });

/** The fields are empty while no customer is selected. A saved stock take has its customer in its record. */
export const readCustomer = (db: CompanyStore, counting: Counting): CountedCustomer => {
  if (counting.st_id !== undefined) {
    const take = savedTake(db, counting).first();
    return { cust_code: take?.cust_code ?? '', cust_name: take?.cust_company_name ?? '' };
  }
  const values = prefTexts(db, counting.owner, BAG_CUSTOMER);
  const [cust_code = '', cust_name = ''] = BAG_CUSTOMER.map((key) => values[key]);
  return { cust_code, cust_name };
};

export const keepCustomer = (db: CompanyStore, counting: Counting, customer: CountedCustomer): void => {
  const { cust_code, cust_name } = customer;
  if (counting.st_id === undefined) {
    const [code, name] = BAG_CUSTOMER;
    storeRows(db, counting.owner, [
      { pref_key: code, pref_name: cust_code },
      { pref_key: name, pref_name: cust_name },
    ]);
    return;
  }
  db.write(() => {
    const take = savedTake(db, counting);
    take.linked('st_items').update({ cust_code });
    take.update({ cust_code, cust_company_name: cust_name });
  });
};

export const readLines = (db: CompanyStore, counting: Counting): readonly CountedLine[] =>
  counting.st_id === undefined
    ? bagOf(db, counting.owner).all()
    : (savedTake(db, counting).first()?.st_items ?? []);
