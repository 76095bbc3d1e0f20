/** Values of preferences, and entries of preference lists. */

// Whether a price or the stock quantity is always shown, or only after a tap
export const PREF_SHOW_MIN_PRICE_ALWAYS = 'alwayshow';
export const PREF_SHOW_MIN_PRICE_ONCLICK = 'onclick';
export const PREF_SHOW_STD_PRICE_ALWAYS = 'alwayshowstd';
export const PREF_SHOW_STD_PRICE_ONCLICK = 'onclickstd';
export const PREF_SHOW_STOCKQTY_ALWAYS = 'showstockqty_always';
export const PREF_SHOW_STOCKQTY_ONCLICK = 'showstockqty_onclick';

// Product layout; misspelled in stored data
export const PREF_PRODUCT_LIST = 'chosen-proudct-list';
export const PREF_PRODUCT_GRID = 'chosen-produuct-grid';
export const PREF_DEF_SORTTYPE = {
  icon: 'sort-alpha-asc',
  field: 'product_name',
  order: 'asc',
  str: true,
} as const;

// Parts of `PREF_BT_PREFERENCE`; false means not printed
export const BILLING_ADDRESS = 'billing_address';
export const SHIPPING_ADDRESS = 'shipping_address';
export const PRODUCT_CODE = 'product_code';
export const PRODUCT_BARCODE = 'QR_Code';

// Sort order of search results
export const PREF_SEARCH_SORT_DEF = 'sortbydef';
export const PREF_SEARCH_SORT_NAME = 'product_name';
export const PREF_SEARCH_SORT_CODE = 'product_code';
export const PREF_SEARCH_SORT_AVBL_STK = 'product_available_quantity';
export const PREF_SEARCH_SORT_READY_STK = 'product_current_quantity';

// Search method: multi-function, quick search and add, user-defined fields
export const PREF_SEARCH_OPT_MFS = 'multifunctionalSearch';
export const PREF_SEARCH_OPT_QSA = 'quickSearchAdd';
export const PREF_SEARCH_OPT_UDF = 'udfSearch';

// Product fields used in searches and shown on cart lines
export const PREF_SEARCH_PDESC = 'product_desc';
export const PREF_SEARCH_PNAME = 'product_name';
export const PREF_SEARCH_PCODE = 'product_code';
export const PREF_SEARCH_PREMARK = 'product_remark';

// Extra document fields offered in the cart
export const PREF_ADDON_DDATE = 'add_deliverydate';
export const PREF_ADDON_ATTACHMENT = 'add_attachment';
export const PREF_ADDON_DNOTE = 'add_deliverynote';
export const PREF_ADDON_ODATE = 'add_orderdate';

// Product-entry fields in focus order
export const PREF_ACTION_UNITPRICE = 'unitprice';
export const PREF_ACTION_QUANTITY = 'quantity';
export const PREF_ACTION_DISC_1 = 't_disc1';
export const PREF_ACTION_DISC_2 = 't_disc2';
export const PREF_ACTION_DISC_3 = 't_disc3';
/** The line remark, despite its value. */
export const PREF_ACTION_REMARK = 'deliverynote';
export const PREF_ACTION_ADDRETURN = 'add_return';
export const PREF_ACTION_ADDSTAY = 'add_stay';
export const PREF_ACTION_ADDPRODUCT_LIST = [
  PREF_ACTION_UNITPRICE,
  PREF_ACTION_QUANTITY,
  PREF_ACTION_DISC_1,
  PREF_ACTION_REMARK,
  PREF_ACTION_ADDRETURN,
] as const;

// Price sources by priority
export const PREF_SPECIAL_PRICE = 'specialPriceAction';
export const PREF_LIST_PRICE = 'listPriceAction';
export const PREF_HISTORY_PRICE = 'historyPriceAction';
export const PRICE_PRIORITYLIST = [PREF_SPECIAL_PRICE, PREF_LIST_PRICE, PREF_HISTORY_PRICE] as const;

// Order of the lines in a PDF
export const PDF_SORT_NASC = '@pdf:sortNameAsc';
export const PDF_SORT_NDESC = '@pdf:sortNameDesc';
export const PDF_SORT_CASC = '@pdf:sortCodeAsc';
export const PDF_SORT_CDESC = '@pdf:sortCodeDesc';
