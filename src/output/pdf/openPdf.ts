import { tell } from '@/foundation/messages';
import { navigate } from '@/navigation/go';
import { deleteFile } from '@/platform/files';
import { report } from '@/platform/report';
import { watchWork } from '@/server/watchWork';
import { convert, type PdfSource } from './convert';
import type { PDFViewerParams } from './PDFViewer';
import { pdfText } from './pdfTexts';

/**
 * Makes a PDF and opens it in the viewer, or shows an error. Return its promise from a button's `onPress`.
 */
export const openPdf = async (
  source: PdfSource | Promise<PdfSource>,
  params?: Omit<PDFViewerParams, 'pdfPath'>,
): Promise<void> => {
  const isStillAtWork = watchWork();
  try {
    const { filePath } = await convert(await source);
    if (!isStillAtWork()) return deleteFile(filePath);
    navigate('PDFViewer', { ...params, pdfPath: filePath });
  } catch (error) {
    report(error, 'making a PDF');
    await tell(pdfText('not_made'), 'danger');
  }
};
