import * as keys from '@/foundation/constants/keys';
import {
  PREF_PRODUCT_LIST,
  PREF_SEARCH_SORT_DEF,
  PREF_SHOW_MIN_PRICE_ALWAYS,
  PREF_SHOW_STD_PRICE_ALWAYS,
  PREF_SHOW_STOCKQTY_ALWAYS,
} from '@/foundation/constants/preferenceValues';
import { LANG_EN, NO } from '@/foundation/constants/values';

/** All user preferences: where each is stored, under which key, for whom, and with which default. */

export interface PreferenceRow {
  readonly key: string;
  /** `database`: in the active company's preferences, with a row per user. */
  readonly store: 'device' | 'database';
  /** `person`: values on the device are swapped when the user changes. */
  readonly whose: 'device' | 'person';
  /** A flag is on when "1" is stored; a mark is on with any value except "-1". */
  readonly kind: 'flag' | 'mark' | 'number' | 'text';
  /** The stored value of a flag that is off; "-1" by default. */
  readonly off?: string;
  readonly default?: boolean | number | string;
}

const onDevice = { store: 'device', whose: 'device' } as const;
const onDeviceOfPerson = { store: 'device', whose: 'person' } as const;
const inDatabase = { store: 'database', whose: 'person' } as const;

const flag = { kind: 'flag', default: false } as const;
const mark = { kind: 'mark', default: false } as const;
const text = { kind: 'text' } as const;
const number = { kind: 'number' } as const;

