import { creditNoteOf } from '@/documents/companions';
import { hasLines } from '@/documents/hasLines';
import { from_store } from '@/documents/loadDocument';
import type { OrderListObj } from '@/documents/records';
import { getPath } from '@/foundation/helper/paths';
import { flags, isOn } from '@/foundation/state/flags';
import { device } from '@/platform/device';
import { type PrinterDevice, PrinterErrors } from '@/platform/printerLink';
import { v3db_incrementPrintCountAsync } from '@/storage/access/readsForPrinting';
import { storePreference } from '@/storage/access/userPreferences';
import { companyDB } from '@/storage/files/companyDB';
import { officeText } from '../officeText';
import { type PrintedDocument, printedDocument } from '../printedDocument';
import { documentReceipt } from './documentReceipt';
import { type PrinterMarkup, plain } from './markup';
import { PrinterManagerV2, type PrintJob } from './PrinterManagerV2';
import { PrintLayout } from './PrintLayout';
import { paymentReceipt } from './paymentReceipt';
import { printData } from './printData';
import { getCharactersCount, getDash, getDpi, getPageSize, storedPrinter } from './printSettings';
import { PRINT_TYPE, type ReceiptContext, receiptContext } from './receiptContext';
import type { StockTransferPrint } from './reportRecords';
import { detailedSalesSummary, salesItemSummary, simpleSalesSummary } from './salesReceipts';
import { stockSummary, stockTransferReceipt } from './stockReceipts';

/** Prints receipts. Each function rejects with the cause, which the screens show. */

/** Fits on all paper sizes. */
const TEST_WIDTH = 32;

/** A print job for the configured paper. */
const jobOf = (content: PrinterMarkup, images: PrintJob['images'] = []): PrintJob => ({
  paper_size: getPageSize(),
  dpi: getDpi(),
  characters: getCharactersCount(),
  images,
  content: content.replaceAll('@dash', getDash()),
});

const pictures = (template: { pdf_header: string | null; pdf_footer: string | null } | undefined) => {
  const general = companyDB().from('generalInfo_table').first();
  const logo = template?.pdf_header || general?.logo_path;
  const footer = template?.pdf_footer || general?.newUpdateInfo;
  return [
    { find: '@company_logo', path: getPath(logo ?? '') },
    { find: '@footer', path: getPath(footer ?? '') },
  ];
};

/** Escapes plain text line by line. */
const asMarkup = (text: string): PrinterMarkup => text.split('\n').map(plain).join('\n');

/**
 * iPhones print plain text, which the salesperson can shorten; other systems print the back office's layout.
 */
const contentOf = (printed: PrintedDocument, context: ReceiptContext): PrinterMarkup => {
  if (device.os !== 'ios') return documentReceipt(printed, context);
  const layout = PrintLayout(getCharactersCount());
  const data = printData(printed, context);
  return asMarkup(isOn(flags.app_bt_gold) ? layout.getGoldDocument(data) : layout.getDocument(data));
};

/** Also counts the print. Throws if the document no longer exists. */
const prepareOrderBeforePrint = async (
  numberOrDocument: string | OrderListObj,
  choice?: string | false,
): Promise<PrintJob> => {
  const printed = printedDocument(companyDB(), numberOrDocument, choice);
  if (!printed) throw new Error('The document no longer exists');
  const context = receiptContext(companyDB(), printed);
  const content = contentOf(printed, context);
  const withPictures = isOn(flags.app_bt_logo) ? content : content.replace(/@company_logo|@footer/g, '');
  const job = jobOf(withPictures, pictures(context.template));
  await v3db_incrementPrintCountAsync(printed.document.order_id, PRINT_TYPE);
  return job;
};

const connectDefault = async (): Promise<void> => {
  await PrinterManagerV2.connectDefault(storedPrinter());
};

const printReceipt = async (content: PrinterMarkup, images?: PrintJob['images']): Promise<void> => {
  await connectDefault();
  await PrinterManagerV2.submitPrintJob(jobOf(content, images));
};

