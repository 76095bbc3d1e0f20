/** Only this kind of bars is needed; the package's own door brings them all. */
declare module 'jsbarcode/bin/barcodes/CODE128/CODE128_AUTO' {
  export default class Code128 {
    constructor(text: string, options: object);
    valid(): boolean;
    /** Ones are black. */
    encode(): { data: string };
  }
}
