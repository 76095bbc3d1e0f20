/*
 * Tries a code first as the barcode of a product, then as a serial number or the barcode of a
 * unit, and last as the code of a package. The first match becomes `data`, and the other products
 * stay in `list`. The document is opened only after a match, to look for a line with these goods.
 * `type` in the result tells which case applies.
 */
import { openDocument } from '@/documents/openDocument';
import type { SameLine, WorkingDocument } from '@/documents/workingDocument';
import {
  TBL_ORDER_CART,
  TBL_ORDER_ITEM,
  TBL_PRODUCT,
  TBL_PRODUCT_PACKAGE,
} from '@/foundation/constants/tables';
import { ADD_ORDER, NOT_EXIST } from '@/foundation/constants/values';
import { flags, isOn } from '@/foundation/state/flags';
import { among } from '@/storage/engine/conditions';
import { companyDB } from '@/storage/files/companyDB';
import type { CompanyStore, Product, Row } from '@/storage/schema/tables';

/** Finds the product or package for a scanned code, and the line that already contains it. */

type Package = Row<'product_package'>;
type SerialNumber = Row<'product_serial_no'>;

type LineTable = typeof TBL_ORDER_CART | typeof TBL_ORDER_ITEM;

/**
 * No document also gives the table of stored lines, but the scan asks only when a line was found,
 * and so a document exists.
 */
export const tableOf = (document: WorkingDocument | undefined): LineTable =>
  document?.mode === ADD_ORDER ? TBL_ORDER_CART : TBL_ORDER_ITEM;

interface Matches {
  /** All possible matches for the code. */
  readonly list: readonly (Product | Package)[];
  /** By product code: the serial number that matched. */
  readonly serial_no: Readonly<Record<string, SerialNumber>>;
}

export interface ScanMatch extends Matches {
  /** The table of the existing line, or else that of the product or package. */
  readonly type: LineTable | typeof TBL_PRODUCT | typeof TBL_PRODUCT_PACKAGE;
  readonly data: Product | Package;
  readonly existing: Partial<SameLine>;
}

/**
 * Empty objects instead of `undefined` let callers read properties without a check. `type` tells
 * the two results apart.
 */
interface NoScanMatch extends Matches {
  readonly type: typeof NOT_EXIST;
  readonly data: Record<string, never>;
  readonly existing: Record<string, never>;
}

type ScanResult = ScanMatch | NoScanMatch;

const productsOf = (
  db: CompanyStore,
  rows: readonly { readonly product_code: string | null }[],
): Product[] => {
  const codes = rows.map((row) => row.product_code ?? '');
  const products = db
    .from('product_table')
    .where({ product_status: 1 })
    .where(among('product_code', codes))
    .all();
  // Follows the order of the codes, not of the query, and drops products that are not active.
  // Codes B, A, X with X inactive give B, A. A code that occurs twice gives its product twice.
  return codes.flatMap((code) => products.find((product) => product.product_code === code) ?? []);
};

/**
 * With this flag on, a code is never looked up as a serial number.
 */
const serialNumbers = (db: CompanyStore, serial_no: string): SerialNumber[] =>
  isOn(flags.app_barcode_scan_serial_remark)
    ? []
    : db.from('product_serial_no').where({ serial_no, active_status: 1 }).distinct('product_code').all();

const productsBehind = (db: CompanyStore, code: string): Pick<Matches, 'serial_no'> & { list: Product[] } => {
  // Products without a barcode have an empty code.
  if (code.trim() === '') return { list: [], serial_no: {} };
  const list = db.from('product_table').where({ QR_code: code, product_status: 1 }).all();
  // A product's own barcode wins, and serial numbers and units are then not searched.
  if (list.length > 0) return { list, serial_no: {} };
  const serials = serialNumbers(db, code);
  const bySerial = productsOf(db, serials);
  const units = db.from('product_uom_price_table').where({ QR_code: code, active_status: 1 }).all();
  // Keeps only serial numbers whose product is active, so that each key of `serial_no` has its
  // product in `list`.
  const found = serials.filter((serial) =>
    bySerial.some((product) => product.product_code === serial.product_code),
  );
  return {
    list: [...bySerial, ...productsOf(db, units)],
    serial_no: Object.fromEntries(found.map((serial) => [serial.product_code, serial])),
  };
};

const packageBehind = (db: CompanyStore, code: string): Package | undefined => {
  // A package is found by its own code, not by a separate barcode, and only while the flag is on.
  const found = isOn(flags.app_barcode_scan_pkg) ? db.get('product_package', code) : undefined;
  return found?.pkg_status === 1 ? found : undefined;
};

export const v3db_onProductBarcodeScan = (
  code: string,
  documentId: string | null | undefined,
  documentType: string,
): ScanResult => {
  const db = companyDB();
  const { list, serial_no } = productsBehind(db, code);
  const data = list[0] ?? packageBehind(db, code);
  if (!data) return { type: NOT_EXIST, data: {}, existing: {}, list, serial_no };
  const document = openDocument(db, documentType, documentId);
  const isPackage = 'pkg_code' in data;
  // For a product the scanned text may be a serial number or a barcode, so the line is searched by
  // the product's code. A package was found by the scanned code itself.
  const existing = document?.lineOf(isPackage ? code : data.product_code, isPackage);
  const goods = isPackage ? TBL_PRODUCT_PACKAGE : TBL_PRODUCT;
  return {
    type: existing ? tableOf(document) : goods,
    data,
    existing: existing ?? {},
    list: isPackage ? [data] : list,
    serial_no,
  };
};
