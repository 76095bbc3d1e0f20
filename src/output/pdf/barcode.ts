import Code128 from 'jsbarcode/bin/barcodes/CODE128/CODE128_AUTO';
import { report } from '@/platform/report';

/** A document number as a barcode in a data URL; "" when the number can't be encoded. */
export const barcodePicture = (text: string): string => {
  const barcode = new Code128(text, {});
  if (!barcode.valid()) {
    report(`"${text}" can't be encoded as a barcode`, 'drawing a barcode');
    return '';
  }
  const bits = barcode.encode().data;
  const bars = [...bits.matchAll(/1+/g)].map(
    ({ index, 0: bar }) => `M${index} 0h${bar.length}v50h-${bar.length}z`,
  );
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${bits.length} 50" width="${2 * bits.length}" height="100"><path d="${bars.join('')}"/></svg>`;
  return `data:image/svg+xml;base64,${btoa(svg)}`;
};
