import { flags, isOn } from '@/foundation/state/flags';
import { customCalculation, finalCalculation, quantityOf } from '../pricing/calculators';
import { isSameUnit, tierFor, tierPrice } from '../pricing/tiers';
import type { LineEntry, Sale } from './lineEntry';

/** The figures that a line is shown and stored with. */

const minimumPrice = (entry: LineEntry, sale: Sale): number =>
  sale.units.find((unit) => isSameUnit(unit.product_uom ?? '', entry.defUOM))?.product_min_price ?? 0;

/** With an empty price field the special price for the quantity holds, unless the company has it asked for. */
const offeredPrice = (entry: LineEntry, sale: Sale): number | undefined => {
  const follows = isOn(flags.app_special_price) && !isOn(flags.app_special_price_prompt);
  const tier = follows && entry.unitPrice === '' && tierFor(sale.offers, quantityOf(entry), entry.defUOM);
  return tier ? tierPrice(tier) : undefined;
};

export type Worked = LineEntry & { readonly minPrice: number; readonly total: number };

export const workedOut = (entry: LineEntry, sale: Sale): Worked => {
  const offered = offeredPrice(entry, sale);
  const figures = offered === undefined ? entry : { ...entry, displayUnitPrice: String(offered) };
  const minPrice = minimumPrice(entry, sale);
  // To open a line must not change it.
  const isUntouched = sale.lineId !== undefined && !entry.isEntered;
  const result = isUntouched ? { ...figures, minPrice } : customCalculation(figures, minPrice);
  return { ...result, total: finalCalculation(result) };
};
