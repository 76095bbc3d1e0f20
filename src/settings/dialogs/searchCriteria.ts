import {
  PREF_SEARCH_PCODE,
  PREF_SEARCH_PDESC,
  PREF_SEARCH_PNAME,
  PREF_SEARCH_PREMARK,
} from '@/foundation/constants/preferenceValues';

/** Which fields of a product are searched, which one is highlighted, and which a cart line shows. */
export interface Criteria {
  readonly search: readonly string[];
  readonly cart: readonly string[];
  readonly highlight: string;
}

/** As people see them; the first one that is searched takes over the highlight. */
export const PRODUCT_FIELDS = [
  PREF_SEARCH_PNAME,
  PREF_SEARCH_PCODE,
  PREF_SEARCH_PDESC,
  PREF_SEARCH_PREMARK,
] as const;

/** Products are searched by these in turn. */
const SEARCH_ORDER = [PREF_SEARCH_PCODE, PREF_SEARCH_PDESC, PREF_SEARCH_PREMARK, PREF_SEARCH_PNAME];

const isField = (name: string): boolean => PRODUCT_FIELDS.some((field) => field === name);

const turned = (fields: readonly string[], field: string, isOn: boolean): readonly string[] => {
  const others = fields.filter((other) => other !== field);
  return isOn ? [...others, field] : others;
};

/** The last field stays on. */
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

/** The last field stays on. */
export const turnShown = (criteria: Criteria, field: string, isOn: boolean): Criteria => {
  const cart = turned(criteria.cart, field, isOn);
  return { ...criteria, cart: cart.length > 0 ? cart : [field] };
};

/** As they are stored, with a highlight that is searched. */
export const settled = ({ search, cart, highlight }: Criteria): Criteria => {
  const searched = SEARCH_ORDER.filter((field) => search.includes(field));
  return {
    search: searched,
    cart: PRODUCT_FIELDS.filter((field) => cart.includes(field)),
    highlight: searched.some((field) => field === highlight) ? highlight : (searched[0] ?? PREF_SEARCH_PNAME),
  };
};
