/*
 * Joins packages to the products on their lines and puts packages and lines in a fixed order. One
 * query fetches the active products for the lines of all packages passed in, and each line is then
 * completed from a map in memory. A line whose product isn't among them stays in its package with
 * only its own fields.
 */
import { strcmp } from '@/foundation/helper/sort';
import { among } from '../engine/conditions';
import type { CompanyStore, Row } from '../schema/tables';

/** Packages: sets of products sold together at their own price. */

type Package = Row<'product_package'>;
type Detail = Row<'product_package_dtl'>;

/** A package line with its product's data if the product is still active. */
type PackageMember = Detail & Partial<Omit<Row<'product_table'>, 'sequence_no'>>;

export interface PackageView extends Omit<Package, 'pkg_dtl'> {
  readonly pkg_dtl: readonly PackageMember[];
}

/** Lines without a sequence number come last. */
const bySequence = (a: Detail, b: Detail): number =>
  (a.sequence_no ?? Number.MAX_VALUE) - (b.sequence_no ?? Number.MAX_VALUE);

/**
 * Number(!code) is 1 without a code and 0 with one, so packages without a code come last and
 * strcmp decides the rest.
 */
const byCode = (a: Package, b: Package): number =>
  Number(!a.pkg_code) - Number(!b.pkg_code) || strcmp(a.pkg_code ?? '', b.pkg_code ?? '');

export const getPkgArr = (packages: readonly Package[], db: CompanyStore): PackageView[] => {
  const codes = packages.flatMap((entry) => entry.pkg_dtl.map((detail) => detail.dtl_code ?? ''));
  const products = db
    .from('product_table')
    .where({ product_status: 1 })
    .where(among('product_code', codes))
    .all();
  const sold = new Map(products.map((product) => [product.product_code, product]));
  // The product is spread over the line, so its values win for shared names. The line's
  // sequence_no is set again last, because the product has one of its own.
  const memberOf = (detail: Detail): PackageMember => ({
    ...detail,
    ...sold.get(detail.dtl_code ?? ''),
    sequence_no: detail.sequence_no,
  });
  return [...packages]
    .sort(byCode)
    .map((entry) => ({ ...entry, pkg_dtl: [...entry.pkg_dtl].sort(bySequence).map(memberOf) }));
};

export const activePackages = (db: CompanyStore): Package[] =>
  db.from('product_package').where({ pkg_status: 1 }).all();
