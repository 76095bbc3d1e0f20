import { remarkText } from '@/documents/lines/remark';
import type { PriceHistoryRow } from '@/documents/prices/priceHistoryRows';
import { PREF_HISTORY_PRICE, PREF_LIST_PRICE } from '@/foundation/constants/preferenceValues';
import { EDIT_ORDER } from '@/foundation/constants/values';
import { isPercentage } from '@/foundation/helper/typedFigure';
import type { UnitLength } from '@/foundation/length/unitLength';
import { isSameUnit, unitNamed } from '@/storage/readers/units';
import { discountText, earlierDiscounts } from '../pricing/discountFields';
import { findBestPriorityPrice, pricesNow, priceText } from '../pricing/priceCandidates';
import type { PriceListEntry } from '../pricing/priceList';
import type { LineContext, LineEntry, Step } from './lineEntry';
import { priced } from './pricedEntry';
import { discountsInForce, priceInForce, tierDiscount, usualPrice } from './priceInForce';
import { returnPrice } from './returnPrice';
import { recalculated } from './udfEntry';

/** Marks the entry as changed by the user. */
const enter = (entry: LineEntry, change: Partial<LineEntry>): LineEntry => ({
  ...entry,
  ...change,
  isEntered: true,
});

/**
 * Returns the product's own spelling of the unit. A price may refer to a unit that the product no longer has.
 */
export const spelledUnit = ({ units }: LineContext, name: string): string =>
  unitNamed(units, name)?.product_uom ?? name;

/**
 * Applies the first price in the salesperson's order, unless the user has selected one. An existing line
 * keeps its unit, and its price unless the settings replace it. A new line keeps its unit once the user has
 * entered a figure.
 */
export const withBestPrice: Step = (entry, context) => {
  const { settings, document, priority } = context;
  if (!settings.enablePricePriority || entry.userClicked) return entry;
  const isThere = context.lineId !== undefined;
  const keepsUnit = isThere || entry.isEntered;
  const best = findBestPriorityPrice(entry.priorityPriceInfo, priority, keepsUnit ? entry.defUOM : undefined);
  if (!best) return entry;
  const defUOM = keepsUnit ? entry.defUOM : spelledUnit(context, best.uom_name) || entry.defUOM;
  const next = { ...entry, usualPrice: best, defUOM };
  // The list price of an existing line is its own price.
  const isReplaced = document.mode === EDIT_ORDER && best.price_type !== PREF_LIST_PRICE;
  const isForced = settings.forceReplaceWithPriorityPrice && (!isThere || isReplaced);
  if (!isForced && (isThere || !settings.showPriceInField)) return next;
  return {
    ...next,
    unitPrice: discountText(priceText(best)),
    takenPrice: best,
    priceUnit: defUOM,
    isDiscountChosen: entry.isDiscountChosen && !isThere,
  };
};

export const typedPrice =
  (unitPrice: string): Step =>
  (entry, context) =>
    enter(entry, {
      unitPrice,
      takenPrice: priceInForce(entry, context),
      priceUnit: entry.defUOM,
      userClicked: true,
    });

/** If the price field is left at zero, the usual price applies. */
export const leftPrice: Step = (entry, context) => {
  const usual = usualPrice(entry, context);
  if (!usual || entry.unitPrice === '' || Number(entry.unitPrice) > 0) return entry;
  return enter(entry, { unitPrice: priceText(usual), takenPrice: usual, priceUnit: entry.defUOM });
};

/** Changes the quantity or length and updates the values that depend on it. */
export const withPieces =
  (change: Partial<LineEntry>): Step =>
  (entry, context) => {
    const next = enter(entry, change);
    const discounted = { ...next, ...tierDiscount(next, context) };
    return recalculated(discounted, context.document.type, priced(discounted, context));
  };

export const typedQuantity =
  (quantityVal: string): Step =>
  (entry, context) =>
    quantityVal === entry.quantityVal ? entry : withPieces({ quantityVal })(entry, context);

