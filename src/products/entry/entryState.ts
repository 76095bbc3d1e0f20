import { remarkText } from '@/documents/lines/remark';
import type { PriceHistoryRow } from '@/documents/prices/priceHistoryRows';
import { EDIT_ORDER } from '@/foundation/constants/flags';
import { PREF_HISTORY_PRICE } from '@/foundation/constants/preferenceValues';
import type { UnitLength } from '@/foundation/length/unitLength';
import { flags, isOn } from '@/foundation/state/flags';
import { quantityOf } from '../pricing/calculators';
import { findBestPriorityPrice, pricesNow, priceText } from '../pricing/candidates';
import type { PriceListEntry } from '../pricing/priceList';
import { isSameUnit, tierFor } from '../pricing/tiers';
import type { LineEntry, Sale } from './lineEntry';

/** One thing that happens to the line: somebody enters something, or a reply comes in. */
export type Step = (entry: LineEntry, sale: Sale) => LineEntry;

/** A figure that was entered by hand. */
const enter = (entry: LineEntry, change: Partial<LineEntry>): LineEntry => ({
  ...entry,
  ...change,
  isEntered: true,
});

/** As the product spells it; a price may be for a unit that the product no longer has. */
const unitNamed = ({ units }: Sale, name: string): string =>
  units.find((unit) => isSameUnit(unit.product_uom ?? '', name))?.product_uom ?? name;

const nonZero = (value: unknown): string => (Number(value ?? 0) === 0 ? '' : String(value));

/** The first discount may follow the quantity. */
export const withTierDiscount: Step = (entry, sale) => {
  if (!isOn(flags.on_qty_disc)) return entry;
  const tier = tierFor(sale.offers, quantityOf(entry), entry.defUOM);
  return { ...entry, discount_1_amt: nonZero(tier?.disc_1), selectedDiscountIdx: 0 };
};

/**
 * The first price in the salesperson's order, as long as none was chosen by hand. A line that is there
 * keeps its price unless that is to be replaced, and its unit always; so does the unit beside which
 * somebody has entered a quantity.
 */
export const withBestPrice: Step = (entry, sale) => {
  const { settings, document, priority } = sale;
  if (!settings.enablePricePriority || entry.userClicked) return entry;
  const isThere = sale.lineId !== undefined;
  const keepsUnit = isThere || entry.isEntered;
  const best = findBestPriorityPrice(entry.priorityPriceInfo, priority, keepsUnit ? entry.defUOM : undefined);
  if (!best) return entry;
  const price = priceText(best);
  const isForced = settings.forceReplaceWithPriorityPrice && (!isThere || document.mode === EDIT_ORDER);
  const next = {
    ...entry,
    displayUnitPrice: price,
    defUOM: keepsUnit ? entry.defUOM : unitNamed(sale, best.uom_name) || entry.defUOM,
  };
  if (isThere && !isForced) return next;
  const fillsField = settings.showPriceInField || isForced;
  return {
    ...next,
    mix_discount: best.mix_discount || entry.usualMix,
    unitPrice: fillsField ? nonZero(price) : entry.unitPrice,
  };
};

export const typedPrice =
  (unitPrice: string): Step =>
  (entry) =>
    enter(entry, { unitPrice, userClicked: true });

/** Leaving the price field at zero takes the usual price. */
export const leftPrice: Step = (entry) =>
  entry.unitPrice !== '' && Number(entry.unitPrice) <= 0
    ? enter(entry, { unitPrice: entry.displayUnitPrice })
    : entry;

/** What custom fields say may have been worked out from the quantity. */
export const typedQuantity =
  (quantityVal: string): Step =>
  (entry, sale) => {
    if (quantityVal === entry.quantityVal) return entry;
    return withTierDiscount(enter(entry, { quantityVal, udfSelections: [] }), sale);
  };

export const typedLength =
  (unit_length: UnitLength): Step =>
  (entry, sale) =>
    withTierDiscount(enter(entry, { unit_length }), sale);

