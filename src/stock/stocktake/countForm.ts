import type { ShelfEntry } from '@/fieldwork/counting';
import type { ShelfCount } from '@/fieldwork/shelfEntries';

/** The form for counting one unit, and the values it stores. */

export interface Quantity {
  readonly typed: number;
  /** Typed in the short form, it replaces the stored quantity. Otherwise it is added, as from another shelf. */
  readonly isTotal: boolean;
}

export interface CountForm {
  readonly shelf_location: string;
  readonly current: Quantity;
  readonly suggested: Quantity;
  readonly suggest_return: boolean;
  readonly suggest_transfer: boolean;
  readonly expiry: Date | undefined;
  /** Only shows the field. Its quantity counts either way. */
  readonly hasFoc: boolean;
  readonly foc_qty: number;
  readonly req_markdown: boolean;
  readonly markdown_price: number;
  readonly salesperson_remark: string;
}

/** The stored value for "no expiry date". */
const NO_EXPIRY_DATE = new Date(1970, 1, 1);

export const expiryOf = ({ expiry_date }: Pick<ShelfEntry, 'expiry_date'>): Date | undefined =>
  expiry_date && expiry_date.getFullYear() > 1970 ? expiry_date : undefined;

const UNTYPED: Quantity = { typed: 0, isTotal: false };

const BLANK: CountForm = {
  shelf_location: '',
  current: UNTYPED,
  suggested: UNTYPED,
  suggest_return: false,
  suggest_transfer: false,
  expiry: undefined,
  hasFoc: false,
  foc_qty: 0,
  req_markdown: false,
  markdown_price: 0,
  salesperson_remark: '',
};

export const formOf = (stored: ShelfEntry | undefined): CountForm => {
  if (!stored) return BLANK;
  return {
    shelf_location: stored.shelf_location,
    current: UNTYPED,
    suggested: UNTYPED,
    suggest_return: stored.suggest_return ?? false,
    suggest_transfer: stored.suggest_transfer ?? false,
    expiry: expiryOf(stored),
    hasFoc: (stored.foc_qty ?? 0) > 0,
    foc_qty: stored.foc_qty ?? 0,
    req_markdown: stored.req_markdown ?? false,
    markdown_price: stored.markdown_price ?? 0,
    salesperson_remark: stored.salesperson_remark ?? '',
  };
};

/** The quantity to store. */
export const totalOf = ({ typed, isTotal }: Quantity, stored: number | null | undefined): number =>
  Math.trunc(typed) + (isTotal ? 0 : Math.trunc(stored ?? 0));

/** The number in the field. The short form shows the total. */
export const shownOf = (quantity: Quantity, stored: number | null | undefined, isFull: boolean): number =>
  isFull || quantity.isTotal ? quantity.typed : totalOf(quantity, stored);

export const countOf = (form: CountForm, stored: ShelfEntry | undefined): ShelfCount => {
  const { current, suggested, expiry, hasFoc, ...others } = form;
  return {
    ...others,
    shelf_location: form.shelf_location.toUpperCase(),
    salesperson_remark: form.salesperson_remark.toUpperCase(),
    current_quantity: totalOf(current, stored?.current_quantity),
    suggested_quantity: totalOf(suggested, stored?.suggested_quantity),
    expiry_date: expiry ?? NO_EXPIRY_DATE,
  };
};
