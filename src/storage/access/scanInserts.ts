/*
 * Four entry points pair a product or a package with a cart or a saved document, and two shared
 * functions build the fields of the line. The target does the writing, and its answer is passed
 * back. `existing` carries the id and the full quantity the line shall have: nothing here adds the
 * scanned piece to it. Without it, a new line with quantity 1 is written.
 */
import { newLineId } from '@/documents/lineIds';
import { API_DiscountPercentType, EMPTY, TAG_PACKAGE } from '@/foundation/constants/flags';
import { currentDocument } from '@/foundation/state/currentDocument';
import { heldDB } from '../files/heldStore';
import type { CompanyStore, Row } from '../schema/tables';
import { __generateOrderItemChildForScanOps, __getPackageLeaderUom, timesPackages } from './scanPackages';
import {
  cartTarget,
  documentTarget,
  type ExistingLine,
  type LineFields,
  type ScanTarget,
} from './scanTargets';

/**
 * Writes what was scanned as a line of the cart or of a saved document: a new one, or the existing one
 * with its new quantity. A scanned line is sold at the list price, without discount. The answers tell
 * whether it was written.
 */

export type ScannedProduct = Pick<
  Row<'product_table'>,
  'product_code' | 'product_name' | 'product_remark' | 'search_price' | 'search_uom'
>;

/**
 * Spread into scanned lines, so scanning onto an existing line also resets its discounts.
 */
export const NO_DISCOUNT = {
  discount_method: API_DiscountPercentType,
  discount_1: 0,
  discount_2: 0,
  discount_3: 0,
  mix_discount: EMPTY,
};

const writeProduct = (
  target: ScanTarget,
  product: ScannedProduct,
  existing: Partial<ExistingLine>,
  serial_no: string,
): boolean => {
  // `||` treats 0 like a missing quantity, so both become 1. With quantity 4 and a price of 2.5,
  // the line's total is 10.
  const quantity = existing.quantity || 1;
  const price = product.search_price ?? 0;
  return target.write(existing.id || newLineId(), {
    product_code: product.product_code,
    product_name: product.product_name,
    product_remark: product.product_remark,
    product_desc: product.product_remark,
    quantity,
    unit_price: price,
    unit_uom: product.search_uom ?? EMPTY,
    ...NO_DISCOUNT,
    sub_total: price * quantity,
    serial_no,
  });
};

/**
 * The children are generated for one package, and their total is its unit price. If they come to
 * 12 and the quantity is 3, the line costs 36, and the children are multiplied by 3 only at the
 * end, after the unit has been determined from those of a single package.
 */
const packageLine = (
  db: CompanyStore,
  found: Row<'product_package'>,
  lineId: number,
  quantity: number,
): LineFields => {
  const code = found.pkg_code ?? EMPTY;
  const { sub_total, children } = __generateOrderItemChildForScanOps(db, code, found.pkg_dtl, lineId);
  return {
    product_code: code,
    product_name: found.pkg_name,
    product_remark: EMPTY,
    product_desc: found.pkg_desc,
    quantity,
    unit_price: sub_total,
    unit_uom: __getPackageLeaderUom(db, code, found.pkg_uom, children),
    ...NO_DISCOUNT,
    sub_total: sub_total * quantity,
    isPackage: true,
    parent: TAG_PACKAGE,
    hasFoc: false,
    children: timesPackages(children, quantity),
  };
};

const writePackage = (
  db: CompanyStore,
  target: ScanTarget,
  code: string,
  existing: Partial<ExistingLine>,
  serial_no: string,
): boolean => {
  const found = db.get('product_package', code);
  // An unknown package and one whose status isn't 1 are both refused before an id is taken.
  if (found?.pkg_status !== 1) return false;
  // The id is settled before the line is built, because the children are generated with it and the
  // line must be written under the same one.
  const lineId = existing.id || newLineId(found.pkg_dtl.length);
  return target.write(lineId, { ...packageLine(db, found, lineId, existing.quantity || 1), serial_no });
};

export const v3db_insertIntoOrderCartAfterScan = (
  product: ScannedProduct,
  documentType: string,
  existing: Partial<ExistingLine> = {},
  serial = EMPTY,
): boolean => writeProduct(cartTarget(heldDB(), documentType), product, existing, serial);

export const v3db_insertIntoOrderItemAfterScan = (
  product: ScannedProduct,
  documentId: string,
  existing: Partial<ExistingLine> = {},
  serial = EMPTY,
): boolean => writeProduct(documentTarget(heldDB(), documentId), product, existing, serial);

export const v3db_insertPkgIntoOrderCartAfterScan = (
  packageCode: string,
  documentType: string,
  existing: Partial<ExistingLine> = {},
  serial = EMPTY,
): boolean => {
  const db = heldDB();
  // The type from `currentDocument` takes precedence; the argument serves only when that is empty.
  const target = cartTarget(db, currentDocument.doc() || documentType);
  return writePackage(db, target, packageCode, existing, serial);
};

export const v3db_insertPkgIntoOrderAfterScan = (
  packageCode: string,
  documentId: string,
  existing: Partial<ExistingLine> = {},
  serial = EMPTY,
): boolean => {
  const db = heldDB();
  return writePackage(db, documentTarget(db, documentId), packageCode, existing, serial);
};
