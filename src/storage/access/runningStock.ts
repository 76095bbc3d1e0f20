import { DELETED } from '@/foundation/constants/values';
import { groupBy } from '@/foundation/helper/records';
import { among, sameAsAny } from '../engine/conditions';
import { activeSalesperson } from '../files/companyList';
import { rateOf } from '../readers/units';
import type { CompanyStore, Row } from '../schema/tables';
import { readPreference } from './userPreferences';

/**
 * The stock that the salesperson's saved documents take from each warehouse, until they are sent. The
 * quantity of each line is stored, so that saving, moving or deleting a document again doesn't count it
 * twice.
 */

type Line = Pick<
  Row<'order_item_table'>,
  'order_id' | 'order_item_id' | 'product_code' | 'quantity' | 'unit_uom' | 'status'
>;

/** Converts line quantities to the base unit. */
const baseQuantities = (db: CompanyStore, lines: readonly Line[]): ((line: Line) => number) => {
  const codeOf = ({ product_code }: Pick<Line, 'product_code'>): string => product_code?.toUpperCase() ?? '';
  const units = db
    .from('product_uom_price_table')
    .where(sameAsAny('product_code', lines.map(codeOf)))
    .where({ active_status: 1 })
    .pick('product_code', 'product_uom', 'product_uom_rate');
  const unitsOf = groupBy(units, codeOf);
  return (line) => line.quantity * rateOf(unitsOf[codeOf(line)] ?? [], line.unit_uom);
};

/** What a line takes from a warehouse. */
type Taken = Omit<Row<'running_stock_state'>, 'doc_id'>;

const byProduct = (taken: readonly Taken[]): ReadonlyMap<string | null, number> => {
  const quantities = new Map<string | null, number>();
  for (const { product_code, latest_quantity } of taken)
    quantities.set(product_code, (quantities.get(product_code) ?? 0) + (latest_quantity ?? 0));
  return quantities;
};

/**
 * Replaces what a document takes from a warehouse. Returns the lines whose products this warehouse stocks.
 * Rows whose figure stays the same aren't written.
 */
const replaceIn = (
  db: CompanyStore,
  wh_code: string | null,
  before: readonly Taken[],
  now: readonly Taken[],
): readonly Taken[] => {
  const [released, used] = [byProduct(before), byProduct(now)];
  const codes = [...released.keys(), ...used.keys()].map((code) => code ?? '');
  // With a condition on the warehouse, SQLite would read all products in it.
  const everywhere = db
    .from('warehouse_stock')
    .where(among('product_code', codes))
    .pick('uniqueCode', 'product_code', 'wh_code', 'mine_qty');
  const here = everywhere.filter((row) => row.wh_code === wh_code);
  const stocked = new Map(here.reverse().map((row) => [row.product_code, row]));
  const changed = [...stocked.values()].flatMap(({ uniqueCode, product_code, mine_qty: last }) => {
    const others = (last ?? 0) - (released.get(product_code) ?? 0);
    const mine_qty = others + (used.get(product_code) ?? 0);
    return mine_qty === last ? [] : [{ uniqueCode, mine_qty }];
  });
  db.upsert('warehouse_stock', changed);
  return now.filter(({ product_code }) => stocked.has(product_code));
};

const replaceTaken = (db: CompanyStore, doc_id: string, now: readonly Taken[]): void => {
  const noted = db.from('running_stock_state').where({ doc_id });
  const before = noted.pick('unique_id', 'warehouse', 'product_code', 'latest_quantity');
  const warehouses = new Set([...before, ...now].map(({ warehouse }) => warehouse));
  const kept = [...warehouses].flatMap((code) => {
    const here = ({ warehouse }: Taken): boolean => warehouse === code;
    return replaceIn(db, code, before.filter(here), now.filter(here));
  });
  if (JSON.stringify(kept) === JSON.stringify(before)) return;
  noted.delete();
  db.upsert(
    'running_stock_state',
    kept.map((line) => ({ ...line, doc_id })),
  );
};

/** Returns a document's quantities to stock. Must run within a write. */
export const releaseStock = (db: CompanyStore, doc_id: string): void => replaceTaken(db, doc_id, []);

const keyOf = (line: Line): string => `${line.order_id.trim()}${line.order_item_id}`.toUpperCase();

const takenBy = (db: CompanyStore, order_id: string, warehouse: string): Taken[] => {
  const lines = db
    .from('order_item_table')
    .where({ order_id })
    .pick('order_id', 'order_item_id', 'product_code', 'quantity', 'unit_uom', 'status');
  const quantityOf = baseQuantities(db, lines);
  return lines.map((line) => ({
    unique_id: keyOf(line),
    warehouse,
    product_code: line.product_code,
    latest_quantity: line.status === DELETED ? 0 : quantityOf(line),
  }));
};

/** Without a code, the salesperson's default warehouse is used. */
const codeOf = (db: CompanyStore, warehouse: object, salesperson: number): string => {
  if ('wh_code' in warehouse && warehouse.wh_code) return String(warehouse.wh_code);
  return readPreference('warehouse', db, salesperson) ?? '';
};

export interface TakingDocument {
  readonly order_id: string;
  readonly warehouse?: unknown;
}

/** Deducts a saved document from the stock of its warehouse. Must run within a write. */
export const takeStock = (db: CompanyStore, { order_id, warehouse }: TakingDocument): void => {
  const from = Object(warehouse ?? {});
  const isTaking = Object.keys(from).length > 0;
  replaceTaken(db, order_id, isTaking ? takenBy(db, order_id, codeOf(db, from, activeSalesperson())) : []);
};
