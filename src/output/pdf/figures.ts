import type { AmountDue } from '@/documents/totals';
import { shownAmount } from '@/foundation/helper/moneyTexts';
import { fixed } from '@/foundation/helper/numbers';
import { flags, isOn } from '@/foundation/state/flags';

/** A document's totals under the names that the back office's templates use. */

interface Figures {
  /** Before tax, where tax is added to the prices. */
  readonly grand_total: number;
  readonly tax: number;
  /** The amount due. */
  readonly grand_total_tax: number;
}

export const figuresOf = ({ tax, rounding, due }: AmountDue): Figures => {
  const onTop = isOn(flags.apr_has_tax_incl) ? 0 : tax;
  return {
    grand_total: isOn(flags.apr_has_tax) ? due - rounding - onTop : due,
    tax,
    grand_total_tax: due,
  };
};

/** With the company's currency; negative amounts in parentheses. */
export const money = (amount: number | null | undefined): string => shownAmount(amount);

/** Like `money`, without the currency, which a template may add itself. */
export const bare = (amount: number | null | undefined): string => shownAmount(amount, true);

/** Without currency and thousands separators: "1234.50". */
export const plainAmount = (amount: number): string =>
  amount < 0 ? `(${fixed(-amount, 2)})` : fixed(amount, 2);
