/*
 * Fills the rows below a receipt's items: net total, rounding, tax, quantity, amount due, terms
 * and payment details. `totals` returns finished rows next to some bare figures such as tax and
 * grand_qty, so a template can insert either. It only formats the sums and doesn't recalculate
 * them; the piece count is the one figure worked out here.
 */
import { shownAmount } from '@/foundation/helper/moneyTexts';
import { sumQuantities } from '@/foundation/helper/numbers';
import { flags, isOn } from '@/foundation/state/flags';
import type { PrintedDocument } from '../printedDocument';
import { taxRateText } from '../taxRateText';
import { type Filling, fillTemplate, onlyIf } from './fillTemplate';
import { plain } from './markup';
import type { ReceiptContext } from './receiptContext';
import * as blocks from './receiptTemplates';

/** The totals on a document's receipt. The figures come from `printedDocument`. */

const money = (amount: number | null | undefined): string => plain(shownAmount(amount));
const amountLine = (template: string, amount: string): string => fillTemplate(template, { amount });

/** The members of a package or group count as one more piece. */
const piecesOn = ({ lines }: PrintedDocument): number =>
  sumQuantities(
    lines.flatMap(({ quantity, hasFoc, children }) =>
      hasFoc
        ? [quantity, ...children.map(({ child_qty }) => child_qty ?? 0)]
        : [quantity, children.length > 0 ? 1 : 0],
    ),
  );

/**
 * A line of 10 with a free child of 2 counts 12 pieces, a package of 3 with four members counts 4,
 * and a plain line of 5 counts 5.
 */
export const totals = (printed: PrintedDocument, context: ReceiptContext): Filling => {
  const { net, tax, rounding, due } = printed.totals;
  const sales_tax = taxRateText(printed.lines, context.products);
  // Either tax flag is enough to print the tax row, whether prices include the tax or not.
  const hasTax = isOn(flags.apr_has_tax) || isOn(flags.apr_has_tax_incl);
  // With the flag off the rounding row is still printed, showing 0.00.
  const roundingText = isOn(flags.app_bt_rounding) ? money(rounding) : '0.00';
  const termcode = plain(printed.customer.termcode);
  return {
    sales_tax,
    tax: money(tax),
    rounding_adjustment: roundingText,
    grand_qty: String(piecesOn(printed)),
    row_net_rounded_total: onlyIf(!isOn(flags.app_hide_total), amountLine(blocks.NET_TOTAL, money(net))),
    row_rounding: amountLine(blocks.ROUNDING, roundingText),
    row_sales_tax: onlyIf(hasTax, fillTemplate(blocks.SALES_TAX, { sales_tax, amount: money(tax) })),
    row_grand_quantity: amountLine(blocks.QUANTITY, String(piecesOn(printed))),
    row_amount_due: amountLine(blocks.AMOUNT_DUE, money(due)),
    row_termcode: onlyIf(!isOn(flags.app_hide_term), fillTemplate(blocks.TERM, { termcode })),
  };
};

/**
 * Without a payment the result is "", so the whole section disappears. The total shown is the
 * document's amount due, not a field of the payment, and the payment method is taken from the
 * first entry of payment_dtl, even if there are more.
 */
export const paid = ({ payment, totals: { due } }: PrintedDocument): string =>
  payment
    ? fillTemplate(blocks.PAYMENT, {
        payment_id: plain(payment.payment_id),
        payment_method: plain(payment.payment_dtl?.[0]?.payment_method),
        grand_total: money(due),
        unapplied_amount: money(payment.unapplied_amount),
        with_doc_id: plain(payment.with_doc_id),
        payment_amount: money(payment.payment_amount),
      })
    : '';
