/**
 * Keeps a browser from scrolling with the finger while a row is held. It asks only listeners that it may
 * have to wait for. Answers how to stop.
 */
export const keepStill = (list: unknown, isHeld: () => boolean): (() => void) => {
  if (!(list instanceof HTMLElement)) return () => {};
  const hold = (event: TouchEvent) => {
    if (isHeld() && event.cancelable) event.preventDefault();
  };
  list.addEventListener('touchmove', hold, { passive: false });
  return () => list.removeEventListener('touchmove', hold);
};
