/*
 * Lets the customer pick the sort order of the self-order catalogue. A fixed table pairs the key
 * of each label with a complete sort choice; the function turns it into options with translated
 * labels, marks the current one and returns the choice behind the option picked. Nothing is stored
 * here, so the caller has to pass in the present order and hold on to the result.
 */
import type { IconName } from '@/foundation/iconNames';
import { choose } from '@/foundation/messages';
import { ownTexts } from '../texts/ownTexts';
import type { SortOrder } from './sort';

/** Sort order of the self-order catalogue. */
export interface SortChoice {
  readonly icon: IconName<'font-awesome'>;
  readonly field: string;
  readonly cat_field: string;
  readonly order: SortOrder;
  /** True for natural text order, false for numbers. */
  readonly str: boolean;
}

const byName = { field: 'product_name', cat_field: 'category_name', str: true };
const byCode = { field: 'product_code', cat_field: 'category_code', str: true };
/**
 * Categories still go by name when products are sorted by price.
 */
const byPrice = { field: 'search_price', cat_field: 'category_name', str: false };

const sortText = ownTexts({
  en: {
    name_up: 'Name (A-z)',
    name_down: 'Name (Z-a)',
    code_up: 'Code (A-z)',
    code_down: 'Code (Z-a)',
    price_up: 'Price (Low-High)',
    price_down: 'Price (High-Low)',
  },
  zh: {
    name_up: '名称 (A-z)',
    name_down: '名称 (Z-a)',
    code_up: '代码 (A-z)',
    code_down: '代码 (Z-a)',
    price_up: '价格 (低至高)',
    price_down: '价格 (高至低)',
  },
});

/**
 * `as const` keeps `order` as the literal "asc" or "desc"; widened to a string, it would not fit
 * `SortOrder`.
 */
const CHOICES = [
  { name: 'name_up', sort: { ...byName, icon: 'sort-alpha-asc', order: 'asc' } },
  { name: 'name_down', sort: { ...byName, icon: 'sort-alpha-desc', order: 'desc' } },
  { name: 'code_up', sort: { ...byCode, icon: 'sort-amount-asc', order: 'asc' } },
  { name: 'code_down', sort: { ...byCode, icon: 'sort-amount-desc', order: 'desc' } },
  { name: 'price_up', sort: { ...byPrice, icon: 'sort-numeric-asc', order: 'asc' } },
  { name: 'price_down', sort: { ...byPrice, icon: 'sort-numeric-desc', order: 'desc' } },
] as const;

/** Returns `undefined` if the customer cancels. */
export const sortItemSelfOrder = async (
  current?: Pick<SortChoice, 'field' | 'order'>,
): Promise<SortChoice | undefined> => {
  // Each field occurs twice, so field and direction must both match. Without `current`, no option
  // is marked.
  const options = CHOICES.map(({ name, sort }) => ({
    text: sortText(name),
    sort,
    isCurrent: sort.field === current?.field && sort.order === current.order,
  }));
  // Each option carries its `sort`, so the result needs no lookup by label, which changes with the
  // language.
  return (await choose('VTv2', options))?.sort;
};
