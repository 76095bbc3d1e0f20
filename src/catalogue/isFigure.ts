/** Whether the text is a number from 0, or the beginning of one. */
export const isFigure = (text: string): boolean => /^\d*\.?\d*$/.test(text);
