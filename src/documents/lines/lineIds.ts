/** Members and free items are sent under the ids after their line's; an edited line may gain some. */
const ROOM = 10;

let next = 0;

/** An id for a new line of a cart or document: the time in milliseconds, never the same one twice. */
export const newLineId = (children = 0): number => {
  const id = Math.max(Date.now(), next);
  next = id + 1 + Math.max(children, ROOM);
  return id;
};