export const typedLength = (unit_length: UnitLength): Step =>
  withPieces({ unit_length, isLengthWrong: false });

/**
 * An entered price is kept, except for returned goods. With an empty price field, the usual price for the new
 * unit applies.
 */
export const pickedUnit =
  (defUOM: string): Step =>
  (entry, context) => {
    if (isSameUnit(defUOM, entry.defUOM)) return enter(entry, { defUOM, userClicked: true });
    const { settings, units, offers, priority } = context;
    const earlier = entry.priorityPriceInfo.filter(({ price_type }) => price_type === PREF_HISTORY_PRICE);
    const prices = [...pricesNow(units, offers, defUOM), ...earlier];
    const usualPrice = settings.enablePricePriority
      ? findBestPriorityPrice(prices, priority, defUOM)
      : undefined;
    const sold = returnPrice(entry.return_item, defUOM, context);
    return enter(entry, { defUOM, usualPrice, ...sold, userClicked: true });
  };

export const pickedPrice =
  (picked: PriceListEntry): Step =>
  (entry, context) => {
    const { settings, variants } = context;
    const takesQuantity = settings.autoFillSuggestedQty && variants.length === 0 && picked.quantity;
    const defUOM = spelledUnit(context, picked.uom) || entry.defUOM;
    const next = {
      ...pickedUnit(defUOM)(entry, context),
      unitPrice: picked.price,
      takenPrice: picked.candidate,
      priceUnit: defUOM,
      isDiscountChosen: false,
    };
    return takesQuantity ? typedQuantity(String(picked.quantity))(next, context) : next;
  };

const DISCOUNTS = ['discount_1_amt', 'discount_2_amt', 'discount_3_amt'] as const;

/** Starts with the discounts that are currently shown, which no longer follow the price. */
const enterDiscount =
  (change: Partial<LineEntry>): Step =>
  (entry, context) =>
    enter(entry, { ...discountsInForce(entry, context), ...change, isDiscountChosen: true });

export const typedDiscount = (place: number, text: string): Step =>
  enterDiscount({ [DISCOUNTS[place] ?? DISCOUNTS[0]]: text });

/** 0 for a percentage, 1 for an amount. An amount that isn't a valid percentage is cleared. */
export const pickedDiscountKind =
  (selectedDiscountIdx: number): Step =>
  (entry, context) => {
    const { discount_1_amt } = discountsInForce(entry, context);
    const fits = selectedDiscountIdx !== 0 || isPercentage(discount_1_amt);
    const change = { selectedDiscountIdx, discount_1_amt: fits ? discount_1_amt : '' };
    return enterDiscount(change)(entry, context);
  };

export const typedMix = (mix_discount: string): Step => enterDiscount({ mix_discount, userClicked: true });

export const changed =
  (change: Partial<LineEntry>): Step =>
  (entry) => ({ ...entry, ...change });

/** Earlier sales arrive later. They only fill what the user hasn't entered. */
export const foundHistory =
  (history: readonly PriceHistoryRow[]): Step =>
  (entry, context) => {
    const [last] = history;
    if (!last) return entry;
    const { settings } = context;
    const isNew = context.lineId === undefined;
    const candidate = {
      price_type: PREF_HISTORY_PRICE,
      price: last.unit_price,
      uom_name: last.unit_uom ?? '',
    };
    const next = {
      ...entry,
      history,
      priorityPriceInfo: [...entry.priorityPriceInfo, candidate],
      ...(isNew &&
        settings.fillsLastDiscount &&
        !entry.userClicked && { lastDiscounts: earlierDiscounts(last) }),
      ...(isNew &&
        settings.fillsLastRemark &&
        !entry.salesperson_remark && { salesperson_remark: remarkText(last.fill_remark) }),
    };
    return withBestPrice(next, context);
  };
