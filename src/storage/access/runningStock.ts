import { DELETED } from '@/foundation/constants/values';
import { groupBy } from '@/foundation/helper/records';
import { among, sameAsAny } from '../engine/conditions';
import { withCompanyDB } from '../files/activeStore';
import { activeSalesperson } from '../files/companyList';
import { rateOf } from '../readers/units';
import type { CompanyStore, Row } from '../schema/tables';
import { readPreference } from './userPreferences';

/**
 * The stock that the salesperson's saved documents take from each warehouse, until they are sent. The
 * quantity of each line is stored, so that saving, moving or deleting a document again doesn't count it
 * twice.
 */

type Line = Row<'order_item_table'>;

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

interface Taken {
  readonly product_code: string | null;
  readonly quantity: number;
}

/**
 * Adds to the quantities taken by the salesperson's own documents. Returns the products that this warehouse
 * stocks.
 */
const take = (db: CompanyStore, wh_code: string | null, taken: readonly Taken[]): Set<string | null> => {
  const codes = taken.map(({ product_code }) => product_code ?? '');
  const rows = db
    .from('warehouse_stock')
    .where({ wh_code })
    .where(among('product_code', codes))
    .distinct('product_code')
    .pick('uniqueCode', 'product_code', 'mine_qty');
  const quantities = new Map<string | null, number>();
  for (const { product_code, quantity } of taken)
    quantities.set(product_code, (quantities.get(product_code) ?? 0) + quantity);
  const changed = rows.map(({ uniqueCode, product_code, mine_qty }) => ({
    uniqueCode,
    mine_qty: (mine_qty ?? 0) + (quantities.get(product_code) ?? 0),
  }));
  db.upsert('warehouse_stock', changed);
  return new Set(rows.map((row) => row.product_code));
};

/** Returns a document's quantities to stock. Must run within a write. */
export const releaseStock = (db: CompanyStore, doc_id: string): void => {
  const noted = db.from('running_stock_state').where({ doc_id });
  const rows = noted.all();
  for (const wh_code of new Set(rows.map((row) => row.warehouse))) {
    const own = rows.filter((row) => row.warehouse === wh_code);
    const taken = own.map((row) => ({
      product_code: row.product_code,
      quantity: -(row.latest_quantity ?? 0),
    }));
    take(db, wh_code, taken);
  }
  noted.delete();
};

const keyOf = (line: Line): string => `${line.order_id.trim()}${line.order_item_id}`.toUpperCase();

const takeLines = (db: CompanyStore, order_id: string, warehouse: string): void => {
  const lines = db.from('order_item_table').where({ order_id }).all();
  const quantityOf = baseQuantities(db, lines);
  const taken = lines.map((line) => ({
    unique_id: keyOf(line),
    product_code: line.product_code,
    quantity: line.status === DELETED ? 0 : quantityOf(line),
  }));
  const kept = take(db, warehouse, taken);
  const notes = taken.filter(({ product_code }) => kept.has(product_code));
  db.upsert(
    'running_stock_state',
    notes.map(({ unique_id, product_code, quantity }) => ({
      unique_id,
      doc_id: order_id,
      warehouse,
      product_code,
      latest_quantity: quantity,
    })),
  );
};

/** Without a code, the salesperson's default warehouse is used. */
const codeOf = (db: CompanyStore, warehouse: object, salesperson: number): string => {
  if ('wh_code' in warehouse && warehouse.wh_code) return String(warehouse.wh_code);
  return readPreference('warehouse', db, salesperson) ?? '';
};

/**
 * Deducts a saved document from the stock of its warehouse. With `release`, the quantities are returned
 * because the document was sent or is being deleted.
 */
export const adjustWarehouseStock = (
  document: { readonly order_id: string; readonly warehouse?: unknown },
  release = false,
): Promise<void> => {
  const { order_id } = document;
  const warehouse = Object(document.warehouse ?? {});
  const salesperson = activeSalesperson();
  return withCompanyDB(
    (db) =>
      db.write(() => {
        releaseStock(db, order_id);
        const isChosen = Object.keys(warehouse).length > 0;
        if (isChosen && !release) takeLines(db, order_id, codeOf(db, warehouse, salesperson));
      }),
    undefined,
  );
};
