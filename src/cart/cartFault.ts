import type { CartListObj } from '@/documents/records';
import { BACK, CREDIT } from '@/foundation/constants/values';
import { rulesFor } from '@/foundation/state/documentRules';
import type { Texts } from '@/foundation/texts/UiTexts';
import type { CartContent } from './cartContent';
import { cartText } from './cartTexts';

/** Whether a line costs nothing without being marked as free. */
const hasNoPrice = (line: CartListObj): boolean =>
  line.unit_price === 0 && line.sub_total === 0 && !line.hasFoc && !line.is_dob && !line.is_exchange;

export interface Fault {
  readonly text: string;
  readonly lacksCustomer?: true;
  /** The line that must be corrected. */
  readonly line?: CartListObj;
}

/** Why the document can't be saved, sent or left in its current state; `undefined` when it can. */
export const cartFault = (
  { document, lines, customer, totals }: Pick<CartContent, 'document' | 'lines' | 'customer' | 'totals'>,
  texts: Texts,
  action?: typeof BACK,
): Fault | undefined => {
  const { type } = document;
  if (type !== CREDIT && lines.every((line) => line.is_return)) {
    return { text: texts.no_normal_items.replace('<doc_type>', type.toUpperCase()) };
  }
  if (totals.grand_total < 0) return { text: cartText('below_zero') };
  const line = lines.find(hasNoPrice);
  if (line && action !== BACK && !rulesFor(type).allowsZeroPrices) {
    return { text: texts.zero_price_doc_alert, line };
  }
  return customer.cust_code ? undefined : { text: texts.plz_sel_cust, lacksCustomer: true };
};
