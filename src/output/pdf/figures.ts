import type { AmountDue } from '@/documents/totals';
import { ifNegative } from '@/foundation/helper/moneyTexts';
import { fixed } from '@/foundation/helper/numbers';
import { flags, isOn } from '@/foundation/state/flags';

/** A document's totals under the names that the office's templates know. */

interface Figures {
  /** Before tax, where tax comes on top of the prices. */
  readonly grand_total: number;
  readonly tax: number;
  /** What the customer pays. */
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
export const money = (amount: number | null | undefined): string => ifNegative(amount, false);

/** The same without the currency, which a template may bring itself. */
export const bare = (amount: number | null | undefined): string => ifNegative(amount);

/** Neither currency nor thousands: "1234.50". */
export const plainAmount = (amount: number): string =>
  amount < 0 ? `(${fixed(-amount, 2)})` : fixed(amount, 2);
