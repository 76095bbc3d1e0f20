import { trimCurrency } from '@/foundation/helper/moneyTexts';
import { fixed, readNumber } from '@/foundation/helper/numbers';
import { rateOf } from '@/storage/readers/units';
import { NO_DISCOUNTS } from '../pricing/discountFields';
import type { LineContext, LineEntry } from './lineEntry';

/** Returns the price of returned goods on their invoice, converted to this unit; empty if it is unknown. */
export const returnPrice = (
  { invoice_details: [sold] = [] }: LineEntry['return_item'],
  defUOM: string,
  { units }: LineContext,
): Partial<LineEntry> => {
  const soldPrice = readNumber(sold?.item_price);
  if (!sold || Number.isNaN(soldPrice)) return {};
  const price = (soldPrice * rateOf(units, defUOM)) / rateOf(units, sold.uom ?? defUOM);
  const soldAt = { price_type: '', price, uom_name: defUOM, discounts: NO_DISCOUNTS };
  return {
    unitPrice: trimCurrency(fixed(price)),
    usualPrice: soldAt,
    takenPrice: soldAt,
    priceUnit: defUOM,
    defUOM,
  };
};
