import { trimCurrency } from '@/foundation/helper/moneyTexts';
import { fixed, readNumber } from '@/foundation/helper/numbers';
import type { OutstandingInvoice } from '@/server/rest/replies';
import { quantityOf } from '../pricing/calculators';
import type { Step } from './entryState';
import type { LineEntry } from './lineEntry';

/** Goods that are not simply sold: delivered on behalf of others, exchanged, or coming back. */

const marked =
  (change: (entry: LineEntry) => Partial<LineEntry>): Step =>
  (entry) => ({ ...entry, focItemQuantity: 0, ...change(entry) });

/** The price in the field stays: it holds again when the mark is taken back. */
export const toggledDeliveryOnBehalf = marked(({ is_dob }) => ({ is_dob: !is_dob, is_exchange: false }));

const NO_RETURN = { is_return: false, return_item: {} } as const;

export const toggledExchange = marked(({ is_exchange }) => ({
  is_exchange: !is_exchange,
  is_dob: false,
  ...NO_RETURN,
}));

export const startedReturn = marked(() => ({ is_return: true, is_exchange: false, is_dob: false }));

export const stoppedReturn: Step = (entry) => ({ ...entry, ...NO_RETURN });

/** Goods come back at the price at which they were sold. */
export const pickedInvoice =
  (invoice: Partial<OutstandingInvoice>): Step =>
  (entry) => {
    const price = readNumber(invoice.invoice_details?.[0]?.item_price);
    return {
      ...entry,
      return_item: invoice,
      ...(!Number.isNaN(price) && { unitPrice: trimCurrency(fixed(price)), userClicked: true }),
    };
  };

/** No more can come back than was sold. */
export const exceedsInvoice = ({
  return_item,
  quantityVal,
}: Pick<LineEntry, 'return_item' | 'quantityVal'>): boolean => {
  const { invoice_code, invoice_details = [] } = return_item;
  const sold = invoice_details.reduce((sum, { quantity }) => sum + (readNumber(quantity) || 0), 0);
  return invoice_code !== undefined && quantityOf({ quantityVal }) > sold;
};
