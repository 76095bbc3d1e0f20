import { timesPackages } from '@/documents/lines/lineQuantity';
import { newDocument } from '@/documents/newDocument';
import type { LineFields } from '@/documents/records';
import { savedDocument } from '@/documents/savedDocument';
import type { SameLine, WorkingDocument } from '@/documents/workingDocument';
import { API_DiscountPercentType, EMPTY, TAG_PACKAGE } from '@/foundation/constants/flags';
import { currentDocument } from '@/foundation/state/currentDocument';
import { heldDB } from '@/storage/files/heldStore';
import type { CompanyStore, Row } from '@/storage/schema/tables';
import { __generateOrderItemChildForScanOps, __getPackageLeaderUom } from './scanPackages';

/**
 * Writes what was scanned as a line of the cart or of a saved document: a new one, or the existing one
 * with its new quantity. A scanned line is sold at the list price, without discount. The answers tell
 * whether it was written.
 */

type ScannedProduct = Pick<
  Row<'product_table'>,
  'product_code' | 'product_name' | 'product_remark' | 'search_price' | 'search_uom'
>;

export const NO_DISCOUNT = {
  discount_method: API_DiscountPercentType,
  discount_1: 0,
  discount_2: 0,
  discount_3: 0,
  mix_discount: EMPTY,
};

type Existing = Partial<SameLine>;

const writeProduct = (
  document: WorkingDocument | undefined,
  product: ScannedProduct,
  existing: Existing,
  serial_no: string,
): boolean => {
  const quantity = existing.quantity || 1;
  const price = product.search_price ?? 0;
  const line = {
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
  };
  return document?.put(line, existing.id || undefined) ?? false;
};

const packageLine = (db: CompanyStore, found: Row<'product_package'>, quantity: number): LineFields => {
  const code = found.pkg_code ?? EMPTY;
  const { sub_total, children } = __generateOrderItemChildForScanOps(db, code, found.pkg_dtl);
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
  document: WorkingDocument | undefined,
  code: string,
  existing: Existing,
  serial_no: string,
): boolean => {
  const found = db.get('product_package', code);
  if (!document || found?.pkg_status !== 1) return false;
  const line = { ...packageLine(db, found, existing.quantity || 1), serial_no };
  return document.put(line, existing.id || undefined);
};

export const v3db_insertIntoOrderCartAfterScan = (
  product: ScannedProduct,
  documentType: string,
  existing: Existing = {},
  serial = EMPTY,
): boolean => writeProduct(newDocument(heldDB(), documentType), product, existing, serial);

export const v3db_insertIntoOrderItemAfterScan = (
  product: ScannedProduct,
  documentId: string,
  existing: Existing = {},
  serial = EMPTY,
): boolean => writeProduct(savedDocument(heldDB(), documentId), product, existing, serial);

export const v3db_insertPkgIntoOrderCartAfterScan = (
  packageCode: string,
  documentType: string,
  existing: Existing = {},
  serial = EMPTY,
): boolean => {
  const db = heldDB();
  const document = newDocument(db, currentDocument.doc() || documentType);
  return writePackage(db, document, packageCode, existing, serial);
};

export const v3db_insertPkgIntoOrderAfterScan = (
  packageCode: string,
  documentId: string,
  existing: Existing = {},
  serial = EMPTY,
): boolean => {
  const db = heldDB();
  return writePackage(db, savedDocument(db, documentId), packageCode, existing, serial);
};
