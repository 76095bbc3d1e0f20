import { DUMMY_DATE } from '@/foundation/constants/values';
import { dummyDate } from '@/foundation/helper/dates';
import { groupBy } from '@/foundation/helper/records';
import { among, not, sameAsAny, sameAsStored } from '../engine/conditions';
import { type CompanyStore, type FieldOf, type TableName, tables } from '../schema/tables';
import { asNumber, asText } from './toRow';

/**
 * When a code changes, some back offices send the prices and stock anew and leave the former rows open; others
 * keep their rows. Rows that were renamed on the device therefore stay in force until one that was sent for the
 * present code takes their place.
 */

/** Rows that are equal in these fields take each other's place. */
const PLACES = {
  product_uom_price_table: ['product_code', 'product_uom'],
  product_special_price: ['product_code', 'product_uom', 'quantity', 'cust_code', 'price_cat'],
  warehouse_stock: ['product_code', 'wh_code'],
} as const satisfies { readonly [T in TableName]?: readonly FieldOf<T>[] };

type Replaceable = keyof typeof PLACES;

/** A row of any of these tables. */
interface Stored {
  readonly [field: string]: unknown;
  readonly product_code: string | null;
  readonly updated_at?: Date | null;
  readonly date_from?: Date | null;
  readonly date_to?: Date | null;
}

const keyIn = (name: Replaceable) => tables[name].key as FieldOf<Replaceable>;

const placeOf = (name: Replaceable, row: Stored): string =>
  PLACES[name].map((field) => asText(row[field]).trim().toLowerCase()).join('\n');

const noteOf = (name: Replaceable, row: Stored) => ({
  table: name,
  row_key: String(row[keyIn(name)]),
  sent: row.updated_at ?? null,
});

/** Call this before the codes in a field are replaced. */
export const noteRenamed = (
  db: CompanyStore,
  table: TableName,
  field: string,
  former: readonly string[],
): void => {
  if (!(table in PLACES)) return;
  const name = table as Replaceable;
  // A closed row is in force again only if the back office sends it.
  const open: readonly Stored[] = db
    .from(name)
    .where({ active_status: 1 })
    .where(among(field as FieldOf<Replaceable>, former))
    .all();
  db.upsert(
    'renamed_row',
    open.map((row) => noteOf(name, row)),
  );
};

const isOpen = (date: Date | null | undefined): boolean => !date || dummyDate(date) === DUMMY_DATE;
const startOf = ({ date_from }: Stored): number => (isOpen(date_from) ? 0 : Number(date_from));
const endOf = ({ date_to }: Stored): number => (isOpen(date_to) ? Infinity : Number(date_to));

/** A price for some days only must not end one that is valid longer. */
const lastsAsLong = (row: Stored, former: Stored): boolean =>
  startOf(row) <= Math.max(startOf(former), Date.now()) && endOf(row) >= endOf(former);

/** Only rows that are equal in these codes can take each other's place. */
const codesIn = (name: Replaceable) =>
  PLACES[name].filter((field) => field === 'product_code' || field === 'cust_code') as FieldOf<Replaceable>[];

/** Queries ignore only the case of A to Z. */
const spellingsOf = (code: string): string[] => [code, code.toLowerCase(), code.toUpperCase()];

/** Renamed rows with the row that has taken their place. */
const replacedIn = (db: CompanyStore, name: Replaceable): (readonly [Stored, Stored])[] => {
  const key = keyIn(name);
  const codes = codesIn(name);
  const open = db.from(name).where({ active_status: 1 });
  const notes = db.from('renamed_row').where({ table: name });
  const isNoted = among(key, notes.valuesOf('row_key'));
  const isRenamed = (...fields: FieldOf<Replaceable>[]) =>
    sameAsStored(fields, open.where(isNoted).valuesOf(...fields));
  // All codes may have changed at once, and a product can have prices for thousands of customers. Only those for which
  // something was sent are read. The product comes first because it has an index.
  const sent: readonly Stored[] = open
    .where(isRenamed('product_code'), not(isNoted), isRenamed(...codes))
    .all();
  const sentCodes = (field: FieldOf<Replaceable>) => sent.flatMap((row) => spellingsOf(asText(row[field])));
  const formers: readonly Stored[] = open
    .where(...codes.map((field) => sameAsAny(field, sentCodes(field))))
    .all();
  const keys = formers.map((row) => String(row[key]));
  const noted = notes.where(among('row_key', keys)).pick('row_key', 'sent');
  const times = new Map(noted.map((note) => [note.row_key, Number(note.sent)]));
  // The back office has sent the others again, so it keeps its rows.
  const renamed = formers.filter((row) => Number(row.updated_at ?? null) === times.get(String(row[key])));
  const sentFor = groupBy(sent, (row) => placeOf(name, row));
  return renamed.flatMap((former) => {
    const present = sentFor[placeOf(name, former)]?.find((row) => lastsAsLong(row, former));
    return present ? [[former, present] as const] : [];
  });
};

/** Ends renamed rows whose place was taken. It only searches if one of these tables has changed since. */
export const endReplaced = (db: CompanyStore): void => {
  for (const name of Object.keys(PLACES) as Replaceable[]) {
    const replaced = db.keep(`replaced ${name}`, '', () => replacedIn(db, name));
    if (replaced.length === 0) continue;
    const notes = replaced.map(([former]) => noteOf(name, former));
    const keys = notes.map((note) => note.row_key);
    const rows = db.from(name).where(among(keyIn(name), keys));
    db.write(() => {
      if (name === 'warehouse_stock') {
        for (const [former, present] of replaced) {
          const uniqueCode = asText(present.uniqueCode);
          // It may have taken the place of several rows.
          const mine_qty = asNumber(former.mine_qty) + asNumber(db.get(name, uniqueCode)?.mine_qty);
          db.upsert(name, { uniqueCode, mine_qty });
        }
        rows.delete();
      } else {
        // The back office counts them, too.
        rows.update({ active_status: 0 });
      }
      db.from('renamed_row').where({ table: name }).where(among('row_key', keys)).delete();
    });
  }
};
