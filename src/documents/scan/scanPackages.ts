import type { OrderChild } from '@/documents/records';
import { EMPTY } from '@/foundation/constants/flags';
import { among } from '@/storage/engine/conditions';
import type { CompanyStore, Row } from '@/storage/schema/tables';

/** What an item package becomes as a line of a cart or document. */

interface PackageContents {
  /** The price of one package. */
  readonly sub_total: number;
  readonly children: readonly OrderChild[];
}

const memberOf = (
  detail: Row<'product_package_dtl'>,
  packageCode: string,
): OrderChild & { readonly child_total: number } => {
  const price = detail.dtl_unit_price ?? 0;
  return {
    child_name: detail.dtl_name,
    child_code: detail.dtl_code,
    child_desc: detail.dtl_remark,
    child_parent: packageCode,
    child_qty: detail.dtl_qty,
    child_unit_price: price,
    child_total: price * (detail.dtl_qty ?? 1),
    child_uom: detail.dtl_uom,
    child_salesperson_remark: EMPTY,
    child_disc_1: 0,
    child_disc_2: 0,
    child_disc_3: 0,
    child_mix_discount: EMPTY,
  };
};

/** The members of one package; those whose product is no longer sold are left out. */
export const __generateOrderItemChildForScanOps = (
  db: CompanyStore,
  packageCode: string,
  details: readonly Row<'product_package_dtl'>[],
): PackageContents => {
  const codes = details.map((detail) => detail.dtl_code ?? '');
  const sold = db
    .from('product_table')
    .where({ product_status: 1 })
    .where(among('product_code', codes))
    .pick('product_code')
    .map((product) => product.product_code);
  const children = details
    .filter((detail) => sold.includes(detail.dtl_code ?? ''))
    .map((detail) => memberOf(detail, packageCode));
  return { sub_total: children.reduce((total, child) => total + child.child_total, 0), children };
};

/** The unit in which a package is sold: its own, else that of its leading product or member. */
export const __getPackageLeaderUom = (
  db: CompanyStore,
  packageCode: string,
  uom: string | null,
  members: readonly OrderChild[],
): string =>
  uom ||
  db.get('product_table', packageCode)?.search_uom ||
  members.findLast((member) => member.child_code === packageCode && member.child_uom)?.child_uom ||
  members.find((member) => member.child_unit_price)?.child_uom ||
  EMPTY;
