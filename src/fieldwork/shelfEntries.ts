/*
 * Writes and deletes the counts of a stock take, which is either the user's bag or, if `st_id` is
 * set, a saved one. Saving builds a line and an entry from the product and unit, then merges them
 * into what is stored, so the counts in other units stay. Both public writers do their reading and
 * writing inside one `db.write`. Entry keys are derived from the stock take, product and unit.
 */
import { isSameCode } from '@/foundation/helper/isSameCode';
import { among, same } from '@/storage/engine/conditions';
import { ownKey } from '@/storage/schema/ownKey';
import type { CompanyStore, Product } from '@/storage/schema/tables';
import { bagOf, type CountedLine, type Counting, type ShelfEntry, savedTake } from './counting';

/** The counts of one product in one unit. A product's entries form a line of the stock take. */

/** The values entered for one unit. */
export type ShelfCount = Omit<ShelfEntry, 'own_key' | 'random_id' | 'unit_uom' | 'notify_pic'>;

export type CountedProduct = Pick<
  Product,
  'product_code' | 'product_name' | 'product_remark' | 'product_desc'
>;

/** Includes the stock take, because two stock takes can count the same unit of a product. */
const entryKey = (of: string | number, product_code: string, unit: string | null): string =>
  ownKey(ownKey(of, product_code), (unit ?? '').trim().toLowerCase());

/** The lines of a count as a saved stock take keeps them. */
export const linesOfTake = <Counted extends Omit<CountedLine, 'own_key'>>(
  st_id: number,
  lines: readonly Counted[],
) =>
  lines.map(({ uom_list, ...line }) => ({
    ...line,
    own_key: ownKey(st_id, line.product_code),
    st_id,
    uom_list: uom_list.map((entry) => ({
      ...entry,
      own_key: entryKey(st_id, line.product_code, entry.unit_uom),
    })),
  }));

/**
 * Keeps the keys of the bag apart from those of saved stock takes: user 2 counts under `bag 2`,
 * while stock take 2 uses the plain number.
 */
const bagKey = (owner: number): string => `bag ${owner}`;

interface Line extends CountedProduct {
  readonly cust_code: string;
}

interface Entry {
  readonly own_key: string;
  readonly unit_uom: string;
}

const bagLine = (db: CompanyStore, owner: number, product_code: string) =>
  bagOf(db, owner).where({ product_code });

const savedLine = (db: CompanyStore, st_id: number, product_code: string) =>
  db.from('saved_stocktake_items').where({ st_id }).where(same('product_code', product_code.trim()));

export const lineOf = (
  db: CompanyStore,
  { owner, st_id }: Counting,
  product_code: string,
): CountedLine | undefined =>
  st_id === undefined ? bagLine(db, owner, product_code).first() : savedLine(db, st_id, product_code).first();

/** Links an existing row without writing it again. */
const keyOf = ({ own_key }: { readonly own_key: string }) => ({ own_key });

const saveInBag = (db: CompanyStore, salesperson_id: number, line: Line, entry: Entry): void => {
  const stored = bagLine(db, salesperson_id, line.product_code).first();
  // Replaces the entry of the same unit: if PCS and CTN are stored and PCS is saved, CTN is linked
  // by its key and the new PCS entry follows it.
  const others = stored?.uom_list.filter(({ unit_uom }) => !isSameCode(unit_uom, entry.unit_uom)) ?? [];
  db.upsert('stock_take_cart', { ...line, salesperson_id, uom_list: [...others.map(keyOf), entry] });
};

const saveInTake = (db: CompanyStore, counting: Required<Counting>, line: Line, entry: Entry): void => {
  const { owner: salesperson_id, st_id } = counting;
  const stored = savedLine(db, st_id, line.product_code).first();
  // A product that is new to the stock take is added through the parent. The existing lines are
  // named by key, so they stay in `st_items`.
  if (!stored) {
    const lines = savedTake(db, counting).linked('st_items').pick('own_key');
    const own_key = ownKey(st_id, line.product_code);
    const added = { ...line, own_key, st_id, salesperson_id, uom_list: [entry] };
    db.upsert('saved_stock_take', { st_id, st_items: [...lines.map(keyOf), added] });
    return;
  }
  const known = stored.uom_list.find(({ unit_uom }) => isSameCode(unit_uom, entry.unit_uom));
  // The stored key comes last and wins over the derived one, so the known row is updated and no
  // second entry for the unit appears.
  if (known) db.upsert('stocktakeshelf', { ...entry, ...keyOf(known) });
  else {
    const uom_list = [...stored.uom_list.map(keyOf), entry];
    db.upsert('saved_stocktake_items', { ...keyOf(stored), uom_list });
  }
};

/** Returns false without writing if the saved stock take no longer exists. */
export const saveShelfEntry = (
  db: CompanyStore,
  { owner, st_id }: Counting,
  { product, unit, cust_code }: { product: CountedProduct; unit: string; cust_code: string },
  count: ShelfCount,
): boolean =>
  db.write(() => {
    // Picks the fields one by one, because the caller may pass a whole product row, whose other
    // fields don't belong in a line.
    const { product_code, product_name, product_remark, product_desc } = product;
    const line = { cust_code, product_code, product_name, product_remark, product_desc };
    // The fixed fields follow `count` and override it. TEA counted in PCS gets the `random_id`
    // TEAPCS, and each save sets `notify_pic` back to false.
    const entry = {
      ...count,
      own_key: entryKey(st_id ?? bagKey(owner), product_code, unit),
      random_id: product_code + unit,
      unit_uom: unit,
      notify_pic: false,
    };
    if (st_id === undefined) saveInBag(db, owner, line, entry);
    else if (savedTake(db, { owner, st_id }).exists()) saveInTake(db, { owner, st_id }, line, entry);
    else return false;
    return true;
  });

/** Deletes the line too if this was its last entry. */
export const deleteShelfEntry = (
  db: CompanyStore,
  counting: Counting,
  product_code: string,
  unit: string,
): void =>
  db.write(() => {
    const { owner, st_id } = counting;
    const line = st_id === undefined ? bagLine(db, owner, product_code) : savedLine(db, st_id, product_code);
    const entries = line.first()?.uom_list ?? [];
    const gone = entries.filter(({ unit_uom }) => isSameCode(unit_uom, unit));
    const keys = gone.map(({ own_key }) => own_key);
    db.from('stocktakeshelf').where(among('own_key', keys)).delete();
    // With PCS and CTN stored, deleting CTN removes one of two entries and keeps the line;
    // deleting PCS then removes one of one, and the line goes too. A line without entries is also
    // deleted, but an unknown unit leaves a line with entries alone.
    if (gone.length === entries.length) line.delete();
  });
