/** Average widths in em. */
const LETTER = 0.5476;
const IDEOGRAPH = 1;

const isIdeograph = (character: string): boolean =>
  /[\u2e80-\u9fff\uf900-\ufaff\uff01-\uff60]/.test(character);

/** Returns the font size at which the text fits the width, up to `size`. */
export const labelSize = (text: string, size: number, width?: number): number => {
  if (width === undefined || text === '') return size;
  const ems = Array.from(text, (character) => (isIdeograph(character) ? IDEOGRAPH : LETTER));
  return Math.min(size, width / ems.reduce((sum, em) => sum + em, 0));
};
