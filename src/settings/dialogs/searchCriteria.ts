import {
  PREF_SEARCH_PCODE,
  PREF_SEARCH_PDESC,
  PREF_SEARCH_PNAME,
  PREF_SEARCH_PREMARK,
} from '@/foundation/constants/preferenceValues';

/** The product fields that are searched, highlighted and shown on cart lines. */
export interface Criteria {
  readonly search: readonly string[];
  readonly cart: readonly string[];
  readonly highlight: string;
}

/**
 * In display order. If the highlighted field is no longer searched, the first one that is takes its place.
 */
export const PRODUCT_FIELDS = [
  PREF_SEARCH_PNAME,
  PREF_SEARCH_PCODE,
  PREF_SEARCH_PDESC,
  PREF_SEARCH_PREMARK,
] as const;

/** The order in which the fields are searched. */
const SEARCH_ORDER = [PREF_SEARCH_PCODE, PREF_SEARCH_PDESC, PREF_SEARCH_PREMARK, PREF_SEARCH_PNAME];

const isField = (name: string): boolean => PRODUCT_FIELDS.some((field) => field === name);

const turned = (fields: readonly string[], field: string, isOn: boolean): readonly string[] => {
  const others = fields.filter((other) => other !== field);
  return isOn ? [...others, field] : others;
};

/** The last field can't be turned off. */
export const turnSearched = (criteria: Criteria, field: string, isOn: boolean): Criteria => {
  const search = turned(criteria.search, field, isOn);
  if (search.length === 0) return { ...criteria, search: [field], highlight: field };
  const { highlight } = criteria;
  if (!isField(highlight) || search.includes(highlight)) return { ...criteria, search };
  return {
    ...criteria,
    search,
    highlight: PRODUCT_FIELDS.find((other) => search.includes(other)) ?? highlight,
  };
};

/** The last field can't be turned off. */
export const turnShown = (criteria: Criteria, field: string, isOn: boolean): Criteria => {
  const cart = turned(criteria.cart, field, isOn);
  return { ...criteria, cart: cart.length > 0 ? cart : [field] };
};

/** The criteria in stored order, with a searched field highlighted. */
export const settled = ({ search, cart, highlight }: Criteria): Criteria => {
  const searched = SEARCH_ORDER.filter((field) => search.includes(field));
  return {
    search: searched,
    cart: PRODUCT_FIELDS.filter((field) => cart.includes(field)),
    highlight: searched.some((field) => field === highlight) ? highlight : (searched[0] ?? PREF_SEARCH_PNAME),
  };
};
