import { officeText } from '../officeText';
import type { PrintDataObj } from './printData';
import type { PaymentPrintDataObj, SalesItemSummary, SalesSummary, StockSummary } from './reportRecords';
import { columns, line, renderText, type TextEntry } from './textEntries';
import { documentText, goldDocumentText } from './textReceipts';
import { detailedSalesText, paymentText, salesItemText, simpleSalesText, stockText } from './textReports';

/** Some printers report 42 letters per line, but only 40 fit. */
const NAMED = 42;
const FITTING = 40;

export const fittingWidth = (width = NAMED): number => (width === NAMED ? FITTING : width);

/** The plain text receipts of iPhones, for paper with `width` letters per line. */
export const PrintLayout = (width?: number) => {
  const spacing = fittingWidth(width);
  const across = '-'.repeat(spacing);
  const dash = line(across);
  const text = (entries: readonly TextEntry[]): string => renderText(entries, spacing);
  return {
    getDocument: (data: PrintDataObj): string => text(documentText(data, dash)),
    getGoldDocument: (data: PrintDataObj): string => text(goldDocumentText(data, dash)),
    getPayment: (data: PaymentPrintDataObj): string => text(paymentText(data, dash)),
    getSimpleSalesDocSummary: (data: SalesSummary): string =>
      text(simpleSalesText(data, dash, line('*'.repeat(spacing)))),
    getSalesDocSummary: (data: SalesSummary): string => text(detailedSalesText(data, dash)),
    getSalesItemSummary: (data: SalesItemSummary): string => text(salesItemText(data, dash)),
    getStockBalance: (data: StockSummary): string => text(stockText(data)),
    /** Reads a receipt that the back office laid out, in Base64. */
    printTemplate: (base64: string) => ({
      getUDFTemplate: (): string => officeText(base64).replaceAll('@dash', across),
    }),
    /** A test page to show that the connection works. */
    getTest: (printer: string): string =>
      text([
        line('Ventora', 'center'),
        line(`Your phone is connected with ${printer}`),
        line('\n'),
        columns('LEFT', 'RIGHT'),
        dash,
        line('Ventora Printer SDK iOS v1.0091'),
      ]),
  };
};
