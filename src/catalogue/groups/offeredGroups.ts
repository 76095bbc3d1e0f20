import { strcmp } from '@/foundation/helper/sort';
import { activeGroups } from '@/storage/readers/catalogue';
import { type CatalogFilterValue, filteredGroups } from '@/storage/readers/catalogueFilter';
import { searchIn } from '@/storage/readers/wordSearch';
import type { CompanyStore, Row } from '@/storage/schema/tables';

type Group = Row<'product_group_table_v2'>;

/** Sorted by name and cached until the data changes. */
const namedGroups = (db: CompanyStore): readonly Group[] =>
  db.keep('groups', '', () =>
    activeGroups(db)
      .filter((group) => group.grp_name)
      .sort((one, other) => strcmp(one.grp_name, other.grp_name)),
  );

/** Returns the groups that match the filter, sorted by name. */
export const offeredGroups = (db: CompanyStore, filter?: CatalogFilterValue): readonly Group[] => {
  const groups = namedGroups(db);
  return filter ? filteredGroups(db, groups, '', filter) : groups;
};

/** Returns a search function. The words can be in different texts of a group. */
export const groupSearch = (groups: readonly Group[]): ((text: string) => readonly Group[]) =>
  searchIn(groups, ({ grp_name, grp_description, grp_code }) => [
    [grp_name, grp_description, grp_code].join('\n'),
  ]);
