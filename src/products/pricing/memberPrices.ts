import type { CartListObj } from '@/documents/records';
import { NOT_EXIST, TAG_GROUP } from '@/foundation/constants/values';
import { fixed } from '@/foundation/helper/numbers';
import { flags, isOn } from '@/foundation/state/flags';
import { buyerOf, unitPrices } from '@/storage/readers/priceRows';
import { groupPrice } from '@/storage/readers/prices';
import { isSameUnit, unitNamed } from '@/storage/readers/units';
import type { CompanyStore, Product } from '@/storage/schema/tables';

/** Prices of the members of item groups and catalogue groups. */

interface Price {
  readonly price: number;
  readonly uom: string;
}

/** The special price per member for a group of this size, if there is one. */
export const stepFor = (
  db: CompanyStore,
  groupCode: string,
  count: number,
  custCode: string,
): Price | undefined => {
  const step = isOn(flags.app_special_price)
    ? groupPrice(db, groupCode, count, buyerOf(db, custCode || NOT_EXIST))
    : undefined;
  return step?.product_price ? { price: step.product_price, uom: step.product_uom ?? '' } : undefined;
};

export const ownPrice = (product: Product | undefined): Price => ({
  price: product?.search_price ?? 0,
  uom: product?.search_uom ?? '',
});

/** Whether all members have the prices that they would get if the group were entered now. */
export const hasUsualMembers = (
  db: CompanyStore,
  { parent, product_code, children }: CartListObj,
  custCode: string,
): boolean => {
  const step = parent === TAG_GROUP && stepFor(db, product_code ?? '', children.length, custCode);
  return children.every(({ child_code, child_uom, child_unit_price }) => {
    const { price, uom } = step || ownPrice(db.get('product_table', child_code ?? ''));
    const inUnit =
      !child_uom || isSameUnit(uom, child_uom)
        ? price
        : unitNamed(unitPrices(db, child_code ?? ''), child_uom)?.product_std_price;
    return fixed(child_unit_price ?? 0) === fixed(inUnit ?? 0);
  });
};
