import { COLOR_BLUE, COLOR_GREEN, COLOR_POWERBLUE, COLOR_WARNING } from '@/foundation/constants/colours';
import { PREF_LIST_PRICE } from '@/foundation/constants/preferenceValues';
import { shownDate } from '@/foundation/helper/dateTexts';
import { mergeDiscount } from '@/foundation/helper/discounts';
import { shownAmount, trimCurrency } from '@/foundation/helper/moneyTexts';
import { naturalSort } from '@/foundation/helper/naturalSort';
import { fixed } from '@/foundation/helper/numbers';
import { flags, isOn } from '@/foundation/state/flags';
import type { Texts } from '@/foundation/texts/UiTexts';
import { isInForce, type SpecialPrice } from '@/storage/readers/specialPrice';
import { isSameUnit } from '@/storage/readers/units';
import type { Row } from '@/storage/schema/tables';
import { NO_DISCOUNTS } from './discountFields';
import { offerCandidate, type PriorityPriceCandidate, priceOf } from './priceCandidates';
import { tierPrice, unitOf } from './specialPriceTiers';

/** The prices that the user can select for a line. */

export interface PriceListEntry {
  readonly remark: string;
  readonly row0: string;
  readonly row1: string;
  readonly row2: string;
  readonly price: string;
  readonly uom: string;
  /** The price and discounts to use for the line. */
  readonly candidate: PriorityPriceCandidate;
  /** The minimum quantity for a special price. */
  readonly quantity?: number;
  /** The period of a special price that isn't valid today. */
  readonly otherDays?: string;
  /** Special prices are always visible; list prices can be hidden until the user taps them. */
  readonly isSpecial: boolean;
  readonly color: string;
}

type UnitPrice = Row<'product_uom_price_table'>;

const shownPrice = (price: number): string => trimCurrency(fixed(price));

const money = (price: number): string => shownAmount(price);

/** One entry per unit with a price. */
export const listPrices = (units: readonly UnitPrice[], texts: Texts): PriceListEntry[] =>
  units
    .filter((unit) => unit.product_std_price > 0 || unit.product_min_price > 0)
    .map((unit) => {
      const uom = unit.product_uom ?? '';
      return {
        remark: texts.reg_price,
        row0: texts.b_price,
        row1: `${texts.std} : ${money(unit.product_std_price)}/${uom}`,
        row2: `${texts.min} : ${money(unit.product_min_price)}/${uom}`,
        price: shownPrice(unit.product_std_price),
        uom,
        candidate: {
          price_type: PREF_LIST_PRICE,
          price: unit.product_std_price,
          uom_name: uom,
          discounts: NO_DISCOUNTS,
        },
        isSpecial: false,
        color: '#000',
      };
    });

const discountLabel = (offer: SpecialPrice): string => {
  if (offer.mix_discount) return `(${offer.mix_discount})`;
  if (isOn(flags.app_special_calc_disc)) return '';
  return mergeDiscount([offer.disc_1, offer.disc_2, offer.disc_3], '/', '()', true);
};

const titleOf = ({ price_remark, price_cat }: SpecialPrice): string =>
  price_remark ? price_remark + (price_cat ? ` (${price_cat})` : '') : (price_cat ?? '');

const COLOURS = [COLOR_BLUE, 'coral', COLOR_POWERBLUE, '#607d8b', COLOR_GREEN, COLOR_WARNING];
const WITHOUT_TITLE = '#4caf50';
/** Used after the first six letters. */
const NO_COLOUR = 'transparent';

/** Prices whose titles start with the same letter have the same colour. */
const colourOf = (titles: readonly string[]) => {
  const letters = [...new Set(titles.filter(Boolean).map((title) => title.charAt(0).toUpperCase()))];
  return (title: string): string =>
    title ? (COLOURS[letters.indexOf(title.charAt(0).toUpperCase())] ?? NO_COLOUR) : WITHOUT_TITLE;
};

const daysOf = ({ date_from, date_to }: SpecialPrice): string =>
  [date_from, date_to].map((date) => shownDate(date, true)).join(' – ');

export const specialPrices = (offers: readonly SpecialPrice[], texts: Texts): PriceListEntry[] => {
  const colour = colourOf(offers.map(titleOf));
  return offers
    .map((offer) => {
      const title = titleOf(offer);
      const price = tierPrice(offer);
      const unit = unitOf(offer);
      return {
        remark: offer.price_remark ?? '',
        row0: title,
        row1: `${texts.qty_short}: ${offer.quantity || 1}${unit && `/${unit}`}`,
        row2: [price && money(price) + (unit && `/${unit}`), discountLabel(offer)].filter(Boolean).join(' '),
        price: price ? shownPrice(price) : '',
        uom: unit,
        candidate: offerCandidate(offer),
        quantity: offer.quantity ?? undefined,
        otherDays: isInForce(offer) ? undefined : daysOf(offer),
        isSpecial: true,
        color: colour(title),
      };
    })
    .sort((one, other) => naturalSort(one.remark, other.remark));
};

/** Removes entries that are equal in all fields. */
export const withoutRepeats = (entries: readonly PriceListEntry[]): PriceListEntry[] => [
  ...new Map(entries.map((entry) => [JSON.stringify(entry), entry])).values(),
];

/** Returns the entry that the line's price comes from; undefined if the price isn't in the list. */
export const entryOf = (
  entries: readonly PriceListEntry[],
  source: PriorityPriceCandidate | undefined,
  unitPrice: number,
): PriceListEntry | undefined =>
  source &&
  entries.find(
    ({ candidate }) =>
      candidate.price_type === source.price_type &&
      Number(fixed(priceOf(candidate))) === unitPrice &&
      priceOf(candidate) === priceOf(source) &&
      isSameUnit(candidate.uom_name, source.uom_name) &&
      (candidate.quantity ?? 1) === (source.quantity ?? 1),
  );
