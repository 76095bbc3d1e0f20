/*
 * Takes a report from the choice of format to a printout or a PDF. Configured reports, whose
 * source is a path, go through produceConfigured; standard ones load a summary page and print with
 * their own function. Both routes check after the request that the work is still current, then
 * deal with a failed request, an empty reply and a usable one, in that order.
 */
import { getFormattedDate } from '@/foundation/helper/dateTexts';
import { askWhich, offerToRetry, tell, tellMissing } from '@/foundation/messages';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { watchUser } from '@/navigation/watchUser';
import { officeText } from '@/output/officeText';
import { openPdf } from '@/output/pdf/openPdf';
import { showLatePdf } from '@/output/pdf/showLatePdf';
import { withPrinter } from '@/output/printer/withPrinter';
import { loadSummary } from '@/server/pages/summaries';
import { v3api_getUDFBluetoothPrint } from '@/server/rest/v3api_get';
import { watchWork } from '@/server/watchWork';
import type { ReportChoice } from './printReport';
import type { Format, Report } from './reports';

/** Produces a report as a PDF or on the printer. */

interface Choice extends ReportChoice {
  /** Offered when the report is empty. */
  readonly chooseDays: () => void;
}

/**
 * A tuple, so that it can be spread into the two date arguments of both requests.
 */
const daysOf = ({ from, to }: ReportChoice): [from: string, to: string] => [
  getFormattedDate(from),
  getFormattedDate(to),
];

/**
 * Without a printer format the question is whether to go on with the PDF, so that button says yes
 * instead of naming the format. Cancelling gives undefined.
 */
const askFormat = ({ formats }: Report): Promise<Format | undefined> => {
  const texts = currentLanguage.language();
  const canPrint = formats.includes('bluetooth');
  const names = { bluetooth: texts.bluetooth_printer, pdf: canPrint ? texts.pdf_print : texts.yes };
  return askWhich<Format | undefined>(canPrint ? texts.view_summary : texts.proceed_pdf, [
    { text: texts.cancel, answer: undefined, style: 'cancel' },
    ...formats.map((format) => ({ text: names[format], answer: format })),
  ]);
};

const showPdf = async (base64: unknown, { title }: Report): Promise<void> => {
  const html = officeText(base64);
  // Only defined here and handed to showLatePdf, so the time in the file name is that of the
  // opening, not of the request.
  const open = () => openPdf({ html, fileName: `Summary${Date.now()}` });
  if (html === '') await tell(currentLanguage.language().err_msg, 'danger');
  else await showLatePdf(title, watchUser({ place: 'SPDashboard' })(), open);
};

const tellNoData = ({ chooseDays }: Choice): Promise<void> =>
  tellMissing(currentLanguage.language().no_data, chooseDays);

const produceConfigured = async (
  path: string,
  report: Report,
  format: Format,
  choice: Choice,
): Promise<void> => {
  // Taken before the request and asked after it, so that a reply to work that has since ended is
  // dropped without a message.
  const isStillAtWork = watchWork();
  // The callback clears this when the request fails. The answer alone can't tell a failure from an
  // empty reply, and only a failure offers a retry.
  let hasReply = true;
  const answer = await v3api_getUDFBluetoothPrint(path, ...daysOf(choice), () => {
    hasReply = false;
  });
  if (!isStillAtWork()) return;
  // Keeps the format and the filters, so a retry doesn't ask again. It also starts a new watch of
  // its own.
  const again = () => produceConfigured(path, report, format, choice);
  // The order matters: a failed request also has no usable answer and would otherwise be reported
  // as having no data. Object() lets data be read from any kind of answer, while printing needs a
  // plain string and treats anything else as no data.
  if (!hasReply) await offerToRetry(currentLanguage.language().err_msg, again);
  else if (!answer) await tellNoData(choice);
  else if (format === 'pdf') await showPdf(Object(answer).data, report);
  else if (typeof answer === 'string') await withPrinter((printer) => printer.printUDFView(answer));
  else await tellNoData(choice);
};

const produce = async (report: Report, format: Format, choice: Choice): Promise<void> => {
  const { source } = report;
  if (typeof source === 'string') return produceConfigured(source, report, format, choice);
  const isStillAtWork = watchWork();
  const summary = await loadSummary(source.page, ...daysOf(choice), format, choice.warehouses);
  if (!isStillAtWork()) return;
  const again = () => produce(report, format, choice);
  // No summary means failure and offers a retry; a summary without data means an empty report. An
  // empty list still counts as data here and goes on to the output.
  if (!summary) await offerToRetry(currentLanguage.language().err_msg, again);
  else if (!summary.data) await tellNoData(choice);
  else if (format === 'pdf') await showPdf(summary.data, report);
  else await source.print?.(summary, choice);
};

/** Asks for the format, fetches the report, then prints it or shows its PDF. */
export const produceReport = async (report: Report, choice: Choice): Promise<void> => {
  // Undefined after a cancel, which ends the run before anything is requested.
  const format = await askFormat(report);
  if (format) await produce(report, format, choice);
};
