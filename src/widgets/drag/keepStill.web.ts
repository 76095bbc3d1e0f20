/**
 * Prevents a browser from scrolling the list while a row is dragged. Only non-passive listeners can do so.
 * Returns a function that removes the listener.
 */
export const keepStill = (list: unknown, isHeld: () => boolean): (() => void) => {
  if (!(list instanceof HTMLElement)) return () => {};
  const hold = (event: TouchEvent) => {
    if (isHeld() && event.cancelable) event.preventDefault();
  };
  list.addEventListener('touchmove', hold, { passive: false });
  return () => list.removeEventListener('touchmove', hold);
};
