/** Aligns text for printers with a fixed-width font. */

export function printableText(texts: readonly [string, string], alignment: 'space', width: number): string;
export function printableText(text: string, alignment: 'left' | 'center' | 'right', width: number): string;
export function printableText(
  text: string | readonly [string, string],
  alignment: string,
  width: number,
): string {
  const texts = typeof text === 'string' ? [text] : text;
  // `repeat` throws on a negative count, hence the lower limit. Text wider than `width` is not
  // cut.
  const blanks = Math.max(0, width - texts.join('').length);
  // "Tea" and "5.00" at width 10 get 3 blanks between them.
  if (alignment === 'space') return texts.join(' '.repeat(blanks));
  if (alignment === 'right') return ' '.repeat(blanks) + text;
  // Left-aligned text gets no blanks. Halves are rounded down: "Tea" at width 8 has 5 blanks, so 2
  // go on each side and the line is 7 long.
  const half = alignment === 'center' ? ' '.repeat(Math.floor(blanks / 2)) : '';
  return half + text + half;
}

interface PrintItem {
  readonly opts: { readonly alignment: string; readonly textSize: 'bold' | 'normal' };
  readonly text: string;
}

export const iOSPrintText = (text: string, alignment = 'left', bold = false): PrintItem => ({
  opts: { alignment, textSize: bold ? 'bold' : 'normal' },
  text,
});
