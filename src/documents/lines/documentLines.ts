import { DELETED } from '@/foundation/constants/values';
import { among } from '@/storage/engine/conditions';
import type { CompanyStore, Draft, Row } from '@/storage/schema/tables';
import type { OrderItemObj } from '../records';
import { updateTotals } from '../updateTotals';
import { partsOf } from './lineParts';

/** Lines of saved documents. */

/** Updates the document's list of its lines. */
const listLines = (db: CompanyStore, order_id: string): void => {
  const items = db.from('order_item_table').where({ order_id }).pick('order_item_id');
  db.upsert('order_table', { order_id, items });
};

const idOf = (line: Pick<OrderItemObj, 'order_item_id'>): number => line.order_item_id;

/**
 * The server derives the ids of free items and members from their position after the line. Positions beyond
 * the remaining `count` are sent as deleted lines until they are used again.
 */
const leftPlaces = (
  { order_id, order_item_id, random, children, is_exchange }: Row<'order_item_table'>,
  count: number,
) =>
  children.slice(count).map((child, at) => ({
    order_id,
    order_item_id: order_item_id + count + at + 1,
    random,
    product_code: child.child_code,
    product_name: child.child_name,
    quantity: child.child_qty ?? 0,
    unit_price: child.child_unit_price,
    unit_uom: child.child_uom ?? '',
    sub_total: child.child_total ?? 0,
    // The credit note for exchanged goods may have them, too.
    is_exchange,
    status: DELETED,
  }));

/**
 * Removes the free items and members that are about to be replaced. Returns those that the server must
 * delete.
 */
const withoutChildren = (
  db: CompanyStore,
  order_id: string,
  lines: readonly (Pick<OrderItemObj, 'order_item_id'> & Pick<Draft<'order_item_table'>, 'children'>)[],
) => {
  const items = db.from('order_item_table');
  const counts = new Map(
    lines.flatMap(({ order_item_id, children }) => (children ? [[order_item_id, children.length]] : [])),
  );
  const before = items.where(among('order_item_id', [...counts.keys()]));
  const gone = before
    .where({ order_id })
    .all()
    .flatMap((line) => leftPlaces(line, counts.get(line.order_item_id) ?? 0));
  const taken = [...counts].flatMap(([id, count]) => Array.from({ length: count }, (_, at) => id + at + 1));
  items.where(among('order_item_id', taken)).where({ status: DELETED }).delete();
  before.linked('children').delete();
  return gone;
};

/**
 * Writes lines of a saved document with their children and attributes, and updates its totals. A line of
 * another document is moved to this one.
 */
export const putLines = (db: CompanyStore, order_id: string, lines: readonly OrderItemObj[]): void =>
  db.write(() => {
    const rows = lines.map((line) => ({ ...line, ...partsOf(line, line.order_item_id), order_id }));
    const stored = db.from('order_item_table').where(among('order_item_id', rows.map(idOf)));
    const owners = stored.pick('order_id').map((row) => row.order_id);
    const gone = withoutChildren(db, order_id, rows);
    db.upsert('order_item_table', [...rows, ...gone]);
    const left = new Set(owners.filter((owner) => owner !== order_id));
    if (left.size > 0 || gone.length > 0 || owners.length < rows.length) listLines(db, order_id);
    for (const owner of left) {
      listLines(db, owner);
      updateTotals(db, owner);
    }
    updateTotals(db, order_id);
  });

/** Whether the server may have lines of the document, also from a draft. */
export const mayBeAtServer = (db: CompanyStore, order_id: string): boolean =>
  db.get('outbox', `document:${order_id}`) !== undefined;

/** The server may already have the line, so it is only marked until the document has been sent. */
export const markLineDeleted = (db: CompanyStore, order_item_id: number): void =>
  db.write(() => {
    const line = db.from('order_item_table').where({ order_item_id });
    line.update({ status: DELETED });
    line.linked('children').update({ child_status: DELETED });
    for (const { order_id } of line.pick('order_id')) updateTotals(db, order_id);
  });

/** Deletes lines entirely. Use `markLineDeleted` if the server may have them. */
export const removeLines = (db: CompanyStore, order_id: string, lineIds: readonly number[]): void =>
  db.write(() => {
    const lines = db.from('order_item_table').where({ order_id }).where(among('order_item_id', lineIds));
    lines.linked('children').delete();
    lines.delete();
    updateTotals(db, order_id);
  });
