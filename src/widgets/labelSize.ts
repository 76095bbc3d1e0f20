/** Widths in ems: a letter on average, and a Chinese character. */
const LETTER = 0.5476;
const IDEOGRAPH = 1;

const isIdeograph = (character: string): boolean =>
  /[\u2e80-\u9fff\uf900-\ufaff\uff01-\uff60]/.test(character);

/** The font size at which a text fits a width, never above `size`. */
export const labelSize = (text: string, size: number, width?: number): number => {
  if (width === undefined || text === '') return size;
  const ems = Array.from(text, (character) => (isIdeograph(character) ? IDEOGRAPH : LETTER));
  return Math.min(size, width / ems.reduce((sum, em) => sum + em, 0));
};
