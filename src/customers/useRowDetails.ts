/*
 * Remembers which details the rows of a list show, using one stored switch for each detail. The
 * state drives the rows, and each change is also written to the preferences for the next time.
 */
import { useState } from 'react';
import { readPreference, type SwitchName, storePreference } from '@/storage/access/userPreferences';

/** The details that the rows of a list show besides name and code. */
export type RowDetails = Readonly<Record<'attendant' | 'billing' | 'shipping', boolean>>;

type Switches = Readonly<Record<keyof RowDetails, SwitchName>>;

/**
 * The customer list and the branches have separate switches, so a choice in one leaves the other
 * alone.
 */
export const SHOWN_IN_LIST = {
  attendant: 'customerAttendant',
  billing: 'customerBilling',
  shipping: 'customerShipping',
} as const;

export const SHOWN_IN_BRANCHES = {
  attendant: 'branchAttendant',
  billing: 'branchBilling',
  shipping: 'branchShipping',
} as const;

/**
 * A switch that has no stored value counts as off.
 */
export const readRowDetails = (switches: Switches): RowDetails => ({
  attendant: readPreference(switches.attendant) ?? false,
  billing: readPreference(switches.billing) ?? false,
  shipping: readPreference(switches.shipping) ?? false,
});

/** The salesperson's choice of details. */
export const useRowDetails = (switches: Switches) => {
  const [shown, setShown] = useState(() => readRowDetails(switches));
  const show = (part: keyof RowDetails, isShown: boolean): void => {
    storePreference(switches[part], isShown);
    // Builds on the latest state, so that two changes in quick succession are both kept.
    setShown((before) => ({ ...before, [part]: isShown }));
  };
  return { shown, show };
};