export const PREFERENCES = {
  language: { key: keys.PREF_LANG, ...onDevice, ...text, default: LANG_EN },
  fixedFont: { key: keys.KEY_FONT_FIX, ...onDevice, ...flag },
  /** For customers who order for themselves; staff use `productLayout`. */
  customerLayout: { key: keys.PREF_PRODUCT_LAYOUT, ...onDevice, ...text, default: PREF_PRODUCT_LIST },
  customerSort: { key: keys.PREF_PRODUCT_SORTTYPE, ...onDevice, ...text },
  hasScanner: { key: keys.KEY_SCANNER_DEVICE, ...onDevice, ...mark },
  isCameraExplained: { key: keys.KEY_CAMERA_WARNING, ...onDevice, ...mark },
  syncsByItself: { key: keys.KEY_AUTOSYNC_ENABLE, ...onDevice, ...flag, off: NO },
  syncInterval: { key: keys.KEY_AUTOSYNC_INTERVAL, ...onDevice, ...number },
  /** Paper of text receipts, such as "80mm", and the number of characters per line. */
  paper: { key: keys.PRINTER_PAGESIZE, ...onDevice, ...text },
  paperLetters: { key: keys.PRINTER_SPACE, ...onDevice, ...number },

  /** Sort order of the lines in a PDF; "0" keeps their order. */
  pdfSort: { key: keys.PDF_ITEMS_SORT, ...onDevice, ...text, default: NO },
  /** The device's id for push messages. */
  pushId: { key: keys.KEY_ONESIGNAL_ID, ...onDevice, ...text },

  /** `undefined` until the user has been asked. */
  sharesLocation: { key: keys.KEY_DETECT_LOCATION, ...onDevice, kind: 'flag', off: NO },
  suggestedQuantity: { key: keys.PREF_AUTO_FILL_QTY, ...onDeviceOfPerson, ...flag },
  fillsPrice: { key: keys.PREF_AUTO_FILL_PRICE, ...onDeviceOfPerson, ...mark },
  fillsDiscount: { key: keys.PREF_AUTO_FILL_DISCOUNT, ...onDeviceOfPerson, ...mark },
  lastRemark: { key: keys.KEY_AUTO_FILL_LAST_REMARK, ...onDeviceOfPerson, ...flag },
  lastDiscount: { key: keys.KEY_AUTO_FILL_LAST_DISCOUNT, ...onDeviceOfPerson, ...flag },
  replacesPrice: { key: keys.PREF_FORCE_REPLACE_PRICE_PRIORITY, ...onDeviceOfPerson, ...flag },
  ignoresPriority: { key: keys.PREF_DISABLE_PRICE_PRIORITY, ...onDeviceOfPerson, ...flag },
  minPrice: {
    key: keys.PREF_SHOW_MIN_PRICE,
    ...onDeviceOfPerson,
    ...text,
    default: PREF_SHOW_MIN_PRICE_ALWAYS,
  },
  stdPrice: {
    key: keys.PREF_SHOW_STD_PRICE,
    ...onDeviceOfPerson,
    ...text,
    default: PREF_SHOW_STD_PRICE_ALWAYS,
  },
  searchImages: { key: keys.KEY_SEARCH_IMAGE, ...onDeviceOfPerson, ...mark },
  deepSearch: { key: keys.KEY_DEEP_SEARCH, ...onDeviceOfPerson, ...mark },
  randomSearch: { key: keys.KEY_RANDOM_SEARCH, ...onDeviceOfPerson, ...mark },
  /** The last search, or "1" if there was none since the option was switched on. */
  savedSearch: { key: keys.KEY_SAVE_SEARCH, ...onDeviceOfPerson, ...text },

  /** Off while the user's first full download is running, on once it has finished. */
  isDownloaded: { key: keys.FIRST_TIME_DOWNLOAD_DONE, ...inDatabase, kind: 'flag', off: NO },
  isGroupLeader: { key: keys.KEY_IS_GROUP_LEADER, ...inDatabase, ...flag, off: NO },
  syncsCustomers: { key: keys.AS_CUSTOMER, ...inDatabase, ...flag, off: NO },
  syncsCategories: { key: keys.AS_CATEGORY, ...inDatabase, ...flag, off: NO },
  syncsProducts: { key: keys.AS_PRODUCT, ...inDatabase, ...flag, off: NO },
  syncsUnitPrices: { key: keys.AS_DEFPRICE, ...inDatabase, ...flag, off: NO },
  syncsSpecialPrices: { key: keys.AS_PRICETAG, ...inDatabase, ...flag, off: NO },
  syncsPurchasePrices: { key: keys.AS_PURPRICE, ...inDatabase, ...flag, off: NO },

  customerShortcut: { key: keys.PREF_SHOW_CUST_SHORTCUT, ...inDatabase, ...flag },
  secureLogin: { key: keys.PREF_SECURE_AUTH, ...inDatabase, ...flag },
  searchesOnline: { key: keys.PREF_ONLINE_SEARCH, ...inDatabase, ...flag, off: NO },
  searchMethod: { key: keys.PREF_SEARCH_OPT, ...inDatabase, ...text },
  searchSort: { key: keys.PREF_SEARCH_SORT, ...inDatabase, ...text, default: PREF_SEARCH_SORT_DEF },
  searchHighlight: { key: keys.PREF_SEARCH_HIGHTLIGHT, ...inDatabase, ...text },
  productLayout: { key: keys.PREF_PRODUCT_LAYOUT, ...inDatabase, ...text, default: PREF_PRODUCT_LIST },
  stockQuantity: { key: keys.PREF_SHOW_STOCKQTY, ...inDatabase, ...text, default: PREF_SHOW_STOCKQTY_ALWAYS },
  asksPriceHistory: { key: keys.PREF_AUTO_RETRIEVE_PRICE_HISTORY, ...inDatabase, ...flag },
  customerAttendant: { key: keys.PREF_SHOW_ATTN, ...inDatabase, ...flag },
  customerBilling: { key: keys.PREF_SHOW_BILL, ...inDatabase, ...flag },
  customerShipping: { key: keys.PREF_SHOW_SHIP, ...inDatabase, ...flag },
  branchAttendant: { key: keys.PREF_SHOW_BRANCH_ATTN, ...inDatabase, ...flag },
  branchBilling: { key: keys.PREF_SHOW_BRANCH_BILL, ...inDatabase, ...flag },
  branchShipping: { key: keys.PREF_SHOW_BRANCH_SHIP, ...inDatabase, ...flag },
  insightDate: { key: keys.KEY_CUST_INSIGHT_SELECTION, ...inDatabase, ...text },
  warehouse: { key: keys.KEY_DEFAULT_WAREHOUSE, ...inDatabase, ...text },
  shownWarehouses: { key: keys.KEY_WAREHOUSE_INVT, ...inDatabase, ...text },
  driver: { key: keys.KEY_DRIVER, ...inDatabase, ...text },
  assistant: { key: keys.KEY_ASSISTANT, ...inDatabase, ...text },
  deliveryBranch: { key: keys.KEY_SAVED_DEL_ADDR, ...inDatabase, ...text },
  /** Names of new customers for which no reply arrived, one a line. The back office may have created them. */
  unansweredCustomer: { key: 'new_customer:unanswered', ...inDatabase, ...text },
  /** JSON list: since when stored prices are the present ones of the last check before an order, and its time. */
  checkedPrices: { key: 'order:checked_prices', ...inDatabase, ...text },
  readsContacts: { key: keys.KEY_READ_CONTACTS, ...inDatabase, ...flag },

  printer: { key: keys.PREF_BT_NAME, ...inDatabase, ...text },
  /** Paper width of receipts with pictures, in millimetres. */
  paperWidth: { key: keys.PRINTER_PAGESIZE, ...inDatabase, ...number },
  printerDpi: { key: keys.PRINTER_DPI, ...inDatabase, ...number },
  receiptSwitches: { key: keys.PREF_BT_PREFERENCE, ...inDatabase, ...text },
} as const satisfies Readonly<Record<string, PreferenceRow>>;

export type PreferenceName = keyof typeof PREFERENCES;
