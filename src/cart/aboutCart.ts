/*
 * Builds the text of a confirmation, one detail per line: customer, total, then the companions as
 * worded by the function passed in. Empty parts are dropped, so a missing customer leaves no blank
 * line.
 */
import type { Companion } from '@/documents/companions';
import { amountToPay } from '@/documents/totals';
import { shownAmount } from '@/foundation/helper/moneyTexts';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { type CartContent, customerText } from './cartContent';

/** The details in a confirmation about the cart: customer, total unless it is restricted, and companions. */
export const aboutCart = (
  { customer, totals, companions, restrictions }: CartContent,
  namesOf: (companions: readonly Companion[], showsTotals: boolean) => readonly string[],
): string => {
  // Also handed to namesOf, so that the companions' amounts can be left out along with the total.
  const showsTotal = !restrictions.includes('grand_total');
  const total = `${currentLanguage.language().total}: ${shownAmount(amountToPay(totals))}`;
  const about = [customerText(customer), showsTotal ? total : ''].filter((part) => part !== '');
  return [...about, ...namesOf(companions, showsTotal)].join('\n');
};
