/**
 * Values that are stored, sent or passed between screens. Stored data and the back office depend on their
 * exact spelling. Flags may be text or numbers, so compare `String(value)` or use `isOn`.
 */

export const YES = '1';
export const NO = '0';
export type YesNo = typeof YES | typeof NO;
/** Returned for missing device keys and preferences. */
export const NOT_EXIST = '-1';
export const EMPTY = '';
/** Shown for empty customer details. */
export const NA = 'N/A';
/**
 * The bind id of photos taken before their document has an id, and the only entry of an unset preference
 * list.
 */
export const NOT_AVAILABLE = 'notavailable';
/** Login result: the first download is complete, but the device has no customers of this salesperson. */
export const NO_CUSTOMER = 'nocustomerfoundforthissalesperson';
export const ZERO = 0;
export const SPACE = ' ';
export const DESTROY = null;

// Kinds for `exists` and `safeValue`
export const STRING = 'string';
export const INT = 'int';
export const DOUBLE = 'double';
export const OBJECT = 'object';

// Record states
export const NOT_DELETED = 0;
export const DELETED = 1;
/** `order_status` of a saved draft. */
export const TRANSFER_CART = 0;
/** `order_status` of a document confirmed for transfer. */
export const TRANSFER_ORDER = 1;

// Document types
export const SALES = 'sales';
export const INVOICE = 'invoice';
export const CASH = 'cash';
export const CREDIT = 'credit';
export const CONSIGNMENT = 'consign';
export const QUOTATION = 'quotation';
export const DORDER = 'deliveryorder';
export const PAYMENT = 'payment';
export const STOCKTAKE = 'stocktake';
export const CHECK_IN = 'check_in';
export const STOCKTRANSFER = 'stock_transfer';
export const PURCHASE_REQUEST = 'purchase_request';

// `parent` tags of cart and document lines
export const TAG_PACKAGE = 'PACKAGE';
export const TAG_GROUP = 'GROUP';
export const TAG_CATALOG = 'CATALOG';
export const TAG_FOC = 'FOC';
/** Remark and code of a free item. */
export const FOC = 'FOC';

export const TITLE_PACKAGE = 'Item Package';
export const TITLE_GROUP = 'Item Group';
/** Default unit of a package. */
export const UOM = 'UNIT';

// Which lines to print
export const DELIVERY_ON_BEHALF = 'DELIVERY ON BEHALF';
export const NORMAL_ITEMS = 'NORMAL ITEMS';
export const ALL_ITEMS = 'ALL ITEMS';

// Entry modes
export const ADD_ORDER = 'addorder';
export const EDIT_ORDER = 'editorder';
export const ADD_PRODUCT = 'addproduct';
export const EDIT_PRODUCT = 'editproduct';
export const ADD_PRODUCT_FROM_LIST = 'addproductfromlist';
export const EDIT_ORDER_ADD_ITEM = 'editorder_additem';
export const EDIT_ORDER_EDIT_ITEM = 'editorder_edititem';
export const ADDING_TO_CART = 'addingtocart';
export const ADDING_TO_ORDER = 'addingtoorder';
export const ADD_CHECK_IN = 'addcheckin';
export const EDIT_CHECK_IN = 'editcheckin';
/** The draft type of an order of promotional bundles. Its documents are of type `SALES`. */
export const BUNDLE_DRAFT = 'bundle';
export const ADD_BUNDLE = 'addbundle';
export const EDIT_BUNDLE = 'editbundle';
export const EDIT_STOCK = 'editStock';
export const BACK = 'back';

// Where a screen was opened from
export const FROM_CART = 'Cart';
export const FROM_UCART = 'UserCart';
export const FROM_NAVIGATION = 'init';
export const FROM_GALLERY = 'from_gallery';
export const FROM_CONSIGNMENT = 'Consignment';
export const FROM_CUSTOMER = 'fromcustomer';
export const FROM_OUTSTANDING_SO = 'outstandingSO';
export const FROM_PAYMENT = 'payment';
export const FROM_SAVED_PAYMENT = 'savedPayment';
export const FROM_CHECK_IN = 'Check In';
export const FROM_STOCKTAKE = 'fromstocktake';
export const FROM_STOCKTRANSFER = 'fromstocktransfer';

// What a customer is being chosen for
export const SELECTINGCUSTOMER_FROM_CART = 'selectingcustomerfromcart';
export const SELECTINGCUSTOMER_FROM_BUNDLE = 'selectingcustomerfrombundle';
export const SELECTINGCUSTOMER_FROM_STOCKTAKE = 'selectingcustomerfromstock';
export const SELECTINGCUSTOMER_FROM_CHECK_IN = 'selectingcustomerfromcheckin';

// Record types of uploads, also used as prefixes of ids created on the device
export const BIND_TYPE_SO = 'SO';
export const BIND_TYPE_INV = 'INV';
export const BIND_TYPE_CN = 'CN';
export const BIND_TYPE_CO = 'CO';
export const BIND_TYPE_PAYMENT = 'PM';
export const BIND_TYPE_PAYMENT_CHEQUE = 'PMC';
export const BIND_TYPE_CI = 'CI';
export const BIND_TYPE_CHK_SIGN = 'checkin_sign';

// Discount methods, as stored and sent
export const API_DiscountPercentType = 'PercentDiscountType';
export const API_DiscountMoneyType = 'MoneyDiscountType';
export const DiscountPercentType = '%';

// Consignment kinds: order quantity, return quantity
export const Consignment_consign_num = 0;
export const Consignment_return_num = 1;

// User-defined fields: free text, one choice, several choices
export const UDF_INPUT = 'input';
export const UDF_SELECT = 'select';
export const UDF_CHECK = 'check';

// Entries of the cart's required-field setting
export const MANDATORY_DNOTE = 'delivery_note';
export const MANDATORY_WAREHOUSE = 'warehouse';
export const MANDATORY_SHIPMENT = 'shipment';

// Cart sort fields
export const SORT_NAME = 'product_name';
export const SORT_CODE = 'product_code';
export const SORT_REMARK = 'salesperson_remark';

/** `order_from` of orders placed by customers. */
export const ORDER_FROM_CUSTOMER = 'C';
export const ORDER_INCHARGE = 'salesagent';
export const PRINTER_BT = 'printer:bluetooth';
export const PDF_A4 = 'a4';

// Stock filter bounds: no upper bound, no bound given
export const MAX_POS = 99999999;
export const MAX_NEG = -918726534;

/** Placeholder for "no date". */
export const DUMMY_DATE = '1971-12-16';
/** The server's value for "no date and time". */
export const INVALID_DATETIME = '0000-00-00 00:00:00';
/** Start date for tables that were never downloaded; it includes everything. */
export const DEFAULT_DOWNLOAD_DATE = '2017-08-08';
export const DEFAULT_DATE_FORMAT = 'YYYY-MM-DD HH:mm';
export const READABLE_DATE_FORMAT = 'DD MMM YYYY  hh:mmA';
export const MY_tz = 'Asia/Kuala_Lumpur';

/** The latest upgrade step. New installations skip all steps up to this one. */
export const CURRENT_VERSION = 7;
export const DEFAULT_DB = 'default';
export const DB_EXT = '.realm';

export const LANG_EN = 'en';
export const LANG_ZH = 'zh';

// Message kinds
export const success = 'success';
export const warning = 'warning';
export const danger = 'danger';
