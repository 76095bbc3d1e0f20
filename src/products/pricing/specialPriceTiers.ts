import { calculateThreeDicount } from '@/foundation/helper/lineTotals';
import { flags, isOn } from '@/foundation/state/flags';
import { pickTier, type SpecialPrice } from '@/storage/readers/specialPrice';
import { isSameUnit } from '@/storage/readers/units';

/** Special prices for one unit of measure. */

/** Returns an empty text for rows that apply to all units. They contain no unit or the text "UOM". */
export const unitOf = ({ product_uom }: Pick<SpecialPrice, 'product_uom'>): string => {
  const unit = (product_uom ?? '').trim();
  return unit.toUpperCase() === 'UOM' ? '' : unit;
};

/** The price per piece, with discounts included if the company's setting says so. */
export const tierPrice = (row: SpecialPrice): number =>
  isOn(flags.app_special_calc_disc)
    ? Number(calculateThreeDicount(1, row.product_price, row.disc_1, row.disc_2, row.disc_3))
    : (row.product_price ?? 0);

/** Returns the special price that applies to this quantity and unit today. */
export const tierFor = (
  offers: readonly SpecialPrice[],
  quantity: number,
  unit: string,
): SpecialPrice | undefined =>
  pickTier(
    offers.filter((row) => unitOf(row) === '' || isSameUnit(unitOf(row), unit)),
    quantity,
  );
