/*
 * Runs 150 random changes to three documents through the real stock functions and through a plain
 * model held in maps. After each step the figures of all warehouse rows must equal the model's, so
 * a failure shows up at the step that caused it. Documents persist between steps, which lets lines
 * change, documents move between warehouses and deleted ones come back.
 */
import { expect, it } from 'vitest';
import { randomFrom } from '@/app/testLives';
import { openEmptyCompany } from '../files/testCompanyFile';
import { releaseStock, takeStock } from './runningStock';

const WAREHOUSES = ['A', 'B'];
const PRODUCTS = ['TEA', 'MILK', 'RICE', 'SALT'];
/** The warehouse doesn't stock everything. */
const STOCKED = ['A TEA', 'A MILK', 'A RICE', 'B TEA', 'B SALT'];

interface Line {
  readonly product_code: string;
  readonly quantity: number;
  readonly status: number;
}

/** Returns all of a document's quantities to stock, then takes all of them again. */
const simpleStock = () => {
  const mine = new Map(STOCKED.map((place) => [place, 0]));
  const taken = new Map<string, Map<string, number>>();
  return {
    mine,
    adjust: (id: string, warehouse: string, lines: readonly Line[]): void => {
      // Subtracts the old total and then adds the new one, in this order, because floating-point
      // results depend on the order of the sums.
      for (const [place, quantity] of taken.get(id) ?? []) mine.set(place, (mine.get(place) ?? 0) - quantity);
      const now = new Map<string, number>();
      for (const { product_code, quantity, status } of lines) {
        const place = `${warehouse} ${product_code}`;
        // Lines of the same product are added up before they reach the stock. A line whose status
        // isn't 0 counts as 0, and places that aren't stocked are skipped.
        if (mine.has(place)) now.set(place, (now.get(place) ?? 0) + (status === 0 ? quantity : 0));
      }
      for (const [place, quantity] of now) mine.set(place, (mine.get(place) ?? 0) + quantity);
      taken.set(id, now);
    },
  };
};

it('takes the same from stock as calculating each document anew, to the last digit', async () => {
  const db = await openEmptyCompany();
  db.upsert(
    'warehouse_stock',
    STOCKED.map((uniqueCode) => {
      const [wh_code, product_code] = uniqueCode.split(' ');
      return { uniqueCode, wh_code, product_code };
    }),
  );
  const random = randomFrom(7);
  const oneOf = <Value>(values: readonly Value[]) => values[Math.floor(random() * values.length)] as Value;
  const simple = simpleStock();
  const documents = new Map<string, Line[]>();

  for (let step = 0; step < 150; step += 1) {
    const order_id = oneOf(['SO-1', 'SO-2', 'SO-3']);
    // About nine documents in ten use A (0.8 + 0.2 × 0.5); the rest go to B, so a document often
    // changes its warehouse and must be released from the former one.
    const warehouse = random() < 0.8 ? 'A' : oneOf(WAREHOUSES);
    const isDeleted = random() < 0.1;
    // Most lines stay as they are. Quantities like 0.1 show differences in rounding.
    const kept = (documents.get(order_id) ?? []).map((line) =>
      random() < 0.7 ? line : { ...line, quantity: Math.round(random() * 50) / 10, status: oneOf([0, 0, 1]) },
    );
    const added = { product_code: oneOf(PRODUCTS), quantity: Math.round(random() * 50) / 10, status: 0 };
    const lines = isDeleted ? [] : kept.length < 8 && random() < 0.5 ? [...kept, added] : kept;
    documents.set(order_id, lines);

    db.from('order_item_table').where({ order_id }).delete();
    // Line ids follow the place in the list: place 3 of SO-2 gets 203. No unit rates are stored,
    // and the model takes quantities unconverted.
    db.upsert(
      'order_item_table',
      lines.map((line, place) => ({
        ...line,
        order_id,
        order_item_id: Number(order_id.slice(3)) * 100 + place,
        random: String(place),
        sub_total: 0,
        unit_uom: '',
      })),
    );
    const document = { order_id, warehouse: { wh_code: warehouse } };
    db.write(() => (isDeleted ? releaseStock(db, order_id) : takeStock(db, document)));
    simple.adjust(order_id, warehouse, lines);
    const mine = db.from('warehouse_stock').pick('uniqueCode', 'mine_qty');
    expect(new Map(mine.map((row) => [row.uniqueCode, row.mine_qty]))).toEqual(simple.mine);
  }
});
