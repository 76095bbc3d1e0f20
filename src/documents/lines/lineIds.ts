import type { CompanyStore } from '@/storage/schema/tables';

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
export const newLineId = (db: CompanyStore, members = 0): number => {
  const id = Math.max(Date.now(), next);
  next = id + 1 + (members > 1 ? Math.max(members, ROOM_FOR_MEMBERS) : ROOM);
  // The clock may have been set back since that line was entered.
  return isUsed(db, id) ? newLineId(db, members) : id;
};
