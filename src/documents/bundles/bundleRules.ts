import { sumAmounts, trimTrailingDecimal } from '@/foundation/helper/moneyTexts';
import type { Row } from '@/storage/schema/tables';

/** Rules for picking items in a segment of a promotional bundle. */

type Segment = Pick<
  Row<'bundle_event_cart_dtl'>,
  'd_condition' | 'd_min_item' | 'd_max_foc_item' | 'd_sameitem_foc' | 'd_lowest_foc'
>;

interface Goods {
  readonly product_code: string;
  readonly product_name: string;
  readonly unit_price: number;
  readonly unit_uom: string;
  readonly is_foc: number;
  /** 0 for items offered for free with a purchase. */
  readonly is_parent: number;
  readonly parent_id: number;
}

export interface BundleItem extends Goods {
  /** Minimum quantity of a purchase, or the free quantity of an offer; below 0 for neither. */
  readonly s_quantity: number;
  /** The values saved when the item was picked before. */
  readonly saved?: Pick<PickedLine, 'quantity' | 'unit_price' | 'unit_uom' | 'sub_total'>;
}

export interface PickedLine extends Goods {
  readonly quantity: number;
  readonly sub_total: number;
  readonly min_qty: number;
}

interface ItemLists {
  readonly purchases: readonly BundleItem[];
  readonly offers: readonly BundleItem[];
}

/** In picking order. A product can appear twice: once as bought and once as free. */
export type PickedLines = ReadonlyMap<string, PickedLine>;

export const keyOf = ({ product_code, is_parent }: Pick<Goods, 'product_code' | 'is_parent'>): string =>
  `${product_code}|${is_parent ? 1 : 0}`;

const isSet = (flag: number | null): boolean => flag === 1;
const givesSame = (segment: Segment): boolean => isSet(segment.d_sameitem_foc);
const givesCheapest = (segment: Segment): boolean => isSet(segment.d_lowest_foc);

/** Offers are either taken with a fixed quantity or left; otherwise the user enters the quantity. */
export const isTakenWhole = (segment: Segment): boolean =>
  segment.d_condition === '*.1' ||
  (segment.d_condition === '1.*' && Number(segment.d_max_foc_item) > 0) ||
  givesSame(segment) ||
  givesCheapest(segment);

const asGift = (item: BundleItem): BundleItem => ({
  ...item,
  is_foc: 1,
  is_parent: 0,
  unit_price: 0,
  s_quantity: 0,
});

const copiedGifts = (segment: Segment, items: readonly BundleItem[]): readonly BundleItem[] => {
  const [first, ...others] = items;
  if (!first) return [];
  const cheapest = others.reduce((best, item) => (item.unit_price < best.unit_price ? item : best), first);
  const copied = [...(givesCheapest(segment) ? [cheapest] : []), ...(givesSame(segment) ? items : [])];
  return copied.map(asGift);
};

/** An offer whose quantity was entered isn't a fixed gift: its quantity can still change. */
const asOffered = ({ saved, ...item }: BundleItem): BundleItem => ({
  ...item,
  is_foc: 0,
  saved: saved && { ...saved, unit_price: item.unit_price },
});

/** `isNew` if nothing was picked before. */
export const itemLists = (segment: Segment, items: readonly BundleItem[], isNew: boolean): ItemLists => {
  const purchases = items.filter((item) => item.is_parent);
  const offers = items.filter((item) => !item.is_parent);
  const hasFixedGifts = segment.d_condition === '1';
  if (!isNew) {
    const isCounted = !hasFixedGifts && !isTakenWhole(segment);
    return { purchases, offers: isCounted ? offers.map(asOffered) : offers };
  }
  if (!hasFixedGifts) return { purchases, offers };
  // In these segments the server marks purchases as offers.
  const bought = offers.map((item) => ({ ...item, is_parent: 1 }));
  return { purchases: bought, offers: copiedGifts(segment, bought) };
};

const lineOf = ({ s_quantity, saved, ...goods }: BundleItem, quantity: number): PickedLine => ({
  ...goods,
  quantity,
  sub_total: trimTrailingDecimal(quantity * goods.unit_price),
  min_qty: Math.trunc(s_quantity),
});

