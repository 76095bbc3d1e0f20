/*
 * Turns the office's reply into the record that a receipt needs and sends it to the printer. The
 * three print functions share printedReport, which adds the company's details, the user and the
 * period to the reply's data. Each then adds what its own receipt requires and calls the matching
 * printer method through withPrinter.
 */
import { writeDate } from '@/foundation/helper/datePatterns';
import { getDisplayDate } from '@/foundation/helper/dateTexts';
import { askWhich } from '@/foundation/messages';
import { runtime } from '@/foundation/state/flags';
import { ownTexts } from '@/foundation/texts/ownTexts';
import { printedCompany } from '@/output/printedDocument';
import type { SalesItemSummary, SalesSummary, StockSummary } from '@/output/printer/reportRecords';
import { withPrinter } from '@/output/printer/withPrinter';
import { companyDB } from '@/storage/files/companyDB';

/** Prints the dashboard's own reports on the receipt printer. */

export interface ReportChoice {
  readonly from: Date;
  readonly to: Date;
  /** Comma-separated codes. */
  readonly warehouses: string;
}

/** The office's reply. The type of `data` depends on the report. */
interface ReportData {
  readonly data?: unknown;
  readonly total?: unknown;
}

/**
 * The common shape lets a report carry its print function as a value. The caller awaits the
 * promise but doesn't use its result.
 */
export type PrintReport = (reply: ReportData, choice: ReportChoice) => Promise<unknown>;

const reportText = ownTexts({
  en: { format: 'Sales Summary format', simple: 'SIMPLE REPORT', detailed: 'DETAILED REPORT' },
  zh: { format: '销售总结格式', simple: '简单报告', detailed: '详细报告' },
});

/**
 * Passes data on unchanged as doc_list. The casts in the callers don't check it at run time, so
 * the receipt code has to cope with lists that arrive as records or null.
 */
const printedReport = ({ data }: ReportData, { from, to }: ReportChoice) => {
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
    report_date: `${getDisplayDate(from, true)} TO ${getDisplayDate(to, true)}`,
    doc_list: data,
  };
};

/**
 * False stands for the simple layout and true for the detailed one. The answer is a layout choice,
 * not a confirmation.
 */
const askDetails = (): Promise<boolean> =>
  askWhich<boolean>(reportText('format'), [
    { text: reportText('simple'), answer: false },
    { text: reportText('detailed'), answer: true },
  ]);

export const printSales: PrintReport = async (reply, choice) => {
  // A missing total becomes '', while a total of 0 is kept and becomes '0'.
  const summary = { ...printedReport(reply, choice), total: String(reply.total ?? '') } as SalesSummary;
  // The layout is settled before withPrinter is called, so the printer isn't involved while the
  // question is open.
  const isDetailed = await askDetails();
  return withPrinter((printer) =>
    isDetailed ? printer.printDetailsSalesSummary(summary) : printer.printSimpleSalesSummary(summary),
  );
};

export const printItems: PrintReport = (reply, choice) =>
  withPrinter((printer) => printer.printSalesItemSummary(printedReport(reply, choice) as SalesItemSummary));

export const printStock: PrintReport = (reply, choice) => {
  // The receipt gets the whole comma-separated selection as its warehouse, such as 'A,B', or '' if
  // none was selected.
  const summary = { ...printedReport(reply, choice), warehouse: choice.warehouses } as StockSummary;
  return withPrinter((printer) => printer.printStockSummary(summary));
};
