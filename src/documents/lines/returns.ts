import { readNumber, sumQuantities } from '@/foundation/helper/numbers';
import { unitPrices } from '@/storage/readers/priceRows';
import { rateOf } from '@/storage/readers/units';
import type { CompanyStore } from '@/storage/schema/tables';
import type { CartListObj } from '../records';
import { type LineRecords, recordOf } from './lineRecords';

/** Returned goods and their original invoices. */

interface ReturnedGoods {
  readonly product_code: string | null;
  readonly unit_uom: string | null;
  readonly return_item: LineRecords['return_item'];
  /** Set if the line is already in the document. */
  readonly cart_id?: number;
}

/**
 * The quantity that can still be returned, in the unit of the line: the sold quantity less that of other
 * returns in the document. Unlimited without an invoice.
 */
export const returnLimit = (
  db: CompanyStore,
  lines: readonly CartListObj[],
  { product_code, unit_uom, return_item, cart_id }: ReturnedGoods,
): number => {
  const { invoice_code, invoice_details = [] } = return_item;
  if (invoice_code === undefined) return Number.POSITIVE_INFINITY;
  const units = unitPrices(db, product_code ?? '');
  const sold = invoice_details.map(({ quantity, uom }) => (readNumber(quantity) || 0) * rateOf(units, uom));
  const others = lines.filter(
    (line) =>
      line.is_return &&
      line.cart_id !== cart_id &&
      line.product_code === product_code &&
      recordOf(line, 'return_item').invoice_code === invoice_code,
  );
  const back = others.map((line) => -line.quantity * rateOf(units, line.unit_uom));
  return Math.max(sumQuantities([...sold, ...back]), 0) / rateOf(units, unit_uom);
};

/** The same for a line of the document. */
export const returnLimitOf = (db: CompanyStore, lines: readonly CartListObj[], line: CartListObj): number =>
  line.is_return
    ? returnLimit(db, lines, { ...line, return_item: recordOf(line, 'return_item') })
    : Number.POSITIVE_INFINITY;
