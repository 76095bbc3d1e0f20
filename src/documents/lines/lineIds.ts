import type { CompanyStore } from '@/storage/schema/tables';
import type { LineFields } from '../records';
import { hasMembers } from './lineAmount';

/**
 * The server derives the ids of free items and members from their line's id. This leaves room for those added
 * later.
 */
const ROOM = 10;
const ROOM_FOR_MEMBERS = 500;

let next = 0;

const isUsed = (db: CompanyStore, id: number): boolean =>
  db.from('order_cart_table').where({ cart_id: id }).exists() ||
  db.from('order_item_table').where({ order_item_id: id }).exists();

/** A unique id for a new line of the cart or a document, based on the time in milliseconds. */
export const newLineId = (db: CompanyStore, line: Pick<LineFields, 'parent' | 'children'> = {}): number => {
  const { parent = null, children = [] } = line;
  const id = Math.max(Date.now(), next);
  const isLong = hasMembers({ parent }) || children.length > 1;
  next = id + 1 + (isLong ? Math.max(children.length, ROOM_FOR_MEMBERS) : ROOM);
  // The clock may have been set back since that line was entered.
  return isUsed(db, id) ? newLineId(db, line) : id;
};
