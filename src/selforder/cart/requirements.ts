import { type FlagValue, flags, listOf } from '@/foundation/state/flags';
import { isOne } from '@/server/replyFlags';

/** The entries that a company requires before an order can be sent. */

interface Entered {
  readonly photos: number;
  readonly note: string;
  readonly date: string | undefined;
}

const MISSING: Readonly<Record<string, (entered: Entered) => boolean>> = {
  attachment: ({ photos }) => photos === 0,
  delivery_note: ({ note }) => note.trim() === '',
  delivery_date: ({ date }) => date === undefined,
};

export type Requirement = 'attachment' | 'delivery_note' | 'delivery_date';

export const requirements = (): readonly string[] => listOf(flags.app_cart_req);

/** The last missing entry in the company's list. */
export const missingEntry = (entered: Entered): Requirement | undefined =>
  requirements().findLast(
    (name): name is Requirement => Object.hasOwn(MISSING, name) && MISSING[name]?.(entered) === true,
  );

const textsIn = (filter: FlagValue | undefined): string[] => {
  if (typeof filter !== 'object' || filter === null || !('cust_filter' in filter)) return [];
  const { cust_filter } = filter;
  if (!Array.isArray(cust_filter)) return [];
  return cust_filter
    .flatMap((entry: unknown) => Object.values(entry ?? {}))
    .flat()
    .map(String)
    .filter((text) => text.trim() !== '');
};

/** Customers with certain payment terms must pay online before their order is placed. */
export const paysOnline = (customer: { readonly termcode: string | null } | undefined): boolean =>
  isOne(flags.app_payment_online) &&
  textsIn(flags.app_payment_selforder).some((text) => customer?.termcode?.includes(text) === true);
