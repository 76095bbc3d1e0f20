/*
 * Builds the line for scanned goods and hands it to the document's `put`. `putScanned` tells
 * packages from products and calls the matching writer. A product line is copied from the given
 * row, whereas a package is read again by its code and expanded into its members.
 */
import { lineWithMembers } from '@/documents/lines/lineWithMembers';
import { packageMembers } from '@/documents/lines/packageMembers';
import type { LineFields } from '@/documents/records';
import type { SameLine, WorkingDocument } from '@/documents/workingDocument';
import { EMPTY, TAG_PACKAGE } from '@/foundation/constants/values';
import { NO_DISCOUNT } from '@/foundation/discounts/discountKind';
import { getPkgArr } from '@/storage/readers/packages';
import type { CompanyStore, Row } from '@/storage/schema/tables';
import { __getPackageLeaderUom } from './packageUnit';

/**
 * Writes scanned products and packages to a document, as a new line or with a new quantity for an existing
 * one. They are sold at list price without discount. Functions return whether the line was written.
 */

export type ScannedProduct = Pick<
  Row<'product_table'>,
  'product_code' | 'product_name' | 'product_remark' | 'search_price' | 'search_uom'
>;

type ExistingLine = Partial<SameLine>;

export const writeProduct = (
  document: WorkingDocument | undefined,
  product: ScannedProduct,
  existing: ExistingLine,
  serial_no: string,
): boolean => {
  // This is the quantity to write, not an amount to add: 3 writes 3, and a missing quantity or 0
  // writes 1.
  const quantity = existing.quantity || 1;
  const line = {
    product_code: product.product_code,
    product_name: product.product_name,
    product_remark: product.product_remark,
    product_desc: product.product_remark,
    quantity,
    unit_price: product.search_price ?? 0,
    unit_uom: product.search_uom ?? EMPTY,
    ...NO_DISCOUNT,
    serial_no,
  };
  // A missing or empty id becomes `undefined`, so `put` is not told to change a certain line.
  return document?.put(line, existing.id || undefined) ?? false;
};

const packageLine = (db: CompanyStore, found: Row<'product_package'>, quantity: number): LineFields => {
  const code = found.pkg_code ?? EMPTY;
  const head = {
    code,
    name: found.pkg_name ?? EMPTY,
    description: found.pkg_desc ?? EMPTY,
    remark: EMPTY,
    uom: EMPTY,
  };
  const members = getPkgArr([found], db).flatMap(packageMembers);
  const line = lineWithMembers(TAG_PACKAGE, head, members, quantity);
  // The unit is set last because it may come from a member, and those are known only now.
  return { ...line, unit_uom: __getPackageLeaderUom(db, code, found.pkg_uom, line.children) };
};

export const writePackage = (
  db: CompanyStore,
  document: WorkingDocument | undefined,
  code: string,
  existing: ExistingLine,
  serial_no: string,
): boolean => {
  const found = db.get('product_package', code);
  // The optional chaining also covers a code without a row: `undefined` is not 1, so nothing is
  // written.
  if (!document || found?.pkg_status !== 1) return false;
  const line = { ...packageLine(db, found, existing.quantity || 1), serial_no };
  return document.put(line, existing.id || undefined);
};

/**
 * The presence of the key decides, not its value. A package row whose `pkg_code` is null still
 * goes to `writePackage`.
 */
export const putScanned = (
  db: CompanyStore,
  document: WorkingDocument | undefined,
  goods: ScannedProduct | Row<'product_package'>,
  existing: ExistingLine,
  serial: string,
): boolean =>
  'pkg_code' in goods
    ? writePackage(db, document, goods.pkg_code ?? EMPTY, existing, serial)
    : writeProduct(document, goods, existing, serial);
