import type { PagePicture } from './drawPages';
import { type LaidPages, PAPER } from './layPages';
import type { TextLine } from './textLines';
import { characterMap, fontRecord, unseenText } from './unseenText';

/** A PDF has 72 points an inch, a page of the browser 96. */
const POINT = 0.75;

type Part = string | Uint8Array<ArrayBuffer>;

/** Collects the numbered objects of a PDF; all texts are plain ASCII. */
const pdfObjects = () => {
  const parts: Part[] = ['%PDF-1.4\n'];
  const offsets: number[] = [];
  let size = 0;
  let last = 0;
  const add = (part: Part): void => {
    parts.push(part);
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
      const table = offsets.slice(1).map((offset) => `${String(offset).padStart(10, '0')} 00000 n \n`);
      add(`xref\n0 ${last + 1}\n0000000000 65535 f \n${table.join('')}`);
      add(`trailer\n<< /Size ${last + 1} /Root ${catalogue} >>\nstartxref\n${start}\n%%EOF\n`);
      return new Blob(parts, { type: 'application/pdf' });
    },
  };
};

/** The pages as pictures, with their text unseen above them. */
export const pdfFile = (pages: readonly PagePicture[], lines: readonly TextLine[], laid: LaidPages): Blob => {
  const file = pdfObjects();
  const text = unseenText();
  const size = POINT * laid.scale;
  const margin = POINT * PAPER.margin;
  const inside = { width: size * laid.width, height: size * laid.height };
  const height = inside.height + 2 * margin;
  const drawn = pages.map(() => [] as string[]);
  for (const line of lines) {
    drawn[line.page]?.push(
      text.draw({
        text: line.text,
        x: margin + size * line.left,
        // Letters stand a little above the lower edge of their line.
        y: height - margin - size * (line.bottom - line.height * 0.2),
        width: size * line.width,
        height: size * line.height,
      }),
    );
  }
  const letter = file.stream('500 0 d0');
  const fonts = text.fonts.map((characters, number) => {
    const map = file.stream(characterMap(characters));
    return `/F${number} ${file.add(fontRecord(characters.length, letter, map))}`;
  });
  const tree = file.reserve();
  const kids = pages.map((page, number) => {
    const picture = file.stream(
      page.jpeg as Uint8Array<ArrayBuffer>,
      `/Type /XObject /Subtype /Image /Width ${page.width} /Height ${page.height} /ColorSpace /DeviceRGB /BitsPerComponent 8 /Filter /DCTDecode`,
    );
    const place = `${inside.width.toFixed(2)} 0 0 ${inside.height.toFixed(2)} ${margin} ${margin} cm`;
    const content = file.stream(`q ${place} /P Do Q\nBT 3 Tr\n${drawn[number]?.join('\n')}\nET`);
    return file.add(
      `<< /Type /Page /Parent ${tree} 0 R /MediaBox [0 0 ${PAPER.width * POINT} ${height.toFixed(2)}] /Contents ${content} /Resources << /XObject << /P ${picture} >> /Font << ${fonts.join(' ')} >> >> >>`,
    );
  });
  file.write(tree, [`<< /Type /Pages /Count ${kids.length} /Kids [${kids.join(' ')}] >>`]);
  return file.finish(file.add(`<< /Type /Catalog /Pages ${tree} 0 R >>`));
};
