/*
 * Converts the stored details of a package into the members that a form or line works with,
 * leaving out products that can't be sold. Missing values get defaults, and a total is calculated
 * just where the record has none.
 */
import type { PackageView } from '@/storage/readers/packages';
import type { ProductChild } from '../records';
import { memberAmount } from './lineAmount';

type Detail = PackageView['pkg_dtl'][number];

/** If a product is no longer sold, the record contains only fields of the package. */
const isSold = ({ dtl_status, product_code }: Detail): boolean =>
  dtl_status !== 0 && product_code !== undefined;

const memberOf = (detail: Detail): ProductChild => {
  // A missing quantity counts as 1, but a stored 0 stays 0.
  const quantity = detail.dtl_qty ?? 1;
  const price = detail.dtl_unit_price ?? 0;
  // Collected first, since the calculated total and the returned member need the same values.
  const discounts = {
    child_disc_1: detail.dtl_disc_1 ?? 0,
    child_disc_2: detail.dtl_disc_2 ?? 0,
    child_disc_3: detail.dtl_disc_3 ?? 0,
    child_mix_discount: detail.dtl_mix_discount ?? '',
  };
  return {
    parent: detail.dtl_parent,
    code: detail.dtl_code ?? '',
    name: detail.dtl_name ?? '',
    remark: detail.dtl_remark ?? '',
    description: '',
    quantity,
    price,
    total: detail.dtl_total ?? memberAmount({ quantity, price, ...discounts }),
    uom: detail.dtl_uom ?? '',
    salesperson_remark: '',
    current_quantity: detail.product_current_quantity ?? undefined,
    available_quantity: detail.product_available_quantity ?? undefined,
    ...discounts,
  };
};

/** The members of one package, at the totals from the server. */
export const packageMembers = ({ pkg_dtl }: Pick<PackageView, 'pkg_dtl'>): ProductChild[] =>
  pkg_dtl.filter(isSold).map(memberOf);
