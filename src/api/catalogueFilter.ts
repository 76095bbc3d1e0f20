/*
 * Applies the catalogue filter to the given groups using the company database, with an empty list
 * as the fallback result.
 */
import { withCompanyDB } from '@/storage/files/activeStore';
import { type CatalogFilterValue, filteredGroups } from '@/storage/readers/catalogueFilter';
import type { Row } from '@/storage/schema/tables';

type Group = Row<'product_group_table_v2'>;

export const filterGroupsV2 = (
  groups: readonly Group[],
  search: string,
  filter: CatalogFilterValue,
): Promise<Group[]> => withCompanyDB((db) => filteredGroups(db, groups, search, filter), []);
