import { currentDocument } from '@/foundation/state/currentDocument';
import { listOf } from '@/foundation/state/flags';

/** What the back office keeps from the cart of the current type of document. */
export const cartRestrictions = (): readonly string[] => listOf(currentDocument.restrictions('cart', true));

/** How many days ahead a new document is dated: "order_date+2". */
export const daysAhead = (restrictions: readonly string[], date: 'order_date' | 'delivery_date'): number => {
  const last = restrictions.findLast((entry) => entry.includes(`${date}+`)) ?? '';
  return Number.parseInt(last.slice(last.indexOf('+') + 1), 10) || 0;
};
