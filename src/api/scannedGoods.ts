/*
 * Puts products and packages into the cart of a document type or into a saved document, and finds
 * the line that quantity buttons work on. The entry points differ in how they get the document:
 * newDocument takes a type, savedDocument an id. Modal lists then set the quantity of a line known
 * by its id, while scans leave the placing to writeProduct and writePackage.
 */
import { newDocument } from '@/documents/newDocument';
import { openDocument } from '@/documents/openDocument';
import type { LineFields } from '@/documents/records';
import { savedDocument } from '@/documents/savedDocument';
import { type ScannedProduct, writePackage, writeProduct } from '@/documents/scan/scanInserts';
import { tableOf } from '@/documents/scan/scanLookups';
import type { SameLine, WorkingDocument } from '@/documents/workingDocument';
import { EVENT_COMPANY } from '@/foundation/constants/events';
import { type TBL_ORDER_CART, type TBL_ORDER_ITEM, TBL_PRODUCT } from '@/foundation/constants/tables';
import { EMPTY } from '@/foundation/constants/values';
import { NO_DISCOUNT } from '@/foundation/discounts/discountKind';
import { currentDocumentType } from '@/foundation/state/currentDocumentType';
import { EventBus } from '@/foundation/state/EventBus';
import { companyDB } from '@/storage/files/companyDB';
import type { Row } from '@/storage/schema/tables';

/** Adds scanned products and packages to a cart or saved document. */

type ListedLine = Pick<
  Row<'order_cart_table'>,
  'cart_id' | 'quantity' | 'unit_price' | 'unit_uom' | 'product_code' | 'product_name' | 'product_remark'
>;

/**
 * The remark fills both product_remark and product_desc, as a listed line has no description of
 * its own. A null unit becomes EMPTY.
 */
const newLine = (line: ListedLine): LineFields => ({
  product_code: line.product_code,
  product_name: line.product_name,
  product_remark: line.product_remark,
  product_desc: line.product_remark,
  quantity: line.quantity,
  unit_price: line.unit_price,
  unit_uom: line.unit_uom ?? EMPTY,
  ...NO_DISCOUNT,
  serial_no: EMPTY,
});

/**
 * With an undefined document this does nothing.
 */
const setQuantity = (document: WorkingDocument | undefined, line: ListedLine): void => {
  const isStored = document?.line(line.cart_id) !== undefined;
  // Quantities of 0 or less go to setQuantity even for an unknown id, so put never creates an
  // empty line. For a new cart_id, quantity 3 goes to put; a later 5 for the same id goes to
  // setQuantity.
  if (isStored || line.quantity <= 0) document?.setQuantity(line.cart_id, line.quantity);
  else document?.put(newLine(line), line.cart_id);
};

/** Quantity 0 removes the line. */
export const v3db_insertIntoOrderCartFromModalList = (line: ListedLine, documentType: string): void => {
  setQuantity(newDocument(companyDB(), documentType), line);
  EventBus.emit(EVENT_COMPANY, {});
};

/** Quantity 0 marks the line as deleted. */
export const v3db_insertIntoOrderItemFromModalList = (line: ListedLine, documentId: string): void =>
  setQuantity(savedDocument(companyDB(), documentId), line);

type ExistingLine = Partial<SameLine>;

export const v3db_insertIntoOrderCartAfterScan = (
  product: ScannedProduct,
  documentType: string,
  existing: ExistingLine = {},
  serial = EMPTY,
): boolean => writeProduct(newDocument(companyDB(), documentType), product, existing, serial);

export const v3db_insertIntoOrderItemAfterScan = (
  product: ScannedProduct,
  documentId: string,
  existing: ExistingLine = {},
  serial = EMPTY,
): boolean => writeProduct(savedDocument(companyDB(), documentId), product, existing, serial);

export const v3db_insertPkgIntoOrderCartAfterScan = (
  packageCode: string,
  documentType: string,
  existing: ExistingLine = {},
  serial = EMPTY,
): boolean => {
  const db = companyDB();
  // The current type wins over the argument, which counts only while the current type is empty.
  // The scan of a single product uses its argument directly.
  const document = newDocument(db, currentDocumentType() || documentType);
  return writePackage(db, document, packageCode, existing, serial);
};

export const v3db_insertPkgIntoOrderAfterScan = (
  packageCode: string,
  documentId: string,
  existing: ExistingLine = {},
  serial = EMPTY,
): boolean => {
  const db = companyDB();
  return writePackage(db, savedDocument(db, documentId), packageCode, existing, serial);
};

type LineTable = typeof TBL_ORDER_CART | typeof TBL_ORDER_ITEM;

interface LineOfCode {
  readonly type: LineTable | typeof TBL_PRODUCT;
  readonly data: SameLine;
}

/** The line of a product or package, for quantity buttons. */
export const v3db_getCartOrOrderRecordPerCode = (
  productCode: string,
  documentId: string | null | undefined,
  documentType: string,
): LineOfCode => {
  const document = openDocument(companyDB(), documentType, documentId);
  // The second lookup, with true, runs only if the first finds nothing.
  const line = document?.lineOf(productCode) ?? document?.lineOf(productCode, true);
  // Without a line the buttons start at quantity 1. Callers can tell by TBL_PRODUCT that the
  // document holds no such line.
  return line ? { type: tableOf(document), data: line } : { type: TBL_PRODUCT, data: { id: 0, quantity: 1 } };
};
