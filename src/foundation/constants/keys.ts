/**
 * Keys of the device store and of the preferences in a company's database. `PREFERENCES` declares where user
 * preferences are stored and what their values mean.
 */

export * from './documentKeys';
export * from './preferenceValues';

// The current user, in both stores
export const KEY_CLIENT = 'api';
/**
 * Values are filed under the text, not under the constant's name. Changing the text would leave a
 * value that is already stored under the old one, where a lookup by the new one misses it.
 */
export const KEY_SALESPERSON_ID = 'salesperson_id';
export const KEY_USERNAME = 'username';
/** Only in secure storage. */
export const KEY_PASSWORD = 'password';
/** "0" for customers who order for themselves. */
export const KEY_BOOL_SALESPERSON = 'isSalesperson';
export const KEY_CUST_CODE = 'customer_code';
export const KEY_CUST_NAME = 'customer_name';
export const KEY_ROLE_ID = 'role_id';
export const KEY_ONESIGNAL_ID = 'onesignalId';
export const KEY_IS_GROUP_LEADER = 'thissalespersonhasgroup';

// Device store: state of the device
export const KEY_PERMISSION_GRANTED = 'androidpermission';
export const KEY_DETECT_PERMISSION_LOCATION = 'detectpermissionlocation';
export const KEY_NO_STOCK_ICON = 'nostockalert';

// User preferences
export const PREF_LANG = 'selected_lang';
export const KEY_FONT_FIX = 'keyfixedfont';
export const KEY_DETECT_LOCATION = 'detectcurrentlocation';
export const KEY_SEARCH_IMAGE = 'show_search_image';
export const KEY_DEEP_SEARCH = 'deep_search_enabled';
export const KEY_RANDOM_SEARCH = 'random_search_enabled';
export const KEY_SAVE_SEARCH = 'save_search_query';
export const KEY_SCANNER_DEVICE = '@scannerdevice';
export const KEY_CAMERA_WARNING = 'cameraWarning';
/**
 * Similar in name to `PREF_AUTO_FILL_DISCOUNT` but stored as `lastdiscount`, not
 * `autofill_discount`. They are two independent keys, so setting one leaves the other as it is.
 */
export const KEY_AUTO_FILL_LAST_DISCOUNT = 'lastdiscount';
export const KEY_AUTO_FILL_LAST_REMARK = 'lastremark';
export const PREF_AUTO_FILL_DISCOUNT = 'autofill_discount';
export const PREF_AUTO_FILL_PRICE = 'autofill_price';
export const PREF_AUTO_FILL_QTY = 'autoFillQty';
export const PREF_DISABLE_PRICE_PRIORITY = 'disablepricepriority';
export const PREF_FORCE_REPLACE_PRICE_PRIORITY = 'forceReplacePricePriority';
export const PREF_SHOW_MIN_PRICE = 'showminprice';
export const PREF_SHOW_STD_PRICE = 'showstdprice';
export const PREF_PRODUCT_LAYOUT = 'chosen-product-layout';
export const PREF_PRODUCT_SORTTYPE = 'chosen-product-sort-type';
/**
 * The text `autoSyncSettings` sounds like a whole group, but the interval has a key of its own
 * below and must be read and written separately.
 */
export const KEY_AUTOSYNC_ENABLE = 'autoSyncSettings';
/** In seconds, as text. */
export const KEY_AUTOSYNC_INTERVAL = 'autoSyncInterval';
export const PRINTER_PAGESIZE = 'printerPageSize';
export const PRINTER_SPACE = 'PRINTERSPACING';

// User preferences: contents of a PDF
export const PDF_DEL_NOTE = '@pdf:del_note';
export const PDF_DEL_DATE = '@pdf:del_date';
export const PDF_PCODE = '@pdf:pcode';
export const PDF_PDESC = '@pdf:pdesc';
export const PDF_PREMARK = '@pdf:premark';
/**
 * The text puts `sp` after the first letter, `pspremark`, where the constant has `SP_PREMARK`.
 * `PDF_SP_CREMARK` follows the same pattern with `cspremark`.
 */
export const PDF_SP_PREMARK = '@pdf:pspremark';
export const PDF_CCODE = '@pdf:ccode';
export const PDF_CDESC = '@pdf:cdesc';
export const PDF_CREMARK = '@pdf:cremark';
export const PDF_SP_CREMARK = '@pdf:cspremark';
export const PDF_HIDE_ZERO_QTY = '@pdf:zeroqtyhide';
export const PDF_HIDE_UDF = '@pdf:hideudf';
export const PDF_HIDE_GROUP_NAME = '@pdf:hideGroupName';
export const PDF_HIDE_TOTAL = '@pdf:hideTotal';
export const PDF_ITEMS_SORT = '@pdf:sortItems';

// Device store: order being entered in earlier versions
export const DEL_NOTE = '@saved:note';
/**
 * Don't reuse these texts for something new: a device that ran an earlier version may still hold a
 * value under them.
 */
