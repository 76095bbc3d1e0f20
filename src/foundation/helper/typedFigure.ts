/** What may stand in a field for a quantity, an amount or a percentage. */

/** More than that is a slip, such as a barcode that was scanned into a quantity. */
export const MOST_TYPED = 99_999;

/** Whether the text is a number from 0 to `most`, or the beginning of one. */
export const isFigure = (text: string, most = Number.POSITIVE_INFINITY): boolean =>
  /^\d*\.?\d*$/.test(text) && !(Number(text) > most);

export const isPercentage = (text: string): boolean => isFigure(text, 100);
