/*
 * Joins the units that products are sold in with what has been counted of them, for a whole list
 * at once. Counts come from the bag or the reopened draft, units from the price table.
 */
import { bagOf, type CountedLine, countingNow } from '@/fieldwork/counting';
import { sameAsAny } from '@/storage/engine/conditions';
import type { CompanyStore } from '@/storage/schema/tables';

/** A product's unit, with its counts if there are any. */
export interface CountedUnit {
  readonly unit: string;
  /**
   * Missing means not counted, which differs from a count of 0.
   */
  readonly counted?: { readonly current: number; readonly suggested: number };
}

type UnitsOf = (product_code: string) => readonly CountedUnit[];

/**
 * Lets codes match despite different case or outer spaces: " Tea" and "TEA" both become "tea".
 */
const keyOf = (text: string | null): string => (text ?? '').trim().toLowerCase();

const linesOf = (db: CompanyStore, codes: readonly string[]): readonly CountedLine[] => {
  const { owner, st_id } = countingNow(db);
  const ofThese = sameAsAny('product_code', codes);
  return st_id === undefined
    ? bagOf(db, owner).where(ofThese).all()
    : db.from('saved_stocktake_items').where({ st_id }).where(ofThese).all();
};

/** The units of all listed products by product code, with one query per table. */
export const readUnits = (
  db: CompanyStore,
  codes: readonly string[],
): Readonly<Record<string, readonly CountedUnit[]>> => {
  // Keys look like "tea ctn". If two entries share a key, the later one wins.
  const counts = new Map(
    linesOf(db, codes).flatMap(({ product_code, uom_list }) =>
      uom_list.map((entry) => [`${keyOf(product_code)} ${keyOf(entry.unit_uom)}`, entry] as const),
    ),
  );
  const units: Record<string, CountedUnit[]> = {};
  // Only active units are listed, so a count in an inactive unit doesn't appear.
  const prices = db
    .from('product_uom_price_table')
    .where(sameAsAny('product_code', codes))
    .where({ active_status: 1 })
    .pick('product_code', 'product_uom');
  for (const { product_code, product_uom } of prices) {
    const code = keyOf(product_code);
    const entry = counts.get(`${code} ${keyOf(product_uom)}`);
    const counted = entry && {
      current: entry.current_quantity ?? 0,
      suggested: entry.suggested_quantity ?? 0,
    };
    units[code] = [...(units[code] ?? []), { unit: product_uom ?? '', counted }];
  }
  return units;
};

/**
 * Answers an empty list while nothing is read yet, and for products without active units.
 */
export const unitsIn =
  (units: ReturnType<typeof readUnits> | undefined): UnitsOf =>
  (product_code) =>
    units?.[keyOf(product_code)] ?? [];
