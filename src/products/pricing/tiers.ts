import { calculateThreeDicount } from '@/foundation/helper/lineTotals';
import { flags, isOn } from '@/foundation/state/flags';
import { pickTier, type SpecialPrice } from '@/storage/readers/specialPrice';
import { isSameUnit } from '@/storage/readers/units';

/** Special prices as they hold for one unit of measure. */

/** Rows that hold for every unit name none, or the word itself. */
export const unitOf = ({ product_uom }: Pick<SpecialPrice, 'product_uom'>): string => {
  const unit = (product_uom ?? '').trim();
  return unit.toUpperCase() === 'UOM' ? '' : unit;
};

/** What one piece costs; without its discounts where the company works them in. */
export const tierPrice = (row: SpecialPrice): number =>
  isOn(flags.app_special_calc_disc)
    ? Number(calculateThreeDicount(1, row.product_price, row.disc_1, row.disc_2, row.disc_3))
    : (row.product_price ?? 0);

/** The row that this many of a unit reach today. */
export const tierFor = (
  offers: readonly SpecialPrice[],
  quantity: number,
  unit: string,
): SpecialPrice | undefined =>
  pickTier(
    offers.filter((row) => unitOf(row) === '' || isSameUnit(unitOf(row), unit)),
    quantity,
  );
