import type { PrintDataObj } from './printData';
import { columns, line, renderText, type TextEntry } from './textEntries';
import { documentText, goldDocumentText } from './textReceipts';

/** A width that printers name for paper on which only this many letters fit. */
const NAMED = 42;
const FITTING = 40;

/** The plain receipts of iPhones, for paper with this many letters on a line. */
export const PrintLayout = (width = NAMED) => {
  const spacing = width === NAMED ? FITTING : width;
  const dash = line('-'.repeat(spacing));
  const text = (entries: readonly TextEntry[]): string => renderText(entries, spacing);
  return {
    getDocument: (data: PrintDataObj): string => text(documentText(data, dash)),
    getGoldDocument: (data: PrintDataObj): string => text(goldDocumentText(data, dash)),
    /** Shows that the printer takes what it is sent. */
    getTest: (printer: string): string =>
      text([
        line('Ventora', 'center'),
        line(`Your phone is connected with ${printer}`),
        line('\n'),
        columns('LEFT', 'RIGHT'),
        dash,
        line('Ventora Printer SDK iOS v1.0091'),
      ]),
  };
};
