/*
 * Fetches an aging report as a PDF and opens it in the viewer, or offers a retry that repeats the
 * whole fetch when no path comes back.
 */
import { offerToRetry } from '@/foundation/messages';
import { navigate } from '@/navigation/go';
import { pdfText } from '@/output/pdf/pdfTexts';
import { getAgingReportFile } from '@/server/pages/statements';
import { watchWork } from '@/server/watchWork';

export const openStatement = async (address: string): Promise<void> => {
  const isStillAtWork = watchWork();
  const pdfPath = await getAgingReportFile(address);
  // The watch starts before the fetch, so work that ended meanwhile gets neither a viewer nor a
  // retry offer.
  if (!isStillAtWork()) return;
  if (pdfPath) navigate('PDFViewer', { pdfPath });
  else await offerToRetry(pdfText('not_made'), () => openStatement(address));
};
