import { NO } from '@/foundation/constants/values';
import { entriesOf } from '@/foundation/helper/entriesOf';
import { type FeatureFlags, isOn } from '@/foundation/state/flags';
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

/** The menu for a role, in groups. */
export const menuFor = (role: number, flags: FeatureFlags): Entry[][] => {
  const taken = takenFrom(role, flags);
  const isOffered = ({ on, unless }: Row): boolean =>
    (!on || isOn(flags[on])) && (!unless || flags[unless] !== NO);
  const offeredBy = (key: string, items: readonly Item[]): Item[] =>
    items.filter((item) => isOffered(item) && !(item.text === 'new' && taken.includes(`${key}->new`)));

  return menu
    .map((group) =>
      group
        .filter((entry) => isOffered(entry) && !taken.includes(entry.key))
        .map((entry) => ('items' in entry ? { ...entry, items: offeredBy(entry.key, entry.items) } : entry)),
    )
    .filter((group) => group.length > 0);
};
