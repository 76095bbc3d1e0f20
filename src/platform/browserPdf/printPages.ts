import { drawPages } from './drawPages';
import { type LaidPages, layPages } from './layPages';
import type { PrintedPage } from './pdfFile';
import { textLines } from './textLines';

/**
 * The browser lays out the whole document again for every few pages that it draws. Printing long tables in
 * parts avoids quadratic time and keeps the window responsive.
 */
const ROWS_AT_ONCE = 600;

/** Marks the table body that is printed in parts. */
const MARK = 'data-printed-in-parts';

interface PartEnd {
  readonly row: number;
  readonly page: number;
  /** Widths of the columns. */
  readonly widths: readonly number[];
}

const printLaid = async (laid: LaidPages, count = laid.count): Promise<PrintedPage[]> => {
  const { width, height, scale } = laid;
  const lines = textLines(laid);
  const pictures = await drawPages(laid, count);
  return pictures.map((picture, page) => ({ picture, lines: lines[page] ?? [], width, height, scale }));
};

/** The last row that starts a new page, with no earlier row continuing on that page. */
const partEnd = ({ root, width }: LaidPages): PartEnd | undefined => {
  let found: PartEnd | undefined;
  let end = width;
  const rows = root.querySelector<HTMLTableSectionElement>(`[${MARK}]`)?.rows ?? [];
  [...rows].forEach((row, place) => {
    const left = row.getBoundingClientRect().left + 1;
    const cells = [...row.cells].map((cell) => cell.getBoundingClientRect());
    if (place > 0 && left >= end) {
      found = { row: place, page: Math.floor(left / width), widths: cells.map((cell) => cell.width) };
    }
    end = Math.max(end, ...cells.map((cell) => cell.right));
  });
  return found;
};

/**
 * Removes everything above the table body except the table's head and foot, which are repeated on each page.
 */
const removeAbove = (body: HTMLTableSectionElement): void => {
  const page = body.ownerDocument;
  page.head.append(...page.body.querySelectorAll('style'));
  const repeated = body.parentElement?.querySelectorAll(':scope > :is(colgroup, thead, tfoot)') ?? [];
  const above = page.createRange();
  above.setStart(page.body, 0);
  above.setEndBefore(body);
  above.deleteContents();
  body.before(...repeated);
  for (let around = body.parentElement; around; around = around.parentElement) {
    Object.assign(around.style, { marginTop: '0', paddingTop: '0' });
  }
};

const longestBody = (page: Document): HTMLTableSectionElement | undefined =>
  [...page.querySelectorAll('tbody')].sort((one, other) => other.rows.length - one.rows.length)[0];

export const printPages = async (page: Document): Promise<PrintedPage[]> => {
  const body = longestBody(page);
  let rows = [...(body?.rows ?? [])];
  if (!body || rows.length <= ROWS_AT_ONCE) return layPages(page, printLaid);

  const pages: PrintedPage[] = [];
  body.setAttribute(MARK, '');
  while (rows.length > ROWS_AT_ONCE) {
    body.replaceChildren(...rows.slice(0, ROWS_AT_ONCE));
    const end = await layPages(page, async (laid) => {
      const found = partEnd(laid);
      // Content below the table is printed with the last part.
      if (found) pages.push(...(await printLaid(laid, found.page)));
      return found;
    });
    // Some browsers can't split tables.
    if (!end) break;
    rows = rows.slice(end.row);
    [...(rows[0]?.cells ?? [])].forEach((cell, place) => {
      Object.assign(cell.style, { boxSizing: 'border-box', width: `${end.widths[place]}px` });
    });
    removeAbove(body);
  }
  body.replaceChildren(...rows);
  return [...pages, ...(await layPages(page, printLaid))];
};
