import { PREF_ACTION_ADDRETURN, PREF_ACTION_ADDSTAY } from '@/foundation/constants/preferenceValues';
import { type ArrangedEntry, labelOfEntry } from '@/storage/access/arrangedPreferences';

/** The field order ends with one of two ways to add the line. */

const OTHER_END: Readonly<Record<string, string>> = {
  [PREF_ACTION_ADDRETURN]: PREF_ACTION_ADDSTAY,
  [PREF_ACTION_ADDSTAY]: PREF_ACTION_ADDRETURN,
};

/** The other way to add the line, or `undefined` if the entry is a field. */
export const alternativeTo = (entry: ArrangedEntry): ArrangedEntry | undefined => {
  const key = OTHER_END[entry.key];
  return key === undefined ? undefined : { ...entry, key, label: labelOfEntry(key) };
};

/** The action that adds the line can't come first. */
export const mayBeFirst = (entry: ArrangedEntry | undefined): boolean => !entry || !(entry.key in OTHER_END);
