import { NO } from '@/foundation/constants/values';
import { entriesOf } from '@/foundation/helper/entriesOf';
import { type FeatureFlags, isOn } from '@/foundation/state/flags';
import type { SavedKind } from '@/storage/access/savedCounts';
import { menu } from './menuEntries';
import type { Entry, Item, Row } from './menuTypes';

/**
 * Menu keys excluded for a role; "KEY->new" excludes only the item for a new record. For an unknown role, the
 * exclusions of all roles apply.
 */
export const takenFrom = (role: number, { app_role_exclude }: FeatureFlags): readonly unknown[] => {
  const excluded: Readonly<Record<string, unknown>> = Object(app_role_exclude);
  return (role > 0 ? [excluded[role]] : Object.values(excluded)).flatMap((list) => entriesOf(list) ?? []);
};

/**
 * The menu for a role, in groups. Of a section that is switched off, the saved records stay as long as some are
 * waiting: otherwise nobody could send or delete them.
 */
export const menuFor = (role: number, flags: FeatureFlags, waiting: readonly SavedKind[] = []): Entry[][] => {
  const taken = takenFrom(role, flags);
  const isOffered = ({ on, unless }: Row): boolean =>
    (!on || isOn(flags[on])) && (!unless || flags[unless] !== NO);
  const offeredBy = (key: string, items: readonly Item[]): Item[] =>
    items.filter((item) => isOffered(item) && !(item.text === 'new' && taken.includes(`${key}->new`)));

  const shown = (entry: Entry): Entry[] => {
    const hasAll = isOffered(entry) && !taken.includes(entry.key);
    if (!('items' in entry)) return hasAll ? [entry] : [];
    if (hasAll) return [{ ...entry, items: offeredBy(entry.key, entry.items) }];
    const items = entry.items.filter(({ count }) => count && waiting.includes(count));
    return items.length > 0 ? [{ ...entry, items }] : [];
  };

  return menu.map((group) => group.flatMap(shown)).filter((group) => group.length > 0);
};
