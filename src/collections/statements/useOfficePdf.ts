/*
 * Turns a customer's statement, or one of his documents, into a PDF and hands its path to `show`.
 * Both print functions go the same way: they start watching the user, ask the back office, let
 * `officePdfFile` make a file from the reply, and only then read the watcher. If it says 'gone',
 * neither the PDF nor a failure to make it is shown. Only `printDocument` sets `isPrinting`.
 */
import { useState } from 'react';
import { getFormattedDate } from '@/foundation/helper/dateTexts';
import { replaceSpecialChar } from '@/foundation/helper/text';
import { offerToRetry, tell, tellMissing } from '@/foundation/messages';
import { type UserState, watchUser } from '@/navigation/watchUser';
import { officePdfFile } from '@/output/pdf/officePdfFile';
import { pdfText } from '@/output/pdf/pdfTexts';
import { documentPrintHtml } from '@/server/pages/documents';
import { getAgingReport } from '@/server/pages/statements';
import { useTexts } from '@/widgets/useTexts';
import type { Period } from './MonthDocuments';
import type { DocumentRef } from './useDocDetails';

/** Shows a finished PDF. `user` tells whether it is still waited for. */
export type ShowPdf = (path: string, title: string, user: UserState) => void;

/** Statements and documents of a customer, as PDFs from the back office. */
export const useOfficePdf = (custCode: string, show: ShowPdf) => {
  const texts = useTexts();
  const [isPrinting, setPrinting] = useState(false);

  const showOrTell = (path: string | undefined, title: string, user: UserState): unknown =>
    path ? show(path, title, user) : tell(pdfText('not_made'), 'danger');

  /** Lets the user choose another period if there are no records. */
  const printStatement = async ({ start, end }: Period, choosePeriod: () => void): Promise<void> => {
    // The same two texts go into the request and into the file name, so the name tells the period
    // asked for.
    const [dateFrom, dateTo] = [getFormattedDate(start), getFormattedDate(end)];
    const userState = watchUser();
    const reply = await getAgingReport({ custCode, dateFrom, dateTo });
    // Only `undefined` leads to a retry, with the same period. A `null` goes on, becomes an empty
    // object below and ends as "no record".
    if (reply === undefined) {
      return offerToRetry(texts.internet_req, () => printStatement({ start, end }, choosePeriod));
    }
    const { url, base64 } = reply ?? {};
    // A `url` is enough by itself. Without one, a missing `base64` or the text '0' means that
    // there are no records.
    if (!url && (!base64 || base64 === '0')) return tellMissing(texts.no_record, choosePeriod);
    const path = await officePdfFile({ url, html: base64 }, `Statement-${dateFrom}_to_${dateTo}`);
    const user = userState();
    if (user !== 'gone') showOrTell(path, texts.statement, user);
  };

  /** Resolves when the PDF is shown; `close` removes the pop-up above it. */
  const printDocument = async ({ type, code }: DocumentRef, close: () => void): Promise<void> => {
    setPrinting(true);
    const userState = watchUser();
    const reply = await documentPrintHtml({ doc_type: type, doc_id: code, cust_code: custCode });
    // Without a reply no file is made, so `path` stays empty and the user is told 'not_made'.
    const path = reply && (await officePdfFile(reply, `DOC-${replaceSpecialChar(code)}`));
    setPrinting(false);
    const user = userState();
    // The pop-up goes before the PDF comes, even if the user is 'gone'. Without a path it stays
    // open.
    if (path) close();
    if (user !== 'gone') showOrTell(path ?? undefined, code, user);
  };

  return { isPrinting, printStatement, printDocument };
};
