import { returnLimit } from '@/documents/lines/returns';
import type { OutstandingInvoice } from '@/server/rest/replies';
import { quantityOf } from '../pricing/calculators';
import { spelledUnit } from './entryState';
import type { LineContext, LineEntry, Step } from './lineEntry';
import { returnPrice } from './returnPrice';

/** Lines that aren't plain sales: delivery on behalf, exchanges and returns. */

const marked =
  (change: (entry: LineEntry) => Partial<LineEntry>): Step =>
  (entry) => ({ ...entry, focItemQuantity: 0, ...change(entry) });

/** Keeps the price in the field, so that it applies again when the mark is removed. */
export const toggledDeliveryOnBehalf = marked(({ is_dob }) => ({ is_dob: !is_dob, is_exchange: false }));

const notReturned = ({ beforeReturn }: LineEntry): Partial<LineEntry> => ({
  ...beforeReturn,
  beforeReturn: undefined,
  is_return: false,
  return_item: {},
  awaitsInvoices: false,
});

export const toggledExchange = marked((entry) => ({
  ...notReturned(entry),
  is_exchange: !entry.is_exchange,
  is_dob: false,
}));

export const startedReturn = marked(() => ({
  is_return: true,
  is_exchange: false,
  is_dob: false,
  awaitsInvoices: true,
}));

export const stoppedReturn: Step = (entry) => ({ ...entry, ...notReturned(entry) });

/** No invoice was found or chosen. Goods that the document already takes back stay returned. */
export const withoutInvoice: Step = (entry, context) => {
  const { document, lineId } = context;
  const isReturned = lineId !== undefined && document.line(lineId)?.is_return === true;
  return isReturned || entry.return_item.invoice_code
    ? { ...entry, awaitsInvoices: false }
    : stoppedReturn(entry, context);
};

/** The current price, to restore if the return is cancelled. */
const ownPrice = (entry: LineEntry): Partial<LineEntry> => {
  const { unitPrice, usualPrice, takenPrice, priceUnit, defUOM, userClicked, isDiscountChosen } = entry;
  return { unitPrice, usualPrice, takenPrice, priceUnit, defUOM, userClicked, isDiscountChosen };
};

/** Applies the price and unit of the original sale. */
export const pickedInvoice =
  (invoice: Partial<OutstandingInvoice>): Step =>
  (entry, context) => {
    const next = {
      ...entry,
      ...entry.beforeReturn,
      beforeReturn: undefined,
      awaitsInvoices: false,
      return_item: invoice,
    };
    const unit = spelledUnit(context, invoice.invoice_details?.[0]?.uom ?? '') || entry.defUOM;
    const sold = returnPrice(invoice, unit, context);
    if (sold.unitPrice === undefined) return next;
    return { ...next, ...sold, beforeReturn: ownPrice(next), isDiscountChosen: false, userClicked: true };
  };

/** The sold quantity limits the returns on all lines of the document together. */
export const exceedsInvoice = (
  { return_item, quantityVal, defUOM }: Pick<LineEntry, 'return_item' | 'quantityVal' | 'defUOM'>,
  { db, document, product, lineId }: LineContext,
): boolean => {
  if (return_item.invoice_code === undefined) return false;
  const { product_code } = product;
  const returned = { product_code, unit_uom: defUOM, return_item, cart_id: lineId };
  return quantityOf({ quantityVal }) > returnLimit(db, document.lines(), returned);
};
