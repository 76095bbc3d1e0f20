import type { ShelfEntry } from '@/fieldwork/counting';
import type { ShelfCount } from '@/fieldwork/shelfEntries';

/** The form for counting one unit, and the values it stores. */

export interface CountForm {
  readonly shelf_location: string;
  /** As typed. In the full form, they are added to the stored quantities. */
  readonly current: number;
  readonly suggested: number;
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

const BLANK: CountForm = {
  shelf_location: '',
  current: 0,
  suggested: 0,
  suggest_return: false,
  suggest_transfer: false,
  expiry: undefined,
  hasFoc: false,
  foc_qty: 0,
  req_markdown: false,
  markdown_price: 0,
  salesperson_remark: '',
};

export const formOf = (stored: ShelfEntry | undefined, isFull: boolean): CountForm => {
  if (!stored) return BLANK;
  return {
    shelf_location: stored.shelf_location,
    current: isFull ? 0 : (stored.current_quantity ?? 0),
    suggested: isFull ? 0 : (stored.suggested_quantity ?? 0),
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

const sum = (typed: number, stored: number | null | undefined, isFull: boolean): number =>
  Math.trunc(typed) + (isFull ? Math.trunc(stored ?? 0) : 0);

/** The quantities to store: the full form adds to the stored ones, the short form replaces them. */
export const quantitiesOf = (
  { current, suggested }: Pick<CountForm, 'current' | 'suggested'>,
  stored: ShelfEntry | undefined,
  isFull: boolean,
) => ({
  current_quantity: sum(current, stored?.current_quantity, isFull),
  suggested_quantity: sum(suggested, stored?.suggested_quantity, isFull),
});

/** Converts the quantities when the user switches between the full and the short form. */
export const inOtherView = (form: CountForm, stored: ShelfEntry | undefined, isFull: boolean): CountForm => {
  const shelves = (quantity: number | null | undefined) => (isFull ? -1 : 1) * Math.trunc(quantity ?? 0);
  return {
    ...form,
    current: form.current + shelves(stored?.current_quantity),
    suggested: form.suggested + shelves(stored?.suggested_quantity),
  };
};

export const countOf = (form: CountForm, stored: ShelfEntry | undefined, isFull: boolean): ShelfCount => {
  const { current, suggested, expiry, hasFoc, ...others } = form;
  return { ...others, ...quantitiesOf(form, stored, isFull), expiry_date: expiry ?? NO_EXPIRY_DATE };
};
