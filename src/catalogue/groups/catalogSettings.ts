import { flags, isOn, listOf } from '@/foundation/state/flags';
import { minPriceMode } from '@/products/search/searchSettings';

type RowPart = 'code' | 'name' | 'desc' | 'remark' | 'cur_qty' | 'avail_qty';

/** The company's settings for what users can see and change in a group. */
export const catalogSettings = () => {
  const hidden = listOf(flags.list_view_restrict);
  return {
    shows: (part: RowPart): boolean => !hidden.includes(part),
    hidesDiscount: isOn(flags.hide_discount),
    hasFixedPrice: isOn(flags.disable_price),
    hasFixedQuantity: isOn(flags.hide_qty),
    hasUnits: isOn(flags.multi_uom),
    showsOutstanding: isOn(flags.app_catalog_out_qty),
    /** `NO`, or whether the price is always visible or shown on a tap. */
    minPrice: minPriceMode(),
  };
};

export type CatalogSettings = ReturnType<typeof catalogSettings>;
