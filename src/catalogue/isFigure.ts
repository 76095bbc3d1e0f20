/** A price, quantity or percentage, or the beginning of one; none is ever below zero. */
export const isFigure = (text: string): boolean => /^\d*\.?\d*$/.test(text);
