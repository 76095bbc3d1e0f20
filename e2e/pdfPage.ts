import { convert } from '@/output/pdf/convert';

/** A page with nothing but the PDF converter. */

declare global {
  interface Window {
    convert: typeof convert;
  }
}

window.convert = convert;
