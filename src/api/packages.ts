/*
 * Lists and searches the active item packages of the company database. Searching filters the
 * stored rows first and builds views with `getPkgArr` only for the matches. The last function
 * offers either packages or product groups, so that a caller can handle both through one entry
 * point.
 */
import { withCompanyDB } from '@/storage/files/activeStore';
import type { CatalogGroup } from '@/storage/readers/groupMembers';
import { activePackages, getPkgArr, type PackageView } from '@/storage/readers/packages';
import { holdsAll } from '@/storage/readers/wordSearch';
import type { Row } from '@/storage/schema/tables';
import { catalogGroups } from './catalogGroups';

/** Item packages, which are sold at their own price. */

export { getPkgArr } from '@/storage/readers/packages';

type Package = Row<'product_package'>;

export const getProductPackages = (): Promise<Package[]> => withCompanyDB(activePackages, []);

export const searchProductPackage = (words: readonly string[]): Promise<PackageView[]> =>
  withCompanyDB((db) => {
    // Name and code are tested separately, so one of them has to satisfy the search by itself;
    // words aren't combined across the two.
    const holds = holdsAll(words);
    const found = activePackages(db).filter((entry) => holds(entry.pkg_name) || holds(entry.pkg_code));
    return getPkgArr(found, db);
  }, []);

/** Packages or product groups, which can be added as a single line. */
export function getProductPackageOrGroup(packages: true): Promise<PackageView[]>;
export function getProductPackageOrGroup(packages: false): Promise<CatalogGroup[]>;
/**
 * The overloads tie the result type to a literal true or false. A caller that only has a `boolean`
 * matches neither and must branch first.
 */
export function getProductPackageOrGroup(packages: boolean): Promise<PackageView[] | CatalogGroup[]> {
  return withCompanyDB<PackageView[] | CatalogGroup[]>(
    (db) =>
      packages
        ? getPkgArr(activePackages(db), db)
        : catalogGroups(db, db.from('product_group_table_v2').where({ active_status: 1 }).all()),
    [],
  );
}
