/**
 * The server derives the ids of free items and members from their line's id. This leaves room for those added
 * later.
 */
const ROOM = 10;
const ROOM_FOR_MEMBERS = 500;

let next = 0;

/** A unique id for a new line of the cart or a document, based on the time in milliseconds. */
export const newLineId = (members = 0): number => {
  const id = Math.max(Date.now(), next);
  next = id + 1 + (members > 1 ? Math.max(members, ROOM_FOR_MEMBERS) : ROOM);
  return id;
};
