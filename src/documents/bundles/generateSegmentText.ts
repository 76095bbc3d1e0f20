/*
 * Turns the rule fields of a bundle segment into a note and a highlight. The note starts with the
 * name that the app flags hold for the segment's condition, then adds the rule sentences without
 * spaces between them. The highlight lists surcharges by state, parsed from JSON in the row.
 * Either text can be empty.
 */
import { withoutSign } from '@/foundation/helper/moneyTexts';
import { parseJson } from '@/foundation/helper/parseJson';
import { flags } from '@/foundation/state/flags';
import { ownTexts } from '@/foundation/texts/ownTexts';
import type { Row } from '@/storage/schema/tables';

/** A segment as offered or as picked. */
type Segment = Omit<Row<'bundle_event_cart_dtl'>, 'random_id' | 'subdtl' | 'sub_total'>;

const text = ownTexts({
  en: {
    same_free: 'It offers FOC from same items.',
    cheapest_free: 'Lowest price item can be offered as FOC.',
    price: 'It comes with a fixed price of @price.',
    least: 'Segment can only be offered with min purchase of @count items.',
    one_free: 'Max @count item can be offered as FOC.',
    most_free: 'Max @count items can be offered as FOC.',
    named: '@name segment.',
  },
  zh: {
    same_free: '同款产品可获赠品。',
    cheapest_free: '最低价的产品可作赠品。',
    price: '固定价格：@price。',
    least: '至少购买 @count 件。',
    one_free: '最多 @count 件赠品。',
    most_free: '最多 @count 件赠品。',
    named: '@name。',
  },
});

const SEPARATOR = '\u2757\uFE0F';

/** One sentence per rule that is set. */
const rules = (segment: Segment): string[] => {
  const { d_price, d_min_item, d_max_foc_item } = segment;
  const most = String(d_max_foc_item);
  // Sentences are built for unset rules too, so a null count gives a text containing "null" until
  // the filter below drops it. The order here is the order in the note. A d_max_foc_item of 1
  // picks the singular, 2 the plural.
  const sentences: readonly (readonly [value: number | null, sentence: string])[] = [
    [segment.d_sameitem_foc, text('same_free')],
    [segment.d_lowest_foc, text('cheapest_free')],
    [d_price, text('price', { price: withoutSign(d_price) })],
    [d_min_item, text('least', { count: String(d_min_item) })],
    [d_max_foc_item, text(Number(d_max_foc_item) > 1 ? 'most_free' : 'one_free', { count: most })],
  ];
  // Number(null) is 0, so null drops out just as 0 does.
  return sentences.filter(([value]) => Number(value) > 0).map(([, sentence]) => sentence);
};

interface ConditionName {
  readonly name: string;
  readonly value: unknown;
}

const conditionName = ({ d_condition }: Segment): string => {
  const names = Array.isArray(flags.app_event_names)
    ? (flags.app_event_names as readonly ConditionName[])
    : [];
  // The value may be a number: 2 becomes "2" and equals d_condition "2". A null condition equals
  // no string, which leaves the segment unnamed.
  const found = names.find((entry) => String(entry.value) === d_condition);
  return found ? text('named', { name: found.name }) : '';
};

interface StateCost {
  readonly state_name?: string;
  readonly cost?: number | string;
}

/** Surcharges in certain states. */
const extraCosts = ({ d_extra_condition }: Segment): string => {
  // Anything but an array gives no highlight. An entry without name or cost stays in the list as
  // an empty string, so separators follow the number of entries, not of surcharges.
  const costs = parseJson(d_extra_condition);
  if (!Array.isArray(costs)) return '';
  return (costs as readonly StateCost[])
    .map(({ state_name, cost }) => (state_name && cost ? `${state_name} +${withoutSign(cost)}` : ''))
    .join(SEPARATOR);
};

export const generateSegmentText = (
  segment: Segment,
): { readonly note: string; readonly highlight: string } => ({
  note: [conditionName(segment), ...rules(segment)].join(''),
  highlight: extraCosts(segment),
});
