/** Importing only this encoder keeps the package's other barcode formats out of the bundle. */
declare module 'jsbarcode/bin/barcodes/CODE128/CODE128_AUTO' {
  export default class Code128 {
    constructor(text: string, options: object);
    valid(): boolean;
    /** "1" for each black bar, "0" for each gap. */
    encode(): { data: string };
  }
}
