/*
 * Gathers what a receipt needs besides its document: the products, the back office's template,
 * staff names, the items knocked off and the time. Most of it is read while the context is built,
 * and the two functions in the result are then called for one line at a time. The printed products
 * come first, because their codes limit which unit rows are loaded. Build a new context for each
 * printout, as `now` and the print count are fixed when it is made.
 */
import type { LoadedLine } from '@/documents/records';
import { taxedAmount } from '@/documents/totals';
import { CreditNoteKnockOff } from '@/documents/transfer/knockOff';
import { CREDIT } from '@/foundation/constants/values';
import type { Amount } from '@/foundation/helper/numbers';
import { runtime } from '@/foundation/state/flags';
import { presentProductCode } from '@/storage/access/formerCodes';
import { v3db_getBluetoothPdfImage, v3db_getPrintCount } from '@/storage/access/readsForPrinting';
import { readPreference } from '@/storage/access/userPreferences';
import { among } from '@/storage/engine/conditions';
import { activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore, Row } from '@/storage/schema/tables';
import type { PrintedDocument } from '../printedDocument';
import { printedProducts } from '../printedProducts';

/** The data of a receipt besides the document itself. */
export interface ReceiptContext {
  readonly products: ReadonlyMap<string, Row<'product_table'>>;
  /** The product's barcode for the line's unit; "" when it has none. */
  readonly codeOf: (line: LoadedLine) => string;
  /** The line's amount including tax. */
  readonly taxedAmountOf: (line: LoadedLine) => number;
  /** The back office's template for this document type. */
  readonly template: Row<'pdf_header_footer'> | undefined;
  /**
   * The stored count less one: a count of 1 gives 0, a count of 3 gives 2.
   */
  readonly timesPrinted: number;
  readonly printedBy: string;
  readonly contact: string | undefined;
  readonly driver: string;
  readonly assistant: string;
  /**
   * The items of all knock-off groups in one flat list; empty unless the document's type is
   * CREDIT.
   */
  readonly knockedOff: readonly Readonly<Record<string, Amount>>[];
  readonly now: Date;
}

export const PRINT_TYPE = 'printer:bluetooth';

export const receiptContext = (db: CompanyStore, printed: PrintedDocument): ReceiptContext => {
  const { document, lines } = printed;
  const products = printedProducts(db, printed);
  const units = db
    .from('product_uom_price_table')
    .where({ active_status: 1 })
    .where(among('product_code', [...products.keys()]))
    .pick('product_code', 'product_uom', 'QR_code');
  // Searches the rows loaded above, so a line needs no query of its own. If several rows match the
  // product and unit, the last one with a code wins. A code of spaces alone counts as missing, and
  // the line's own QR_code is used instead.
  const codeOf = ({ product_code, unit_uom, QR_code }: LoadedLine): string => {
    const own = units.findLast(
      (row) => row.product_code === product_code && row.product_uom === unit_uom && row.QR_code?.trim(),
    );
    return own?.QR_code ?? QR_code;
  };
  const user = db.get('login_table', activeSalesperson());
  const codeNow = (code: string) => presentProductCode(db, code);
  const knockOff = document.doc_type === CREDIT ? CreditNoteKnockOff.from(document, lines, 0, codeNow) : [];
  return {
    products,
    codeOf,
    taxedAmountOf: (line) => taxedAmount(db, line, document.tax_rates),
    template: v3db_getBluetoothPdfImage(document.doc_type),
    timesPrinted: v3db_getPrintCount(document.order_id, PRINT_TYPE) - 1,
    printedBy: user?.name ?? runtime.username ?? '',
    contact: user?.contact_no ?? undefined,
    driver: readPreference('driver', db) ?? '',
    assistant: readPreference('assistant', db) ?? '',
    knockedOff: knockOff.flatMap(({ cn_ko_items }) => cn_ko_items.map(({ ko_item }) => ko_item)),
    now: new Date(),
  };
};
