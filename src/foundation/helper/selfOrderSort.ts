import { chooseOption } from './alerts';
import type { SortOrder } from './sort';

/** How the customer wants the self-order catalogue sorted. */
export interface SortChoice {
  readonly icon: string;
  readonly field: string;
  readonly cat_field: string;
  readonly order: SortOrder;
  /** In natural text order, else by number. */
  readonly str: boolean;
}

const byName = { field: 'product_name', cat_field: 'category_name', str: true };
const byCode = { field: 'product_code', cat_field: 'category_code', str: true };
const byPrice = { field: 'search_price', cat_field: 'category_name', str: false };

const CHOICES: readonly { readonly text: string; readonly sort: SortChoice }[] = [
  { text: 'Name (A-z)', sort: { ...byName, icon: 'sort-alpha-asc', order: 'asc' } },
  { text: 'Name (Z-a)', sort: { ...byName, icon: 'sort-alpha-desc', order: 'desc' } },
  { text: 'Code (A-z)', sort: { ...byCode, icon: 'sort-amount-asc', order: 'asc' } },
  { text: 'Code (Z-a)', sort: { ...byCode, icon: 'sort-amount-desc', order: 'desc' } },
  { text: 'Price (Low-High)', sort: { ...byPrice, icon: 'sort-numeric-asc', order: 'asc' } },
  { text: 'Price (High-Low)', sort: { ...byPrice, icon: 'sort-numeric-desc', order: 'desc' } },
];

/** Asks how to sort; nothing when the customer cancels. */
export const sortItemSelfOrder = async (): Promise<SortChoice | undefined> =>
  (await chooseOption('VTv2', CHOICES))?.sort;
