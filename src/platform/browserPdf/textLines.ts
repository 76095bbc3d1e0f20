import type { LaidPages } from './layPages';

/** A line of text with its position on the laid-out page. */
export interface TextLine {
  readonly text: string;
  readonly left: number;
  readonly bottom: number;
  readonly width: number;
  readonly height: number;
}

/** Returns the offset of each line in a text node. A range has one rectangle per line. */
const lineStarts = (range: Range, node: Text): number[] => {
  const linesUpTo = (end: number): number => {
    range.setStart(node, 0);
    range.setEnd(node, end);
    return range.getClientRects().length;
  };
  const count = linesUpTo(node.length);
  const starts = [0];
  for (let line = 1; line < count; line += 1) {
    let before = starts[line - 1] ?? 0;
    let after = node.length;
    while (after - before > 1) {
      const middle = Math.floor((before + after) / 2);
      if (linesUpTo(middle) > line) after = middle;
      else before = middle;
    }
    starts.push(before);
  }
  return starts;
};

/** The text of each page by line. Repeated table heads are included only on their first page. */
export const textLines = ({ root, width, count }: LaidPages): TextLine[][] => {
  const pages = Array.from({ length: count }, (): TextLine[] => []);
  const page = root.ownerDocument;
  const range = page.createRange();
  const walker = page.createTreeWalker(page.body, NodeFilter.SHOW_TEXT);
  while (walker.nextNode()) {
    const node = walker.currentNode as Text;
    if (node.data.trim() === '') continue;
    const starts = lineStarts(range, node);
    starts.forEach((start, line) => {
      const end = starts[line + 1] ?? node.length;
      const text = node.data.slice(start, end).replace(/\s+/g, ' ').trim();
      range.setStart(node, start);
      range.setEnd(node, end);
      const place = range.getBoundingClientRect();
      if (text === '' || place.width === 0) return;
      const number = Math.floor((place.left + 1) / width);
      pages[number]?.push({
        text,
        left: place.left - number * width,
        bottom: place.bottom,
        width: place.width,
        height: place.height,
      });
    });
  }
  return pages;
};
