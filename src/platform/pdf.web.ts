import { holdFile } from './browserFiles/heldFiles';
import { cleanPage } from './browserPdf/cleanPage';
import { pdfFile } from './browserPdf/pdfFile';
import { printPages } from './browserPdf/printPages';

/** Prints an HTML document on A4 pages; resolves with the path of the file, which has a place of its own. */
export const printToPdf = async (html: string, name: string): Promise<string> =>
  holdFile(pdfFile(await printPages(await cleanPage(html))), name);
