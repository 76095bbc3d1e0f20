/*
 * Collects the receipt functions under one import path and lays out a short receipt from prepared
 * print data, in columns that depend on the paper size.
 */
import { decimalIfExists } from '@/foundation/helper/moneyTexts';
import type { Amount } from '@/foundation/helper/numbers';

import { PrinterManagerV2 } from '@/output/printer/PrinterManagerV2';
import type { PrintDataObj } from './thermalPrinterData';

/** Receipt values and test prints. */

export { printDemoWithSize } from '@/output/printer/calibration';
export { check_if_currency, check_if_date, in_currency } from '@/output/printer/receiptValues';
export { generateThermalPrinterData } from './thermalPrinterData';

export const getPrinters = PrinterManagerV2.scanBluetoothPrinters;

/** Creates a short receipt as text. */
export const generateiOSprint = (
  data: Pick<PrintDataObj, 'client' | 'client_dtl' | 'company' | 'doc' | 'doc_id' | 'items'>,
  paperSize: string,
): string => {
  // Characters per line. Any size other than '58mm', even an unknown one, gets 42.
  const width = paperSize === '58mm' ? 31 : 42;
  const dash = `${'-'.repeat(width)}\n`;
  const indented = (...texts: string[]): string =>
    `\n${texts.map((text) => `${' '.repeat(8)}${text}\n\n`).join('')}    ${dash}`;
  const lines = data.items.map(({ item, price, total }) => {
    // Pushes the total to the right edge: "5.00 x 2PCS" and "10.00" take 16 of 31 characters,
    // which leaves 15 spaces. `repeat` throws on a negative count, so a text that is too long gets
    // no gap and exceeds the width.
    const gap = ' '.repeat(Math.max(0, width - price.length - total.length));
    return `${item}\n${price}${gap}${total}\n`;
  });
  const heading = indented(data.client, data.client_dtl) + indented(data.company, data.doc, data.doc_id);
  return (heading + lines.join('') + dash).replaceAll('@n', '\n');
};

export const in_decimal = (value: Amount): string => decimalIfExists(value);
