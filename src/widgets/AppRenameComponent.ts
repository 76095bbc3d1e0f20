import { flags } from '@/foundation/state/flags';

/** Labels that the back office may rename. */
export const AppRenameComponent = {
  /** Returns the label that the back office has set for the key, otherwise the fallback. */
  get_label: (key: string, fallback: string): string => {
    const renamed: unknown = flags.app_rename_components;
    const label = renamed instanceof Object && Object.hasOwn(renamed, key) && Reflect.get(renamed, key);
    return label ? String(label) : fallback;
  },
};