const givenQuantity = ({ s_quantity }: BundleItem): number => (s_quantity > 0 ? s_quantity : 1);

const savedLine = (item: BundleItem): PickedLine | undefined =>
  item.saved && { ...lineOf(item, item.saved.quantity), ...item.saved };

const byKey = (lines: readonly PickedLine[]): PickedLines =>
  new Map(lines.map((line) => [keyOf(line), line]));

/** The initial selection: the saved lines, or the automatic gifts. */
export const linesAtOpening = (segment: Segment, { purchases, offers }: ItemLists): PickedLines => {
  const saved = [...purchases, ...offers].flatMap((item) => savedLine(item) ?? []);
  if (saved.length > 0) return byKey(saved);
  if (segment.d_condition !== '1' || givesSame(segment) || givesCheapest(segment)) return new Map();
  const gifts = purchases.filter((item) => item.is_foc);
  return byKey(
    gifts.map((item) => ({ ...lineOf(item, givenQuantity(item)), is_parent: 0, sub_total: 0, min_qty: 0 })),
  );
};

/** 0 removes the item. */
export const withQuantity = (lines: PickedLines, item: BundleItem, quantity: number): PickedLines => {
  const changed = new Map(lines);
  if (quantity > 0) changed.set(keyOf(item), lineOf(item, quantity));
  else changed.delete(keyOf(item));
  return changed;
};

/** Adds or removes an offer with a fixed quantity. */
export const withOffer = (lines: PickedLines, item: BundleItem): PickedLines =>
  lines.has(keyOf(item))
    ? withQuantity(lines, item, 0)
    : new Map(lines).set(keyOf(item), savedLine(item) ?? lineOf(item, givenQuantity(item)));

/** Offers are free. */
export const isFree = ({ is_parent }: Pick<Goods, 'is_parent'>): boolean => !is_parent;

export const sumOf = (lines: readonly PickedLine[]): number =>
  sumAmounts(lines.map(({ sub_total }) => sub_total));

interface Condition {
  /** Maximum number of offers; no limit if missing. */
  readonly mostOffers?: (segment: Segment) => number | null;
  /** The segment may require a minimum number of different purchases. */
  readonly isMix?: true;
}

const CONDITIONS: { readonly [condition: string]: Condition } = {
  '1': {},
  '1.*': { mostOffers: (segment) => segment.d_max_foc_item },
  '*.1': { mostOffers: () => 1, isMix: true },
  '*.*': { mostOffers: (segment) => segment.d_max_foc_item, isMix: true },
};

export interface Verdict {
  /** Text key of the reason why the selection can't be saved. "1" in the text is replaced by `limit`. */
  readonly refusal?: 'no_item_add' | 'min_qty_req' | 'min_foc' | 'min_purchase';
  readonly limit?: number;
  /** Keys of the lines whose quantity is too low. */
  readonly faulty?: readonly string[];
  /** The user hasn't picked any free item. */
  readonly lacksOffer?: boolean;
}

/** `undefined` if the segment's rule is unknown. */
export const judge = (segment: Segment, picked: PickedLines): Verdict | undefined => {
  const lines = [...picked.values()];
  if (lines.length === 0) return { refusal: 'no_item_add' };
  const faulty = lines.filter(({ min_qty, quantity }) => min_qty > quantity).map(keyOf);
  if (faulty.length > 0) return { refusal: 'min_qty_req', faulty };
  if (givesSame(segment) && lines.filter((line) => line.is_foc).length > 1) {
    return { refusal: 'min_foc', limit: 1 };
  }
  const condition = CONDITIONS[segment.d_condition ?? ''];
  if (!condition) return undefined;
  const offers = lines.filter(isFree).length;
  const most = condition.mostOffers?.(segment) ?? 0;
  if (most > 0 && offers > most) return { refusal: 'min_foc', limit: most };
  const least = condition.isMix ? (segment.d_min_item ?? 0) : 0;
  if (lines.length - offers < least) return { refusal: 'min_purchase', limit: least };
  // Free items are optional if their number is unlimited and purchases are fixed.
  const isAsked = most > 0 || segment.d_condition !== '1.*';
  return { lacksOffer: isAsked && offers === 0 };
};
