import { convert } from '@/output/pdf/convert';

/** A page that only contains the PDF converter. */

declare global {
  interface Window {
    convert: typeof convert;
  }
}

window.convert = convert;
