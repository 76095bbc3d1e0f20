/*
 * Creates the PDF of a transfer and opens it in the viewer.
 */
import { tell } from '@/foundation/messages';
import { navigate } from '@/navigation/go';
import type { ServerRecord } from '@/storage/access/toRow';
import { generateHtmlPerStockTransfer } from './generateHtmlPerStockTransfer';
import { transferText } from './transferTexts';

export const openTransferPdf = async (transfer: ServerRecord): Promise<void> => {
  // An empty path means that no file was created, so the viewer opens only with a real path.
  const pdfPath = await generateHtmlPerStockTransfer(transfer);
  if (pdfPath) navigate('PDFViewer', { pdfPath });
  else await tell(transferText('no_pdf'));
};
