import { useState } from 'react';
import { getFormattedDate } from '@/foundation/helper/dateTexts';
import { replaceSpecialChar } from '@/foundation/helper/text';
import { offerToRetry, tell, tellMissing } from '@/foundation/messages';
import { officePdfFile } from '@/output/pdf/officePdfFile';
import { pdfText } from '@/output/pdf/pdfTexts';
import { documentPrintHtml } from '@/server/pages/documents';
import { getAgingReport } from '@/server/pages/statements';
import { watchWork } from '@/server/watchWork';
import { useTexts } from '@/widgets/useTexts';
import type { Period } from './MonthDocuments';
import type { DocumentRef } from './useDocDetails';

/** Shows a finished PDF. */
type ShowPdf = (path: string) => void;

/** Statements and documents of a customer, as PDFs from the back office. */
export const useOfficePdf = (custCode: string, show: ShowPdf) => {
  const texts = useTexts();
  const [isPrinting, setPrinting] = useState(false);

  const showOrTell = (path: string | undefined): unknown =>
    path ? show(path) : tell(pdfText('not_made'), 'danger');

  /** Lets the user choose another period if there are no records. */
  const printStatement = async ({ start, end }: Period, choosePeriod: () => void): Promise<void> => {
    const [dateFrom, dateTo] = [getFormattedDate(start), getFormattedDate(end)];
    const isStillAtWork = watchWork();
    const reply = await getAgingReport({ custCode, dateFrom, dateTo });
    if (reply === undefined) {
      return offerToRetry(texts.internet_req, () => printStatement({ start, end }, choosePeriod));
    }
    const { url, base64 } = reply ?? {};
    if (!url && (!base64 || base64 === '0')) return tellMissing(texts.no_record, choosePeriod);
    const path = await officePdfFile({ url, html: base64 }, `Statement-${dateFrom}_to_${dateTo}`);
    if (isStillAtWork()) showOrTell(path);
  };

  /** Resolves when the PDF is shown; `close` removes the pop-up above it. */
  const printDocument = async ({ type, code }: DocumentRef, close: () => void): Promise<void> => {
    setPrinting(true);
    const isStillAtWork = watchWork();
    const reply = await documentPrintHtml({ doc_type: type, doc_id: code, cust_code: custCode });
    const path = reply && (await officePdfFile(reply, `DOC-${replaceSpecialChar(code)}`));
    setPrinting(false);
    if (path) close();
    if (isStillAtWork()) showOrTell(path ?? undefined);
  };

  return { isPrinting, printStatement, printDocument };
};
