/** Not needed on phones, where lists don't scroll while a row is dragged. */
export const keepStill =
  (_list: unknown, _isHeld: () => boolean): (() => void) =>
  () => {};
