import { flags, isOn } from '@/foundation/state/flags';
import type { Caller } from './callers';
import { canSeeStatement } from './canSeeStatement';

/** What can be done with a customer of the list besides picking it. */
export type RowAction = 'lastDocument' | 'quickOrder' | 'schedules' | 'statement';

/** The buttons of the rows; that of the schedules is for customers who have an open one. */
export const rowActions = ({ name, isUrgent }: Caller): readonly RowAction[] => {
  if (name === 'visit') return canSeeStatement() ? ['schedules', 'statement'] : ['schedules'];
  if (!isUrgent) return [];
  // Only a cart takes the lines: those copied elsewhere would lie in an order that nobody sees.
  return name === 'cart' && isOn(flags.app_last_doc) ? ['lastDocument', 'quickOrder'] : ['quickOrder'];
};
