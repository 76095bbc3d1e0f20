import {
  PREF_ACTION_ADDRETURN,
  PREF_ACTION_ADDSTAY,
  PREF_ACTION_UNITPRICE,
} from '@/foundation/constants/preferenceValues';

/** The order in which the return key leads through the fields, as the salesperson arranged it. */

type Move = { readonly focus: string } | { readonly save: 'stay' | 'go' } | 'end';

const moveTo = (key: string): Move => {
  if (key === PREF_ACTION_ADDRETURN) return { save: 'go' };
  return key === PREF_ACTION_ADDSTAY ? { save: 'stay' } : { focus: key };
};

/** Nothing for a field that stands in no order. */
export const moveFrom = (order: readonly string[], key: string): Move | undefined => {
  const place = order.indexOf(key);
  if (place < 0) return undefined;
  const next = order[place + 1];
  return next === undefined ? 'end' : moveTo(next);
};

/** Where typing starts. */
export const firstField = (order: readonly string[], isPriceLocked: boolean): string | undefined =>
  order.find((key) => !isPriceLocked || key !== PREF_ACTION_UNITPRICE);
