import { strcmp } from '@/foundation/helper/sort';
import { activeGroups } from '@/storage/readers/catalogue';
import { type CatalogFilterValue, filteredGroups } from '@/storage/readers/catalogueFilter';
import { searchIn } from '@/storage/readers/wordSearch';
import type { CompanyStore, Row } from '@/storage/schema/tables';

type Group = Row<'product_group_table_v2'>;

/** The named groups that have what the filter asks, by name. */
export const offeredGroups = (db: CompanyStore, filter?: CatalogFilterValue): Group[] => {
  const all = activeGroups(db).filter((group) => group.grp_name);
  const passed = filter ? filteredGroups(db, all, '', filter) : all;
  return passed.sort((one, other) => strcmp(one.grp_name, other.grp_name));
};

/** A search in them: each word may stand in another text of a group. */
export const groupSearch = (groups: readonly Group[]): ((text: string) => readonly Group[]) =>
  searchIn(groups, ({ grp_name, grp_description, grp_code }) => [
    [grp_name, grp_description, grp_code].join('\n'),
  ]);
