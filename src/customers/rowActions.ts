import { flags, isOn } from '@/foundation/state/flags';
import type { Caller } from './callers';
import { canSeeStatement } from './canSeeStatement';

/** The actions in a customer's row, besides choosing the customer. */
export type RowAction = 'lastDocument' | 'quickOrder' | 'schedules' | 'statement';

/** The buttons in the rows. The one for schedules is only shown for customers with an open one. */
export const rowActions = ({ name, isUrgent }: Caller): readonly RowAction[] => {
  if (name === 'visit') return canSeeStatement() ? ['schedules', 'statement'] : ['schedules'];
  if (!isUrgent) return [];
  // Only the cart can copy lines. From other callers they would end up in an order that isn't visible.
  return name === 'cart' && isOn(flags.app_last_doc) ? ['lastDocument', 'quickOrder'] : ['quickOrder'];
};
