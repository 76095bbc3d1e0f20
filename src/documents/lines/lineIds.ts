/** The office knows free goods and members by the ids after their line's; an edited line may gain some. */
const ROOM = 10;
const ROOM_FOR_MEMBERS = 500;

let next = 0;

/** An id for a new line of a cart or document: the time in milliseconds, never the same one twice. */
export const newLineId = (members = 0): number => {
  const id = Math.max(Date.now(), next);
  next = id + 1 + (members > 1 ? Math.max(members, ROOM_FOR_MEMBERS) : ROOM);
  return id;
};
