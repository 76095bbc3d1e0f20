import { NOT_EXIST } from '@/foundation/constants/values';
import { parallelLimit } from '@/foundation/helper/parallelLimit';
import { printer } from '@/platform/printer';
import { type PrinterDevice, PrinterError } from '@/platform/printerLink';
import { report } from '@/platform/report';
import { receiptBytes } from './escpos';
import { type PrinterMarkup, parseMarkup } from './markup';
import { rasterPictures } from './rasterPictures';

export interface PrintJob {
  /** In mm. */
  readonly paper_size: number;
  readonly dpi: number;
  /** Per line. */
  readonly characters: number;
  /** `find` is the placeholder of the picture in the content. */
  readonly images: readonly { readonly find: string; readonly path: string }[];
  readonly content: PrinterMarkup;
}

const connectTo = async (address: string): Promise<void> => {
  if (address === '' || address === NOT_EXIST) throw new PrinterError('none');
  await printer.start();
  await printer.connect(address);
};

const print = async (job: PrintJob): Promise<void> => {
  const pictures = await rasterPictures(job);
  await printer.write(receiptBytes(parseMarkup(job.content), { characters: job.characters, pictures }));
};

/** Printers mix up jobs that arrive at the same time. */
const inTurn = parallelLimit(1);
const submitPrintJob = (job: PrintJob): Promise<void> => inTurn(() => print(job));

/** Finds printers, connects and prints. Every failure is a `PrinterError`. */
export const PrinterManagerV2 = {
  startBluetooth: printer.start,
  /** `onFound` is called with the printers found so far during the search. */
  getRecentlyDiscoveredDevices: (
    onFound?: (printers: readonly PrinterDevice[]) => void,
  ): Promise<readonly PrinterDevice[]> => printer.find(onFound),
  scanBluetoothPrinters: (): Promise<readonly PrinterDevice[]> => printer.find(),
  connectDefault: connectTo,
  connectTo,
  submitPrintJob,
  /** For test pages, where no caller waits for the result. */
  demoPrint: (job: PrintJob): void => {
    submitPrintJob(job).catch((error) => report(error, 'printing a test page'));
  },
};
