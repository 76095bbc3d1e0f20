import {
  PREF_ACTION_ADDRETURN,
  PREF_ACTION_ADDSTAY,
  PREF_ACTION_UNITPRICE,
} from '@/foundation/constants/preferenceValues';

/** The order in which the return key moves through the fields, as set by the salesperson. */

type Move = { readonly focus: string } | { readonly save: 'stay' | 'go' } | 'end';

const moveTo = (key: string): Move => {
  if (key === PREF_ACTION_ADDRETURN) return { save: 'go' };
  return key === PREF_ACTION_ADDSTAY ? { save: 'stay' } : { focus: key };
};

/** Undefined for a field that isn't in the order. */
export const moveFrom = (order: readonly string[], key: string): Move | undefined => {
  const place = order.indexOf(key);
  if (place < 0) return undefined;
  const next = order[place + 1];
  return next === undefined ? 'end' : moveTo(next);
};

/** The field that is focused first. */
export const firstField = (order: readonly string[], isPriceLocked: boolean): string | undefined =>
  order.find((key) => !isPriceLocked || key !== PREF_ACTION_UNITPRICE);
