import { customAlert } from '@/foundation/helper/alerts';
import { writeDate } from '@/foundation/helper/datePatterns';
import { getDisplayDate, getFormattedDate } from '@/foundation/helper/dateTexts';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { runtime } from '@/foundation/state/flags';
import { MessageBox } from '@/foundation/state/MessageBox';
import { ownTexts } from '@/foundation/texts/ownTexts';
import { officeText } from '@/output/officeText';
import { openPdf } from '@/output/pdf/openPdf';
import { printedCompany } from '@/output/printedDocument';
import type { SalesItemSummary, SalesSummary, StockSummary } from '@/output/printer/reportRecords';
import { withPrinter } from '@/output/printer/withPrinter';
import { getSummaryByType } from '@/server/pages/documents';
import { v3api_getUDFBluetoothPrint } from '@/server/rest/v3api_get';
import { watchWork } from '@/server/watchWork';
import { companyDB } from '@/storage/files/companyDB';
import type { Report } from './reports';

/** From a tap on a report to its PDF or print. */

interface ReportChoice {
  readonly from: Date;
  readonly to: Date;
  /** Codes with commas between. */
  readonly warehouses: string;
}

const reportText = ownTexts({
  en: { format: 'Sales Summary format', simple: 'SIMPLE REPORT', detailed: 'DETAILED REPORT' },
  zh: { format: '销售总结格式', simple: '简单报告', detailed: '详细报告' },
});

type Format = Report['formats'][number];

const askFormat = ({ formats }: Report): Promise<Format | undefined> => {
  const texts = currentLanguage.language();
  const canPrint = formats.includes('bluetooth');
  const names = { bluetooth: texts.bluetooth_printer, pdf: canPrint ? texts.pdf_print : texts.yes };
  return customAlert<Format | undefined>(canPrint ? texts.view_summary : texts.proceed_pdf, [
    { text: texts.cancel, answer: undefined, style: 'cancel' },
    ...formats.map((format) => ({ text: names[format], answer: format })),
  ]);
};

const showPdf = async (base64: unknown): Promise<void> => {
  const html = officeText(base64);
  if (html === '') await MessageBox.show(currentLanguage.language().err_msg, 'danger');
  else await openPdf({ html, fileName: `Summary${Date.now()}` });
};

const tellNoData = (): Promise<unknown> => MessageBox.show(currentLanguage.language().no_data, 'warning');

const heading = () => {
  const { name, address, zipcode, city, state, phone } = printedCompany(companyDB());
  return {
    client: name,
    client_address: address,
    client_zipcode: zipcode,
    client_city: city,
    client_state: state,
    client_phone: phone || 'N/A',
    printed_by: runtime.username,
    printed_at: writeDate(new Date(), 'DD/MM/YYYY hh:mmA'),
  };
};

const askDetails = (): Promise<boolean> =>
  customAlert<boolean>(reportText('format'), [
    { text: reportText('simple'), answer: false },
    { text: reportText('detailed'), answer: true },
  ]);

/** The lists come as the printer's records have them. */
const print = async (
  { key }: Report,
  { from, to, warehouses }: ReportChoice,
  { data, total }: { readonly data?: unknown; readonly total?: unknown },
): Promise<void> => {
  const report_date = `${getDisplayDate(from, true)} TO ${getDisplayDate(to, true)}`;
  const common = { ...heading(), report_date, doc_list: data };
  if (key === 'sales') {
    const isDetailed = await askDetails();
    const summary = { ...common, total: String(total ?? '') } as SalesSummary;
    await withPrinter((printer) =>
      isDetailed ? printer.printDetailsSalesSummary(summary) : printer.printSimpleSalesSummary(summary),
    );
  } else if (key === 'stockbalance') {
    await withPrinter((printer) =>
      printer.printStockSummary({ ...common, warehouse: warehouses } as StockSummary),
    );
  } else {
    await withPrinter((printer) => printer.printSalesItemSummary(common as SalesItemSummary));
  }
};

const produceConfigured = async (path: string, format: Format, from: string, to: string): Promise<void> => {
  const isStillAtWork = watchWork();
  const answer = await v3api_getUDFBluetoothPrint(path, from, to);
  if (!isStillAtWork()) return;
  if (!answer) await tellNoData();
  else if (format === 'pdf') await showPdf(typeof answer === 'object' ? answer.data : undefined);
  else await withPrinter((printer) => printer.printUDFView(typeof answer === 'string' ? answer : ''));
};

/** Asks for the format, fetches the report and prints it or shows its PDF; it ends when all of that is done. */
export const produceReport = async (report: Report, choice: ReportChoice): Promise<void> => {
  const format = await askFormat(report);
  if (!format) return;
  const [from, to] = [getFormattedDate(choice.from), getFormattedDate(choice.to)];
  if (report.path !== undefined) return produceConfigured(report.path, format, from, to);
  const isStillAtWork = watchWork();
  const summary = await getSummaryByType(report.key, from, to, format, choice.warehouses);
  if (!isStillAtWork()) return;
  if (!summary) await MessageBox.show(currentLanguage.language().err_msg, 'danger');
  else if (!summary.data) await tellNoData();
  else if (format === 'pdf') await showPdf(summary.data);
  else await print(report, choice, summary);
};
