/*
 * Turns group rows into catalogue groups with their members, looked up once for the whole list, in
 * the given order.
 */
import { activeMembers, type CatalogGroup, catalogGroup, type Group } from '@/storage/readers/groupMembers';
import type { CompanyStore } from '@/storage/schema/tables';

export const catalogGroups = (db: CompanyStore, groups: readonly Group[]): CatalogGroup[] => {
  const membersOf = activeMembers(db, groups);
  return groups.map((group) => catalogGroup(group, membersOf(group)));
};
