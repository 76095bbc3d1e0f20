import { useState } from 'react';
import { NOT_EXIST, YES } from '@/foundation/constants/flags';
import { v3db_getPref, v3db_insertPref } from '@/storage/access/preferences';

/** What the rows of a list show beside name and code. */
export type Shown = Readonly<Record<'attendant' | 'billing' | 'shipping', boolean>>;

/** The salesperson's choice, kept under these preference keys. */
export const useShown = (keys: Readonly<Record<keyof Shown, string>>) => {
  const [shown, setShown] = useState<Shown>(() => ({
    attendant: v3db_getPref(keys.attendant) === YES,
    billing: v3db_getPref(keys.billing) === YES,
    shipping: v3db_getPref(keys.shipping) === YES,
  }));
  const show = (part: keyof Shown, isShown: boolean): void => {
    v3db_insertPref(keys[part], isShown ? YES : NOT_EXIST);
    setShown((before) => ({ ...before, [part]: isShown }));
  };
  return { shown, show };
};
