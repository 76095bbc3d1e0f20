import { trimCurrency } from '@/foundation/helper/moneyTexts';
import { fixed, readNumber } from '@/foundation/helper/numbers';
import { NO_DISCOUNTS } from '../pricing/discountFields';
import { isSameUnit } from '../pricing/tiers';
import type { LineContext, LineEntry } from './lineEntry';

/** What goods that come back were sold for on their invoice, in this unit; nothing when it doesn't tell. */
export const soldFor = (
  { invoice_details: [sold] = [] }: LineEntry['return_item'],
  defUOM: string,
  { units }: LineContext,
): Partial<LineEntry> => {
  const soldPrice = readNumber(sold?.item_price);
  if (!sold || Number.isNaN(soldPrice)) return {};
  const rateOf = (name: string): number =>
    units.find((unit) => isSameUnit(unit.product_uom ?? '', name))?.product_uom_rate || 1;
  const price = (soldPrice * rateOf(defUOM)) / rateOf(sold.uom ?? defUOM);
  return {
    unitPrice: trimCurrency(fixed(price)),
    takenPrice: { price_type: '', price, uom_name: defUOM, discounts: NO_DISCOUNTS },
    priceUnit: defUOM,
    defUOM,
  };
};
