import { showAlert } from '@/foundation/helper/alerts';
import { navigate } from '@/shell/navigation/go';
import type { ServerRecord } from '@/storage/access/toRow';
import { generateHtmlPerStockTransfer } from './generateHtmlPerStockTransfer';

export const openTransferPdf = async (transfer: ServerRecord): Promise<void> => {
  const pdfPath = await generateHtmlPerStockTransfer(transfer);
  if (pdfPath) navigate('PDFViewer', { pdfPath });
  else await showAlert('Cannot generate pdf');
};
