/*
 * Keeps the order of the product-entry fields and of the price sources as preference rows of the
 * user. A read first offers the initial list for storing, then fetches the rows and returns them
 * raw or as labelled items for the settings screen. `saveArrangement` replaces the rows with the
 * order the user made. The discount settings matter only for the list that is created first.
 */
import { PREF_ACTION_ADDPRODUCT, PRICE_PRIORITY_ACTION } from '@/foundation/constants/keys';
import {
  PREF_ACTION_ADDRETURN,
  PREF_ACTION_ADDSTAY,
  PREF_ACTION_DISC_1,
  PREF_ACTION_DISC_2,
  PREF_ACTION_DISC_3,
  PREF_ACTION_QUANTITY,
  PREF_ACTION_REMARK,
  PREF_ACTION_UNITPRICE,
  PREF_HISTORY_PRICE,
  PREF_LIST_PRICE,
  PREF_SPECIAL_PRICE,
  PRICE_PRIORITYLIST,
} from '@/foundation/constants/preferenceValues';
import { NOT_AVAILABLE } from '@/foundation/constants/values';
import type { DiscountForm } from '@/foundation/discounts/discountKind';
import { DISCOUNT_KINDS } from '@/foundation/discounts/kinds';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import {
  getCurrentUserPreference,
  insertUserPreference,
  replaceUserPreference,
  type UserPrefObj,
} from '@/storage/access/preferenceLists';
import type { Preference } from '@/storage/access/preferenceRows';

/**
 * Two lists that a salesperson can reorder: the product-entry fields, and the price sources by priority. Each
 * is created on first use.
 */

/** In English and in Chinese. */
const LABELS: Readonly<Record<string, readonly [string, string]>> = {
  [PREF_SPECIAL_PRICE]: ['Customer Price Tag', '顾客价格标签'],
  [PREF_LIST_PRICE]: ['List Price', '定价'],
  [PREF_HISTORY_PRICE]: ['History Price', '历史价格'],
  [PREF_ACTION_UNITPRICE]: ['Unit Price', '单价'],
  [PREF_ACTION_QUANTITY]: ['Quantity', '数量'],
  [PREF_ACTION_DISC_1]: ['1st Discount', '第一折扣'],
  [PREF_ACTION_DISC_2]: ['2nd Discount', '第二折扣'],
  [PREF_ACTION_DISC_3]: ['3rd Discount', '第三折扣'],
  [PREF_ACTION_REMARK]: ['Item Remark', '产品备注'],
  [PREF_ACTION_ADDRETURN]: ['Add & Go Cart', '添加后到购物车'],
  [PREF_ACTION_ADDSTAY]: ['Add & Go Search', '添加后继续搜索'],
};

/** An item of the sortable list in the settings. */
export interface ArrangedEntry {
  readonly key: string;
  readonly label: string;
  readonly backgroundColor: string;
}

/**
 * Any language but `zh` gets the English label, and an unknown key gets an empty string.
 */
export const labelOfEntry = (key: string): string =>
  LABELS[key]?.[currentLanguage.getLang() === 'zh' ? 1 : 0] ?? '';

/**
 * `position` is the index in the list, not the stored `seq`. Green grows by 25 per item, so the
 * third has 50, and it stays within 255 up to position 10. Red is drawn anew on each call, so an
 * item changes colour between reads.
 */
const shown = ({ pref_key }: Preference, position: number): ArrangedEntry => ({
  key: pref_key,
  label: labelOfEntry(pref_key),
  backgroundColor: `rgb(${Math.floor(Math.random() * 255)}, ${25 * position}, 100)`,
});

const entry = (name: string, key: string, seq: number): UserPrefObj => ({
  key,
  name,
  seq,
  active: true,
  data: [NOT_AVAILABLE],
});

/**
 * Numbers the rows from 0 in the order given, so the gaps of the initial numbering disappear with
 * the first rearrangement.
 */
export const saveArrangement = (name: string, keys: readonly string[]) =>
  replaceUserPreference(
    name,
    keys.map((key, position) => entry(name, key, position)),
  );

/**
 * The insert runs before every read and must finish first, or the first read would find no rows. A
 * list that is already stored keeps its fields, even if `first` has gained one since.
 */
const arranged = async (name: string, first: readonly UserPrefObj[]): Promise<Preference[]> => {
  await insertUserPreference(first, true);
  return getCurrentUserPreference(name);
};

const priceOrder = (): Promise<Preference[]> =>
  arranged(
    PRICE_PRIORITY_ACTION,
    PRICE_PRIORITYLIST.map((key, position) => entry(PRICE_PRIORITY_ACTION, key, position + 1)),
  );

/**
 * One active kind of the given form is enough.
 */
const isOffered = (form: DiscountForm): boolean =>
  DISCOUNT_KINDS.some((kind) => kind.form === form && kind.isOn());

/** The discounts come last. The numbers leave room for three of them. */
const firstFields = (): UserPrefObj[] => {
  const single = isOffered('value');
  const multi = isOffered('percentages');
  // Both forms share the first discount field. With percentages alone the three get 6, 7 and 8.
  // With a single value the first gets 9, which puts it behind the other two if both forms are
  // offered.
  const places: readonly (readonly [key: string, seq: number, offered: boolean])[] = [
    [PREF_ACTION_UNITPRICE, 0, true],
    [PREF_ACTION_QUANTITY, 1, true],
    [PREF_ACTION_REMARK, 3, true],
    [PREF_ACTION_ADDRETURN, 4, true],
    [PREF_ACTION_DISC_1, single ? 9 : 6, single || multi],
    [PREF_ACTION_DISC_2, 7, multi],
    [PREF_ACTION_DISC_3, 8, multi],
  ];
  return places
    .filter(([, , offered]) => offered)
    .map(([key, seq]) => entry(PREF_ACTION_ADDPRODUCT, key, seq));
};

/**
 * The settings are looked at on each call, but they have an effect only while no list is stored.
 */
const fieldOrder = (): Promise<Preference[]> => arranged(PREF_ACTION_ADDPRODUCT, firstFields());

/** `raw` returns the stored rows, otherwise the items for the settings screen. */
interface Arranged {
  (raw: true): Promise<Preference[]>;
  (raw?: false): Promise<ArrangedEntry[]>;
}

/**
 * The cast is needed because TypeScript can't match one function returning either type to the two
 * overloads. `map` hands `shown` the index as its `position`.
 */
const arrangedBy = (read: () => Promise<Preference[]>): Arranged =>
  (async (raw = false) => (raw ? read() : (await read()).map(shown))) as Arranged;

export const getPricePriorityAction = arrangedBy(priceOrder);
export const getActionData = arrangedBy(fieldOrder);
