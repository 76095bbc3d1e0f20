import { showAlert } from '@/foundation/helper/alerts';
import { navigate } from '@/navigation/go';
import type { ServerRecord } from '@/storage/access/toRow';
import { generateHtmlPerStockTransfer } from './generateHtmlPerStockTransfer';
import { transferText } from './transferTexts';

export const openTransferPdf = async (transfer: ServerRecord): Promise<void> => {
  const pdfPath = await generateHtmlPerStockTransfer(transfer);
  if (pdfPath) navigate('PDFViewer', { pdfPath });
  else await showAlert(transferText('no_pdf'));
};
