/** Phones keep a list still by themselves while a row of it is dragged. */
export const keepStill =
  (_list: unknown, _isHeld: () => boolean): (() => void) =>
  () => {};