/** A price that stands in its field stays. While there is none, the usual one for the unit holds. */
export const pickedUnit =
  (defUOM: string): Step =>
  (entry, { settings, units, offers, priority }) => {
    const earlier = entry.priorityPriceInfo.filter(({ price_type }) => price_type === PREF_HISTORY_PRICE);
    const prices = [...pricesNow(units, offers, defUOM), ...earlier];
    const usual = settings.enablePricePriority && findBestPriorityPrice(prices, priority, defUOM);
    return enter(entry, {
      defUOM,
      ...(usual && { displayUnitPrice: priceText(usual) }),
      userClicked: true,
    });
  };

export const pickedPrice =
  (picked: PriceListEntry): Step =>
  (entry, sale) => {
    const { settings, variants } = sale;
    const takesQuantity = settings.autoFillSuggestedQty && variants.length === 0;
    const isMixed = isOn(flags.app_mix_discount);
    const isSingle = !isMixed && !isOn(flags.app_multi_discount);
    return enter(entry, {
      unitPrice: picked.price,
      defUOM: unitNamed(sale, picked.uom) || entry.defUOM,
      ...(takesQuantity && picked.quantity && { quantityVal: String(picked.quantity) }),
      ...(isSingle && { discount_1_amt: settings.showDiscountInField ? nonZero(picked.discount) : '' }),
      selectedDiscountIdx: 0,
      mix_discount: isMixed ? picked.mix_discount : '',
      userClicked: true,
    });
  };

const DISCOUNTS = ['discount_1_amt', 'discount_2_amt', 'discount_3_amt'] as const;

export const typedDiscount =
  (place: number, text: string): Step =>
  (entry) =>
    enter(entry, { [DISCOUNTS[place] ?? DISCOUNTS[0]]: text, isDiscountChosen: true });

/** 0 for a percentage, 1 for money. */
export const pickedDiscountKind =
  (selectedDiscountIdx: number): Step =>
  (entry) =>
    enter(entry, { selectedDiscountIdx, isDiscountChosen: true });

export const typedMix =
  (mix_discount: string): Step =>
  (entry) =>
    enter(entry, { mix_discount, userClicked: true });

export const changed =
  (change: Partial<LineEntry>): Step =>
  (entry) => ({ ...entry, ...change });

/** The discounts of the last sale, of which a kind comes only with its value. */
const lastDiscounts = (entry: LineEntry, sale: PriceHistoryRow): Partial<LineEntry> => {
  const mix_discount = entry.userClicked ? '' : String(sale.mix_discount);
  const fills = [sale.fill_discount1, sale.fill_discount2, sale.fill_discount3].map(nonZero);
  const isOpen = !entry.isDiscountChosen && DISCOUNTS.every((field) => entry[field] === '');
  return {
    ...(mix_discount && { mix_discount, usualMix: mix_discount }),
    ...(isOpen &&
      fills.some(Boolean) && {
        ...Object.fromEntries(DISCOUNTS.map((field, place) => [field, fills[place] ?? ''])),
        selectedDiscountIdx: sale.discount_type === '%' ? 0 : 1,
      }),
  };
};

/** Earlier sales have come in. They fill what is still empty, and change nothing that was entered. */
export const foundHistory =
  (history: readonly PriceHistoryRow[]): Step =>
  (entry, sale) => {
    const [last] = history;
    if (!last) return entry;
    const { settings } = sale;
    const isNew = sale.lineId === undefined;
    const candidate = {
      price_type: PREF_HISTORY_PRICE,
      price: last.unit_price,
      uom_name: last.unit_uom ?? '',
      mix_discount: '',
    };
    const next = {
      ...entry,
      history,
      priorityPriceInfo: [...entry.priorityPriceInfo, candidate],
      ...(isNew && settings.fillsLastDiscount && lastDiscounts(entry, last)),
      ...(isNew &&
        settings.fillsLastRemark &&
        !entry.salesperson_remark && { salesperson_remark: remarkText(last.fill_remark) }),
    };
    return withBestPrice(next, sale);
  };
