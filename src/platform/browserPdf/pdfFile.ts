/*
 * Assembles the bytes of a PDF from drawn pages and their text lines. An object collector notes
 * the byte offset of each object it writes and returns a reference that later objects embed. The
 * text of the pages is drawn first, because that fills the fonts written after it. The number of
 * the page tree is reserved before the pages, which name it as their parent, and its content is
 * written once their references are known.
 */
import type { PagePicture } from './drawPages';
import { PAPER, type PageSize } from './layPages';
import type { TextLine } from './textLines';
import { characterMap, fontRecord, type UnseenText, unseenText } from './unseenText';

/** Points per CSS pixel. */
const POINT = 0.75;

type Part = string | Uint8Array<ArrayBuffer>;

/** Collects the numbered objects of a PDF. All texts must be ASCII. */
const pdfObjects = () => {
  const parts: Part[] = ['%PDF-1.4\n'];
  const offsets: number[] = [];
  let size = 0;
  let last = 0;
  const add = (part: Part): void => {
    parts.push(part);
    // The length of a string counts as its bytes, which holds only for ASCII. Another character
    // would shift the offsets of all later objects.
    size += part.length;
  };
  size = parts[0]?.length ?? 0;
  const write = (number: number, content: readonly Part[]): string => {
    offsets[number] = size;
    add(`${number} 0 obj\n`);
    for (const part of content) add(part);
    add('\nendobj\n');
    return `${number} 0 R`;
  };
  const reserve = (): number => {
    last += 1;
    return last;
  };
  return {
    reserve,
    write,
    add: (content: string): string => write(reserve(), [content]),
    stream: (content: Part, about = ''): string =>
      write(reserve(), [`<< ${about} /Length ${content.length} >>\nstream\n`, content, '\nendstream']),
    finish: (catalogue: string): Blob => {
      const start = size;
      // Object numbers start at 1, so index 0 is skipped. Entries must be exactly 20 bytes long:
      // offset 1234 becomes "0000001234 00000 n", a space and a line feed. A number reserved but
      // never written would lose its entry and shift those after it.
      const table = offsets.slice(1).map((offset) => `${String(offset).padStart(10, '0')} 00000 n \n`);
      add(`xref\n0 ${last + 1}\n0000000000 65535 f \n${table.join('')}`);
      add(`trailer\n<< /Size ${last + 1} /Root ${catalogue} >>\nstartxref\n${start}\n%%EOF\n`);
      return new Blob(parts, { type: 'application/pdf' });
    },
  };
};

export interface PrintedPage extends PageSize {
  readonly picture: PagePicture;
  readonly lines: readonly TextLine[];
}

const MARGIN = POINT * PAPER.margin;

const drawText = ({ lines, height, scale }: PrintedPage, { draw }: UnseenText): string => {
  // Points per layout unit: 0.375 at a scale of 0.5. PDF measures y from the bottom, so positions
  // below are subtracted from the height.
  const size = POINT * scale;
  return lines
    .map((line) =>
      draw({
        text: line.text,
        x: MARGIN + size * line.left,
        // The baseline is slightly above the bottom of the line.
        y: MARGIN + size * (height - line.bottom + line.height * 0.2),
        width: size * line.width,
        height: size * line.height,
      }),
    )
    .join('\n');
};

/** Creates a PDF with a picture of each page and invisible, searchable text on top. */
export const pdfFile = (pages: readonly PrintedPage[]): Blob => {
  const file = pdfObjects();
  const text = unseenText();
  const drawn = pages.map((page) => drawText(page, text));
  const letter = file.stream('500 0 d0');
  const fonts = text.fonts.map((characters, number) => {
    const map = file.stream(characterMap(characters));
    return `/F${number} ${file.add(fontRecord(characters.length, letter, map))}`;
  });
  const tree = file.reserve();
  const kids = pages.map(({ picture: { jpeg, ...dots }, width, height, scale }, number) => {
    const picture = file.stream(
      jpeg as Uint8Array<ArrayBuffer>,
      `/Type /XObject /Subtype /Image /Width ${dots.width} /Height ${dots.height} /ColorSpace /DeviceRGB /BitsPerComponent 8 /Filter /DCTDecode`,
    );
    // The width is the same for any scale: a layout of 1436 at 0.5 gives 538.5 points, and two
    // margins of 28.5 make 595.5, the paper's width. The height can exceed the paper's, so the
    // page's box follows it.
    const inside = { width: POINT * scale * width, height: POINT * scale * height };
    const place = `${inside.width.toFixed(2)} 0 0 ${inside.height.toFixed(2)} ${MARGIN} ${MARGIN} cm`;
    const content = file.stream(`q ${place} /P Do Q\nBT 3 Tr\n${drawn[number]}\nET`);
    return file.add(
      `<< /Type /Page /Parent ${tree} 0 R /MediaBox [0 0 ${PAPER.width * POINT} ${(inside.height + 2 * MARGIN).toFixed(2)}] /Contents ${content} /Resources << /XObject << /P ${picture} >> /Font << ${fonts.join(' ')} >> >> >>`,
    );
  });
  file.write(tree, [`<< /Type /Pages /Count ${kids.length} /Kids [${kids.join(' ')}] >>`]);
  return file.finish(file.add(`<< /Type /Catalog /Pages ${tree} 0 R >>`));
};
