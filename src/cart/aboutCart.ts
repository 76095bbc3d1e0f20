import type { Companion } from '@/documents/companions';
import { amountToPay } from '@/documents/totals';
import { ifNegative } from '@/foundation/helper/moneyTexts';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { type CartContent, customerText } from './cartContent';

/** What a question about the cart names: its customer, its total unless the office hides it, and its companions. */
export const aboutCart = (
  { customer, totals, companions, restrictions }: CartContent,
  namesOf: (companions: readonly Companion[], showsTotals: boolean) => readonly string[],
): string => {
  const showsTotal = !restrictions.includes('grand_total');
  const total = `${currentLanguage.language().total}: ${ifNegative(amountToPay(totals), false)}`;
  const about = [customerText(customer), showsTotal ? total : ''].filter((part) => part !== '');
  return [...about, ...namesOf(companions, showsTotal)].join('\n');
};