export const KEY_SAVED_CUSTOMER_ID = 'savedcustomer_id';
export const KEY_SAVED_CUSTOMER_CODE = 'savedcustomer_code';
export const KEY_SAVED_CUSTOMER_NAME = 'savedcustomer_name';
/**
 * A separate entry from `savedcustomer_code` two lines above; only the `order` in front tells the
 * two texts apart.
 */
export const KEY_ORDER_SAVED_CUSTOMER_CODE = 'ordersavedcustomer_code';

// Preferences: the visit being entered, and the saved visit being edited
export const KEY_CHECK_IN_CUSTCODE = 'activeCHECKINcustomer';
export const KEY_CHECK_IN_CUSTID = 'activeCHECKINcustid';
export const KEY_CHECK_IN_CUSTOMERNAME = 'activeCHECKINcustname';
export const KEY_CHECK_IN_BRANCH_ID = 'activebranch_id_checkin';
export const KEY_CHECK_IN_BRANCH_CODE = 'activebranch_code_checkin';
export const KEY_CHECK_IN_BRANCH_NAME = 'activebranch_name_checkin';
/**
 * From here to the branch name, the keys mirror the six above for the saved visit. Keeping the
 * sets apart lets an edit go on without overwriting the visit being entered. The id comes before
 * the code here but after it above, so don't pair the sets by position. The `_checkin` ending
 * separates these texts from `savedcustomer_id` and its neighbours in the device store.
 */
export const KEY_CHECK_IN_SAVED_CUSTOMER_ID = 'savedcustomer_id_checkin';
export const KEY_CHECK_IN_SAVED_CUSTOMER_CODE = 'savedcustomer_code_checkin';
export const KEY_CHECK_IN_SAVED_CUSTOMER_NAME = 'savedcustomer_name_checkin';
export const KEY_CHECK_IN_SAVED_BRANCH_ID = 'savedbranch_id_checkin';
export const KEY_CHECK_IN_SAVED_BRANCH_CODE = 'savedbranch_code_checkin';
export const KEY_CHECK_IN_SAVED_BRANCH_NAME = 'savedbranch_name_checkin';
export const KEY_CHECKIN_SCHED = 'checkinselectedsched';
export const KEY_EDIT_CHECKIN_SCHED = 'checkinselectedsched_edit';
export const KEY_CHECKIN_APPMNT = 'checking@appointment';
/**
 * Differs from the key of a new visit by more than `edit:`, since that one reads
 * `checking@appointment` and this one has `checkin`. Use the constants and don't build one text
 * from the other.
 */
export const KEY_EDIT_CHECKIN_APPMNT = 'edit:checkin@appointment';
export const KEY_CHECKIN_ID = 'checkin@checkin_id';
export const PREF_CHECKIN_START = 'checkinstarted_at';
export const PREF_CHECKIN_LAT = 'checkinLat';
export const PREF_CHECKIN_LONG = 'checkinLong';
export const PREF_CHECKIN_LOC = 'checkInLocationName';
export const KEY_CHECKIN_PERSON = 'checkincurrentperson';
export const KEY_CHECIN_SUMMARY = 'checkinsummary';
export const KEY_CHECKIN_OPT_1 = 'checkinoptional1';
export const KEY_CHECKIN_OPT_2 = 'checkinoptional2';
export const KEY_CHECKIN_UDF_INPUT = 'checkinudfinput';
export const KEY_SERVICE_REQUEST_INPUT = 'servicerequestinput';

// Preferences: stock take, stock transfer and purchase request being entered
export const KEY_STOCKTAKE_CUSTOMER = 'activestocktakecustomer';
export const KEY_STOCKTAKE_CUSTOMER_NAME = 'activestocktakecustname';
export const KEY_STOCKTAKE_EDIT = 'editstocktakecustomer';
export const KEY_STOCKTAKE_EDIT_NAME = 'editstocktakecustname';
/**
 * Easily confused with `KEY_STOCKTAKE_EDIT`, which is stored as `editstocktakecustomer`. This one
 * is `editStockTakeId`, so the two hold separate values.
 */
export const KEY_EDIT_STOCKTK = 'editStockTakeId';
export const KEY_STOCK_TRANSFER_ID = 'stockTransfer@id';
export const KEY_STOCK_TRANSFER_ROUTE = 'stockTransfer@route';
export const KEY_PURCHASE_REQ_ID = 'purchaseRequest@id';

// The cart
export const KEY_CURRENT_ORDER_ID = 'currentOrderId';
/**
 * Each document type in this group has its own text, so a current cash sale, for example, doesn't
 * displace the id of the current order.
 */
export const KEY_CURRENT_CASH_SALES_ID = 'currentcashId';
export const KEY_CURRENT_INVOICE_ID = 'currentInvoiceId';
export const KEY_CURRENT_CREDITNOTE_ID = 'currentcreditId';
export const KEY_CURRENT_CONSIGNMENT_ID = 'currentConsignmentId';
export const KEY_CURRENT_DELIVERY_ORDER = 'currentDeliveryId';
export const KEY_CART_ITEM_INDEX = 'cartItemIndex';
export const KEY_CART_ITEM_COUNT = 'cartItemCount';
export const CHOSEN_CONSIGNMENT = 'Chosen_consignment';

