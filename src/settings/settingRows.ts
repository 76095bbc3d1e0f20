/*
 * Describes the staff settings page as data: which rows it has, in what order, and when each
 * applies. A row's kind follows from the property it carries, such as `turns` for a switch or
 * `opens` for a dialog or another target. Conditions and some texts are functions, so they are
 * worked out when called and not when the module loads. `nameOf` derives a row's key from its
 * remaining content, which is why that content has to differ between rows.
 */
import type { IconName } from '@/foundation/iconNames';
import { type FlagName, flags, isOn } from '@/foundation/state/flags';
import type { TextKey } from '@/foundation/texts/UiTexts';
import { device } from '@/platform/device';
import type { SwitchName } from '@/storage/access/userPreferences';
import { errorTexts } from '@/widgets/errorTexts';
import type { ChoiceName } from './displayChoices';
import type { DownloadName } from './downloads/staffDownloads';

/** The rows of the staff settings page in display order. */

/** Conditions for rows other than the office's settings. */
interface PageData {
  /**
   * Decides whether the row for the default warehouse applies.
   */
  readonly hasWarehouse: boolean;
  /** Products are searched at the office, so they need no download. */
  readonly searchesOnline: boolean;
}

/** The dialogs that the page can open. */
export type DialogName =
  | 'password'
  | 'warehouse'
  | 'paper'
  | 'recovery'
  | 'search'
  | 'documentFields'
  | 'entryOrder'
  | 'priceOrder'
  | 'report'
  | 'reset';

/**
 * Adds the two targets that are not dialogs of the page.
 */
export type RowTarget = DialogName | 'language' | 'printer';

/** A shared text, or a function for a specific one. */
type RowText = TextKey | (() => string);

interface Titled {
  readonly title: RowText;
  readonly subtitle?: RowText;
}

/**
 * The members of the union share no property but `isShown`, `title` and `subtitle`, so a check
 * such as `'turns' in row` narrows the type. A row without `isShown` sets no condition.
 */
export type SettingRow = { readonly isShown?: (known: PageData) => boolean } & (
  | { readonly heading: TextKey }
  | (Titled & { readonly turns: SwitchName })
  | (Titled & { readonly offers: ChoiceName })
  | (Titled & { readonly opens: RowTarget; readonly icon?: IconName })
  | { readonly downloads: DownloadName }
  | { readonly locks: 'app' }
);

/** A unique key for the row. */
export const nameOf = (row: SettingRow): string => {
  const { isShown, ...said } = row;
  // JSON leaves out functions, so a title given as a function adds nothing to the key. The
  // language row becomes {"opens":"language","icon":"language"}. Two rows with the same target and
  // no other plain values would get the same key.
  return JSON.stringify(said);
};

/**
 * Returns a function so that the flag is read at each call. Reading it here would fix the value at
 * the time the module loads, before later changes to `flags`.
 */
const has = (flag: FlagName) => (): boolean => isOn(flags[flag]);
const searchesHere = ({ searchesOnline }: PageData): boolean => !searchesOnline;

/**
 * A heading applies to the rows after it, so moving a row can put it under another heading. The
 * privacy heading has the same condition as its single row, so it does not stay behind alone.
 */
export const ROWS: readonly SettingRow[] = [
  {
    opens: 'language',
    icon: 'language',
    // Shows both languages at once, so that someone who can't read the current one still finds the
    // row.
    title: () => 'Language | 语言',
    subtitle: () => 'English | Chinese |  (中文 | 英语)',
  },
  { turns: 'fixedFont', title: 'fixed_font_size', subtitle: 'fixed_font_size_msg' },
  { locks: 'app' },
  {
    opens: 'password',
    title: 'change_password',
    subtitle: 'change_password_msg',
    // Works the other way round from `has`: the row disappears when the flag is on.
    isShown: () => !isOn(flags.app_hide_password),
  },
  {
    opens: 'warehouse',
    title: 'default_wh',
    subtitle: 'default_wh_msg',
    isShown: ({ hasWarehouse }) => hasWarehouse,
  },
  {
    opens: 'printer',
    title: 'bt_setup',
    subtitle: 'bt_setup_msg',
    isShown: has('app_bt_printer'),
  },
  {
    opens: 'paper',
    title: 'pdf_format',
    subtitle: 'pdf_format_msg',
    // Needs both the printer flag and iOS. On Android the row stays hidden even with the flag on.
    isShown: () => isOn(flags.app_bt_printer) && device.os === 'ios',
  },

  { heading: 'privacy', isShown: has('app_location') },
  { turns: 'sharesLocation', title: 'privacy_msg', subtitle: 'privacy_dtl', isShown: has('app_location') },

  { heading: 'data_download' },
  {
    opens: 'recovery',
    title: 'data_recover',
    subtitle: 'data_recover_msg',
    isShown: has('app_show_data_recovery'),
  },
  { downloads: 'company' },
  { downloads: 'customers' },
  { downloads: 'products', isShown: searchesHere },
  { downloads: 'pictures', isShown: searchesHere },
  { downloads: 'everything', isShown: has('app_sync_all') },

  { heading: 'misc' },
  { opens: 'search', title: 'prod_crit', subtitle: 'prod_crit_msg' },
  { opens: 'documentFields', title: 'predefined', subtitle: 'predefined_msg' },
  { turns: 'customerShortcut', title: 'show_cust_shortcut', subtitle: 'show_cust_shortcut_msg' },
  {
    turns: 'suggestedQuantity',
    title: 'replace_qty',
    subtitle: 'replace_qty_msg',
    isShown: has('app_special_price'),
  },
  { turns: 'fillsPrice', title: 'auto_price', subtitle: 'auto_price_msg' },
  { turns: 'fillsDiscount', title: 'auto_disc', subtitle: 'auto_disc_msg' },
  { turns: 'lastRemark', title: 'autoLastRemark', subtitle: 'auto_disc_msg' },
  { turns: 'lastDiscount', title: 'autoLastDiscount', subtitle: 'auto_disc_msg' },
  { opens: 'entryOrder', title: 'add_action', subtitle: 'add_action_msg' },
  { opens: 'priceOrder', title: 'price_priority_title', subtitle: 'price_priority_msg' },
  { offers: 'stdPrice', title: 'show_std_setting', subtitle: 'show_std_setting_dtl' },
  {
    offers: 'minPrice',
    title: 'show_min_setting',
    subtitle: 'show_min_setting_dtl',
    isShown: has('app_showmin_price'),
  },
  { offers: 'stockQuantity', title: 'show_qty_setting', subtitle: 'show_qty_setting_dtl' },
  {
    opens: 'report',
    // Called for each display, so the text isn't fixed when the module loads.
    title: () => errorTexts().report,
    subtitle: () => errorTexts().forSupport,
  },
  { opens: 'reset', title: 'reset_title' },
];
