import { DELETED, NOT_EXIST } from '@/foundation/constants/flags';
import { KEY_DEFAULT_WAREHOUSE } from '@/foundation/constants/keys';
import { prefValue } from '@/storage/access/preferenceRows';
import { same } from '@/storage/engine/conditions';
import { withActiveDB } from '@/storage/files/activeStore';
import { activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore, Row } from '@/storage/schema/tables';

/**
 * What the salesperson's saved documents take from each warehouse before the server knows of them. Each
 * line's part is noted, so that a document can be saved again, moved, sent or deleted without counting twice.
 */

/** The line's quantity in the unit in which stock is counted. */
const baseQuantity = (db: CompanyStore, line: Row<'order_item_table'>): number => {
  const unit = db
    .from('product_uom_price_table')
    .where(same('product_code', line.product_code ?? ''))
    .where({ product_uom: line.unit_uom, active_status: 1 })
    .first();
  return line.quantity * (unit?.product_uom_rate ?? 1);
};

/** Adds to what the own documents take; false when the warehouse doesn't keep the product. */
const take = (
  db: CompanyStore,
  wh_code: string | null,
  product_code: string | null,
  quantity: number,
): boolean => {
  const stock = db.from('warehouse_stock').where({ wh_code, product_code }).limit(1);
  const [row] = stock.pick('mine_qty');
  if (row) stock.update({ mine_qty: (row.mine_qty ?? 0) + quantity });
  return row !== undefined;
};

const giveBack = (db: CompanyStore, doc_id: string): void => {
  const noted = db.from('running_stock_state').where({ doc_id });
  for (const { warehouse, product_code, latest_quantity } of noted.all())
    take(db, warehouse, product_code, -(latest_quantity ?? 0));
  noted.delete();
};

const keyOf = (line: Row<'order_item_table'>): string =>
  `${line.order_id.trim()}${line.order_item_id}`.toUpperCase();

const takeLines = (db: CompanyStore, order_id: string, warehouse: string): void => {
  for (const line of db.from('order_item_table').where({ order_id }).all()) {
    const { product_code } = line;
    const latest_quantity = line.status === DELETED ? 0 : baseQuantity(db, line);
    if (!take(db, warehouse, product_code, latest_quantity)) continue;
    db.upsert('running_stock_state', {
      unique_id: keyOf(line),
      doc_id: order_id,
      warehouse,
      product_code,
      latest_quantity,
    });
  }
};

/** One that names no code stands for the warehouse that the salesperson is offered first. */
const codeOf = (db: CompanyStore, warehouse: object, salesperson: number): string => {
  if ('wh_code' in warehouse && warehouse.wh_code) return String(warehouse.wh_code);
  const first = prefValue(db, salesperson, KEY_DEFAULT_WAREHOUSE);
  return first === NOT_EXIST ? '' : (first ?? '');
};

/**
 * Notes what a saved document takes from its warehouse or, with `release`, gives it back because the
 * document was sent or is being deleted.
 */
export const adjustWarehouseStock = (
  document: { readonly order_id: string; readonly warehouse?: unknown },
  release = false,
): Promise<void> => {
  const { order_id } = document;
  const warehouse = Object(document.warehouse ?? {});
  const salesperson = activeSalesperson();
  return withActiveDB(
    (db) =>
      db.write(() => {
        giveBack(db, order_id);
        const isChosen = Object.keys(warehouse).length > 0;
        if (isChosen && !release) takeLines(db, order_id, codeOf(db, warehouse, salesperson));
      }),
    undefined,
  );
};