// User preferences per company
export const FIRST_TIME_DOWNLOAD_DONE = 'firsttimedownload';
export const KEY_DEFAULT_WAREHOUSE = 'default_warehouse';
export const KEY_WAREHOUSE_INVT = 'warehouseInventory';
export const KEY_DRIVER = 'cs_driver';
export const KEY_ASSISTANT = 'cs_assistant';
export const KEY_SAVED_DEL_ADDR = 'prefDeliveryAddress';
export const KEY_READ_CONTACTS = 'readcontactpermission';
export const KEY_CUST_INSIGHT_SELECTION = 'insight_selection';
export const PREF_ONLINE_SEARCH = 'isOnlineSearch';
export const PREF_SEARCH_SORT = 'search_sort_type';
export const PREF_SEARCH_OPT = 'lumosearchOpt';
export const PREF_SEARCH_HIGHTLIGHT = 'PSH';
export const PREF_SECURE_AUTH = 'secureAuthForVtv2';
export const PREF_SHOW_CUST_SHORTCUT = '@show:customer_shortcut';
export const PREF_SHOW_ATTN = 'showcustomer_attendant';
export const PREF_SHOW_BILL = 'showcustomer_bill';
export const PREF_SHOW_SHIP = 'showcustomer_ship';
/**
 * The branch settings match the customer ones above, but their texts turn the words round:
 * `showcustomer_bill` there, `branch_bill_show` here. The customer group has no counterpart for
 * the code.
 */
export const PREF_SHOW_BRANCH_CODE = 'branch_code_show';
export const PREF_SHOW_BRANCH_ATTN = 'branch_attn_show';
export const PREF_SHOW_BRANCH_BILL = 'branch_bill_show';
export const PREF_SHOW_BRANCH_SHIP = 'branch_ship_show';
export const PREF_SHOW_STOCKQTY = 'showstockqty';
export const PREF_AUTO_RETRIEVE_PRICE_HISTORY = 'autoRetrievePriceHistory';
export const PREF_BT_NAME = 'activeBTdevice';
export const PREF_BT_PREFERENCE = 'bluetoothprinteruserpreference';
/**
 * Stands with the preferences per company, whereas `PRINTER_PAGESIZE` and `PRINTER_SPACE` are in
 * the general group. These headings have no effect at run time; moving a constant between groups
 * doesn't move its stored value.
 */
export const PRINTER_DPI = 'printerDpi';

// User preferences: data downloaded by an automatic sync
export const AS_CUSTOMER = 'as_cust';
/**
 * Every kind of data in this group has its own key, so a choice for one can change without
 * rewriting the others.
 */
export const AS_CATEGORY = 'as_category';
export const AS_PRODUCT = 'as_product';
export const AS_DEFPRICE = 'as_def_price';
export const AS_PRICETAG = 'as_pricetag';
export const AS_PURPRICE = 'as_purprice';

// Preferences: lists
export const PREF_SEARCH_CRITERIA = 'PSC';
/**
 * Texts this short have no prefix to keep them apart. Compare a new one with `PSC`, `PSH`, `CIC`
 * and `PAAP` first, as two settings with the same text in one store would overwrite each other.
 */
export const PREF_CART_INFO_CRITERIA = 'CIC';
export const PREF_DOCUMENT_FIELDS = 'documentpredefinedfields';
export const PREF_ACTION_ADDPRODUCT = 'PAAP';
export const PRICE_PRIORITY_ACTION = 'pricePriorityAction';

// Rows of `setting_table`, written by the back office
export const APP_CLIENT = 'app_client';
/**
 * A second name for the row of `APP_CLIENT`: both are `app_client`, so a change made through one
 * is seen through the other, and an object keyed by both would keep a single entry.
 */
export const PREF_CLIENT_NAME = 'app_client';
export const APP_CLIENT_INFO = 'app_client_info';
export const PREF_DELIVERY_CHARGE = 'app_delivery_charge';
export const LANDING_SCREEN = 'app_landing_page';
/**
 * Begins with the whole text of `LANDING_SCREEN`, just as `app_client_info` begins with
 * `app_client`. Rows must be matched by the full name, because a search by prefix would find both.
 */
export const LANDING_SCREEN_ROLE = 'app_landing_page_role';
export const UDF_PDF_HTML = 'app_udf_pdf';
export const SELFORDER_PDF_HTML = 'app_selforder_pdf';
export const PDF_EXTRA = 'app_pdf_extra';
/**
 * An object and not a single key, so it stays nested when `Constants` spreads this module: the
 * text is reached as `Constants.module_names.sched_tags`.
 */
export const module_names = { sched_tags: 'sched_tags' } as const;
