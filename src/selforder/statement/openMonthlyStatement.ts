import { getFormattedDate } from '@/foundation/helper/dateTexts';
import { tell } from '@/foundation/messages';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { navigate } from '@/navigation/go';
import { officeText } from '@/output/officeText';
import { officePdfFile } from '@/output/pdf/officePdfFile';
import { openPdf } from '@/output/pdf/openPdf';
import { pdfText } from '@/output/pdf/pdfTexts';
import { type AgeingMonth, getAgingReport } from '@/server/pages/statements';
import { watchWork } from '@/server/watchWork';
import { activeCustomerCode } from '@/storage/files/companyList';
import { statementPeriod } from './statementPeriod';

const openFile = async (url: string): Promise<void> => {
  const isStillAtWork = watchWork();
  const pdfPath = await officePdfFile({ url }, 'Statement');
  if (!isStillAtWork()) return;
  if (pdfPath) navigate('PDFViewer', { pdfPath });
  else await tell(pdfText('not_made'), 'danger');
};

/** Opens a month's statement as a PDF. If the customer hasn't signed it yet, they can do so there. */
export const openMonthlyStatement = async (
  { data, signed }: AgeingMonth,
  onSent: () => void,
): Promise<void> => {
  if (signed) return openFile(signed);
  const texts = currentLanguage.language();
  const period = statementPeriod(data, getFormattedDate(new Date()));
  const isStillAtWork = watchWork();
  const reply = await getAgingReport({ custCode: activeCustomerCode(), ...period }, true);
  if (!isStillAtWork()) return;
  if (reply === undefined) return tell(texts.internet_req, 'danger');
  if (reply?.url) return openFile(reply.url);
  const html = reply?.base64 === '0' ? undefined : officeText(reply?.base64);
  if (!html) return tell(texts.no_record, 'danger');
  const fileName = `Statement-${period.dateFrom}_to_${period.dateTo}`;
  return openPdf({ html, fileName }, { sign: true, html, data: period, onGoBack: onSent });
};
