import { mask } from '@/foundation/helper/moneyTexts';
import { parseJson } from '@/foundation/helper/parseJson';
import { flags } from '@/foundation/state/flags';
import type { Row } from '@/storage/schema/tables';

/** As it is offered, or as it was picked. */
type Segment = Omit<Row<'bundle_event_cart_dtl'>, 'random_id' | 'subdtl' | 'sub_total'>;

const SEPARATOR = '\u2757\uFE0F';

/** The rules of a segment that are set, each in one sentence. */
const rules = (segment: Segment): string[] => {
  const { d_price, d_min_item, d_max_foc_item } = segment;
  const sentences: readonly (readonly [value: number | null, sentence: string])[] = [
    [segment.d_sameitem_foc, 'It offers FOC from same items.'],
    [segment.d_lowest_foc, 'Lowest price item can be offered as FOC.'],
    [d_price, `It comes with a fixed price of ${mask(d_price)}.`],
    [d_min_item, `Segment can only be offered with min purchase of ${d_min_item} items.`],
    [
      d_max_foc_item,
      `Max ${d_max_foc_item} item${Number(d_max_foc_item) > 1 ? 's' : ''} can be offered as FOC.`,
    ],
  ];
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
  const found = names.find((entry) => String(entry.value) === d_condition);
  return found ? `${found.name} segment.` : '';
};

interface StateCost {
  readonly state_name?: string;
  readonly cost?: number | string;
}

/** What the segment costs more in some states. */
const extraCosts = ({ d_extra_condition }: Segment): string => {
  const costs = parseJson(d_extra_condition);
  if (!Array.isArray(costs)) return '';
  return (costs as readonly StateCost[])
    .map(({ state_name, cost }) => (state_name && cost ? `${state_name} +${mask(cost)}` : ''))
    .join(SEPARATOR);
};

/** Describes a segment of a promotional bundle. */
export const generateSegmentText = (
  segment: Segment,
): { readonly note: string; readonly highlight: string } => ({
  note: [conditionName(segment), ...rules(segment)].join(''),
  highlight: extraCosts(segment),
});