type Layout = ReturnType<typeof PrintLayout>;

/** iPhones print plain text, other systems markup. */
const printer =
  <Data>(
    markupOf: (data: Data) => PrinterMarkup,
    plainIn: (layout: Layout) => (data: Data) => string,
    picturesOf?: (data: Data) => PrintJob['images'],
  ) =>
  (data: Data): Promise<void> => {
    const isPlain = device.os === 'ios';
    const content = isPlain ? asMarkup(plainIn(PrintLayout(getCharactersCount()))(data)) : markupOf(data);
    return printReceipt(content, isPlain ? undefined : picturesOf?.(data));
  };

export interface PrintChoice {
  /** The result of `getBLTemplateOptions`. */
  readonly lines?: string | false;
  /** Don't print the credit note that was made with the document. */
  readonly alone?: boolean;
}

export const BluetoothPrinter = {
  findDevices: async (onFound?: (printers: readonly PrinterDevice[]) => void) => {
    await PrinterManagerV2.startBluetooth();
    return PrinterManagerV2.getRecentlyDiscoveredDevices(onFound);
  },

  connectDefault,

  /** Later prints use this printer. */
  connect: async (address: string): Promise<void> => {
    await PrinterManagerV2.connectTo(address);
    storePreference('printer', address);
  },

  prepareOrderBeforePrint,

  /**
   * Prints a saved document and the credit note of its returned goods. If one fails the other is still
   * printed.
   */
  printOrder: async (documentId: string, { lines, alone = false }: PrintChoice = {}): Promise<void> => {
    await connectDefault();
    const document = from_store(companyDB(), documentId);
    if (!document) throw new Error('The document no longer exists');
    const creditNote = alone ? undefined : creditNoteOf(companyDB(), documentId)?.id;
    const jobs = [
      ...(hasLines(companyDB(), documentId) ? [await prepareOrderBeforePrint(documentId, lines)] : []),
      ...(creditNote && hasLines(companyDB(), creditNote) ? [await prepareOrderBeforePrint(creditNote)] : []),
    ];
    const failures: unknown[] = [];
    for (const job of jobs) await PrinterManagerV2.submitPrintJob(job).catch((error) => failures.push(error));
    const [first, ...others] = failures;
    if (first) throw others.length > 0 ? new PrinterErrors([first, ...others]) : first;
  },

  /** Prints a document that may not be stored here, such as one from the back office. */
  printOrderWithDoc: async (document: OrderListObj, lines?: string | false): Promise<void> => {
    await connectDefault();
    await PrinterManagerV2.submitPrintJob(await prepareOrderBeforePrint(document, lines));
  },

  printSimpleSalesSummary: printer(simpleSalesSummary, (layout) => layout.getSimpleSalesDocSummary),
  printDetailsSalesSummary: printer(detailedSalesSummary, (layout) => layout.getSalesDocSummary),
  printStockSummary: printer(stockSummary, (layout) => layout.getStockBalance),
  printSalesItemSummary: printer(salesItemSummary, (layout) => layout.getSalesItemSummary),
  printPayment: printer(
    paymentReceipt,
    (layout) => layout.getPayment,
    ({ logo = '' }) => [{ find: '@company_logo', path: logo }],
  ),
  printStockTransfer: (data: StockTransferPrint) => printReceipt(stockTransferReceipt(data)),

  /** Prints a receipt that the back office laid out. */
  printUDFView: async (base64: string): Promise<void> => {
    const content =
      device.os === 'ios'
        ? PrintLayout(getCharactersCount()).printTemplate(base64).getUDFTemplate()
        : officeText(base64);
    if (!content) throw new Error('The receipt from the back office is unreadable');
    await printReceipt(content);
  },

  /** Prints a line to show that the connection works; for iPhones. */
  printTest: (printer: string) => printReceipt(asMarkup(PrintLayout(TEST_WIDTH).getTest(printer))),
};
