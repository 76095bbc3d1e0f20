import type { TextLine } from './textLines';

/**
 * Invisible text for searching and copying, placed over the picture of a page. Its fonts contain a single
 * empty glyph and map each byte to a character.
 */

export interface UnseenText {
  /** Returns the PDF operators for a line. */
  readonly draw: (line: PlacedText) => string;
  /** The characters of each font by byte value. */
  readonly fonts: readonly (readonly string[])[];
}

/** In points from the bottom left corner of the page. */
interface PlacedText extends Pick<TextLine, 'text' | 'width' | 'height'> {
  readonly x: number;
  readonly y: number;
}

const FONT_SIZE = 256;
/** Width of the glyph relative to the font size. */
const LETTER_WIDTH = 0.5;

const hex = (value: number, digits: number): string => value.toString(16).padStart(digits, '0');

export const unseenText = (): UnseenText => {
  const places = new Map<string, number>();
  const fonts: string[][] = [];
  const placeOf = (character: string): number => {
    const known = places.get(character);
    if (known !== undefined) return known;
    const place = places.size;
    places.set(character, place);
    const font = Math.floor(place / FONT_SIZE);
    fonts[font] ??= [];
    fonts[font].push(character);
    return place;
  };

  const draw = ({ text, x, y, width, height }: PlacedText): string => {
    const letters = [...text].map(placeOf);
    const stretch = (100 * width) / (letters.length * LETTER_WIDTH * height);
    const parts = [`1 0 0 1 ${x.toFixed(2)} ${y.toFixed(2)} Tm ${stretch.toFixed(2)} Tz`];
    let font: number | undefined;
    let bytes = '';
    const write = () => {
      if (bytes) parts.push(`/F${font} ${height.toFixed(2)} Tf <${bytes}> Tj`);
      bytes = '';
    };
    for (const letter of letters) {
      const next = Math.floor(letter / FONT_SIZE);
      if (next !== font) write();
      font = next;
      bytes += hex(letter % FONT_SIZE, 2);
    }
    write();
    return parts.join(' ');
  };
  return { draw, fonts };
};

const inUtf16 = (character: string): string =>
  Array.from({ length: character.length }, (_, at) => hex(character.charCodeAt(at), 4)).join('');

/** Some PDF readers refuse longer lists. */
const PAIRS_AT_ONCE = 100;

/** A character map (CMap) that assigns a character to each byte of a font. */
export const characterMap = (characters: readonly string[]): string => {
  const pairs = characters.map((character, byte) => `<${hex(byte, 2)}> <${inUtf16(character)}>`);
  const blocks: string[] = [];
  for (let at = 0; at < pairs.length; at += PAIRS_AT_ONCE) {
    const block = pairs.slice(at, at + PAIRS_AT_ONCE);
    blocks.push(`${block.length} beginbfchar\n${block.join('\n')}\nendbfchar`);
  }
  return `/CIDInit /ProcSet findresource begin 12 dict begin begincmap
/CMapName /Text def /CMapType 2 def
1 begincodespacerange <00> <ff> endcodespacerange
${blocks.join('\n')}
endcmap CMapName currentdict /CMap defineresource pop end end`;
};

/** A font with a single empty glyph of width `LETTER_WIDTH`. */
export const fontRecord = (count: number, letter: string, map: string): string =>
  `<< /Type /Font /Subtype /Type3 /FontBBox [0 0 1000 1000] /FontMatrix [0.001 0 0 0.001 0 0]
/CharProcs << /e ${letter} >> /Encoding << /Type /Encoding /Differences [0 ${'/e '.repeat(count)}] >>
/FirstChar 0 /LastChar ${count - 1} /Widths [${`${1000 * LETTER_WIDTH} `.repeat(count)}]
/Resources << >> /ToUnicode ${map} >>`;
