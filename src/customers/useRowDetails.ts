import { useState } from 'react';
import { PREF_SHOW_ATTN, PREF_SHOW_BILL, PREF_SHOW_SHIP } from '@/foundation/constants/keys';
import { NOT_EXIST, YES } from '@/foundation/constants/values';
import { v3db_getPref, v3db_insertPref } from '@/storage/access/preferences';

/** What the rows of a list show beside name and code. */
export type RowDetails = Readonly<Record<'attendant' | 'billing' | 'shipping', boolean>>;

type Keys = Readonly<Record<keyof RowDetails, string>>;

/** The preference keys of the customer list. */
export const SHOWN_IN_LIST: Keys = {
  attendant: PREF_SHOW_ATTN,
  billing: PREF_SHOW_BILL,
  shipping: PREF_SHOW_SHIP,
};

export const readRowDetails = (keys: Keys): RowDetails => ({
  attendant: v3db_getPref(keys.attendant) === YES,
  billing: v3db_getPref(keys.billing) === YES,
  shipping: v3db_getPref(keys.shipping) === YES,
});

/** The salesperson's choice, kept under these preference keys. */
export const useRowDetails = (keys: Keys) => {
  const [shown, setShown] = useState(() => readRowDetails(keys));
  const show = (part: keyof RowDetails, isShown: boolean): void => {
    v3db_insertPref(keys[part], isShown ? YES : NOT_EXIST);
    setShown((before) => ({ ...before, [part]: isShown }));
  };
  return { shown, show };
};
