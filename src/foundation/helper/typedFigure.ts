/** Validates input of quantities, amounts and percentages. */

/** Larger quantities are mistakes. */
export const MOST_TYPED = 99_999;

/** Removes spaces and converts the full-width digits of Chinese keyboards. */
export const plainFigure = (text: string): string =>
  text
    .replace(/\s/g, '')
    .replace(/[０-９．]/g, (letter) => String.fromCharCode(letter.charCodeAt(0) - 0xfee0));

/** Whether the text is a number from 0 to `most`, or the start of one. */
export const isFigure = (text: string, most = Number.POSITIVE_INFINITY): boolean =>
  /^\d*\.?\d*$/.test(text) && !(Number(text) > most);

export const isPercentage = (text: string): boolean => isFigure(text, 100);
