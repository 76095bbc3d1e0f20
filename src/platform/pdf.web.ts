import { holdFile } from './browserFiles/heldFiles';
import { cleanPage } from './browserPdf/cleanPage';
import { pdfFile } from './browserPdf/pdfFile';
import { printPages } from './browserPdf/printPages';

/** Prints an HTML document on A4 pages. Returns the path of the new file. */
export const printToPdf = async (html: string, name: string): Promise<string> =>
  holdFile(pdfFile(await printPages(await cleanPage(html))), name);
