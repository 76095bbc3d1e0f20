import { holdFile } from './browserFiles/heldFiles';
import { cleanPage } from './browserPdf/cleanPage';
import { drawPages } from './browserPdf/drawPages';
import { layPages } from './browserPdf/layPages';
import { pdfFile } from './browserPdf/pdfFile';
import { textLines } from './browserPdf/textLines';

/** Prints an HTML document on A4 pages; resolves with the path of the file, which has a place of its own. */
export const printToPdf = async (html: string, name: string): Promise<string> => {
  const laid = await layPages(await cleanPage(html));
  try {
    const lines = textLines(laid);
    return holdFile(pdfFile(await drawPages(laid), lines, laid), name);
  } finally {
    laid.close();
  }
};
