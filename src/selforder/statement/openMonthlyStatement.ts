/*
 * Finds the PDF for a month and shows it. A signed month already has a file; otherwise the back
 * office is asked, and replies with either a file's URL or encoded HTML that is turned into a PDF
 * to sign. Because each step takes time, the user's state is checked before anything is shown.
 */
import { getFormattedDate } from '@/foundation/helper/dateTexts';
import { tell } from '@/foundation/messages';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { navigate } from '@/navigation/go';
import { watchUser } from '@/navigation/watchUser';
import { officeText } from '@/output/officeText';
import { officePdfFile } from '@/output/pdf/officePdfFile';
import { openPdf } from '@/output/pdf/openPdf';
import { pdfText } from '@/output/pdf/pdfTexts';
import { showLatePdf } from '@/output/pdf/showLatePdf';
import { type AgeingMonth, getAgingReport } from '@/server/pages/statements';
import { activeCustomerCode } from '@/storage/files/companyList';
import { statementPeriod } from './statementPeriod';

/**
 * The default watch starts at the call. A caller that has already waited for a reply passes its
 * own, so the watch covers both waits.
 */
const openFile = async (url: string, userState = watchUser()): Promise<void> => {
  const pdfPath = await officePdfFile({ url }, 'Statement');
  const user = userState();
  if (user === 'gone') return;
  if (!pdfPath) return tell(pdfText('not_made'), 'danger');
  const { statement } = currentLanguage.language();
  await showLatePdf(statement, user, () => navigate('PDFViewer', { pdfPath }));
};

/** Opens a month's statement as a PDF. If the customer hasn't signed it yet, they can do so there. */
export const openMonthlyStatement = async (
  { data, signed }: AgeingMonth,
  onSent: () => void,
): Promise<void> => {
  if (signed) return openFile(signed);
  const texts = currentLanguage.language();
  // Today's date is used only if no document has a date.
  const period = statementPeriod(data, getFormattedDate(new Date()));
  const userState = watchUser();
  const reply = await getAgingReport({ custCode: activeCustomerCode(), ...period }, true);
  const user = userState();
  if (user === 'gone') return;
  if (reply === undefined) return tell(texts.internet_req, 'danger');
  if (reply?.url) return openFile(reply.url, userState);
  // A base64 of "0" means that there is no statement, so it must not be decoded.
  const html = reply?.base64 === '0' ? undefined : officeText(reply?.base64);
  if (!html) return tell(texts.no_record, 'danger');
  const fileName = `Statement-${period.dateFrom}_to_${period.dateTo}`;
  // The same period that was requested goes along with the signature, and onSent runs on the way
  // back.
  const sign = { sign: true, html, data: period, onGoBack: onSent };
  return showLatePdf(texts.statement, user, () => openPdf({ html, fileName }, sign));
};
