// Document
export const TBL_ORDER_CART = 'order_cart_table';
export const TBL_ORDER_CART_CHILD = 'order_cart_child';
export const TBL_CART_ITEM_ATTRIBUTES = 'cart_item_attributes';
export const TBL_ORDER = 'order_table';
export const TBL_ORDER_ITEM = 'order_item_table';
export const TBL_ORDER_LOG = 'order_log';
export const TBL_ORDER_ITEM_LOG = 'order_item_log';
export const TBL_BRANCH_ORDER = 'branch_order';
export const TBL_DOC_ID = 'doc_id';
export const TBL_PRINT_COUNT = 'printcount';
export const TBL_MINIMUM_PRICE = 'minimum_price';
export const TBL_CONSIGNMENT_CART = 'consignment_cart';
export const TBL_CONSIGNMENT = 'consignments';
export const TBL_CONSIGNMENT_ITEMS = 'consignment_items';
export const TBL_CONSIGNMENT_LAST_REMARK = 'consignment_last_remark';
export const TBL_CART_EVENT = 'bundle_event_cart';
export const TBL_CART_EVENT_DTL = 'bundle_event_cart_dtl';
export const TBL_CART_EVENT_SUBDTL = 'bundle_event_cart_subdtl';

// Customer
export const TBL_CUSTOMER = 'customer_table';
export const TBL_CUSTOMER_BRANCH = 'customer_salesperson_branch';
export const TBL_CUSTOMER_SALESPERSON = 'salesperson_customer_table';
export const TBL_CUSTOMER_SCHED = 'customer_sched_table';
export const TBL_CUSTOMER_ATTCH = 'customer_attachment_table';
/** Misspelled in stored databases. */
export const TBL_CUSTOMER_APPMNT = 'customer_appoinments';
export const TBL_INVOICE = 'invoice_table';
export const TBL_CUST_DOC_TMPL = 'cust_doc_template';
export const TBL_OUTSTANDING_SO = 'outstanding_so';
export const TBL_LOGIN = 'login_table';

// Product and price
export const TBL_PRODUCT = 'product_table';
export const TBL_PRODUCT_IMAGELIST = 'product_image_table';
export const TBL_UOM_PRICE = 'product_uom_price_table';
export const TBL_SPECIAL_PRICE = 'product_special_price';
export const TBL_SPECIAL_PRICE_PORTABLE = 'product_special_price_portable';
export const TBL_LASTSELLING_PRICE = 'last_sellingprice_table';
export const TBL_PRODUCT_PURCHASE_PRICE = 'product_purchase_price';
export const TBL_PRODUCT_ATTRIBUTES = 'product_attributes';
export const TBL_PRODUCT_SERIAL = 'product_serial_no';
export const TBL_BATCH_INFO = 'batch_info';
export const TBL_CUSTOMER_PRODUCT = 'customer_product';
export const TBL_CATEGORY = 'category_table';
export const TBL_PROJECT_INFO = 'project_info';

// Warehouse, product group, package and bundle
export const TBL_WAREHOUSE = 'client_warehouse';
export const TBL_WAREHOUSE_NON_USER = 'client_warehouse_non_user';
export const TBL_WAREHOUSE_STOCK = 'warehouse_stock';
export const TBL_RUNNING_STOCK = 'running_stock_state';
export const TBL_PRODUCT_GROUP = 'product_group_table';
export const TBL_PRODUCT_GROUP_V2 = 'product_group_table_v2';
export const TBL_PRODUCT_PACKAGE = 'product_package';
export const TBL_PRODUCT_PACKAGEDTL = 'product_package_dtl';
export const TBL_EVENT = 'bundle_events';
export const TBL_EVENT_DTL = 'bundle_event_dtl';
export const TBL_EVENT_SUBDTL = 'bundle_event_subdtl';

// Payment, visit and upload
export const TBL_SALESPERSON_PAYMENT = 'salesperson_payment';
export const TBL_SALESPERSON_PAYMENT_DTL = 'salesperson_payment_dtl';
export const TBL_SALESPERSON_PAYMENT_DOCS = 'payment_documents';
export const TBL_SALESPERSON_PAYMENT_LOG = 'salesperson_payment_log';
export const TBL_CHECK_IN = 'check_in_table';
export const TBL_LAST_CHECKIN = 'lastcheckin';
export const TBL_SALESPERSON_UPLOAD = 'salesperson_upload_v2';
export const TBL_SALESPERSON_UPLOAD_OLD = 'salesperson_upload';
export const TBL_SALESPERSON_UPLOAD_TYPE = 'salesperson_upload_type';

// Stock take, stock transfer and purchase request
export const TBL_STOCK_TAKE = 'stock_take';
export const TBL_STOCK_TAKE_CART = 'stock_take_cart';
export const TBL_STKTAKE_SHELF = 'stocktakeshelf';
export const TBL_SAVED_STOCK_TAKE = 'saved_stock_take';
export const TBL_SAVED_STOCKTAKE_ITEMS = 'saved_stocktake_items';
export const TBL_STK_TMPLT = 'stocktemplate';
export const TBL_STK_TMPLT_DTL = 'stocktemplatedtl';
export const TBL_STOCK_TRANSFER = 'stock_transfer';
export const TBL_STOCK_TRANSFER_DTL = 'stock_transfer_dtl';
export const TBL_STOCK_TRANSFER_CART = 'stock_transfer_cart';
export const TBL_PURCHASE_REQUEST = 'purchase_request_coll';
export const TBL_PURCHASE_REQUEST_DTL = 'purchase_request_coll_dtl';

// Settings, preference, log and device
export const TBL_MOBILE_SETTING = 'setting_table';
export const TBL_USER_PREFERENCE = 'preference_user';
export const TBL_LOG = 'updateLog';
export const TBL_GENERAL_INFO = 'generalInfo_table';
export const TBL_PDF_IMAGE = 'pdf_header_footer';
export const TBL_APP_VERSIONS = 'app_versions';
export const TBL_NOTIFICATIONS = 'user_notifications';
export const TBL_USER_LOCATION = 'userlocation';
export const TBL_BT_PRINTER_LAYOUT = 'btprinterlayout';
export const TBL_USER_FAVORITES = 'user_fav_items';
export const TBL_USER_SEARCHLIST = 'user_fav_search';
export const TBL_USER_ITEM_HISTORY = 'user_item_history';
export const TBL_USER_PROMO_ALERT = 'user_promo_alert';
export const TBL_USER_PROMO_BANNER = 'user_promo_banner';

/** Used until schema version 31. */
export const TBL_UOM = 'product_uom_table';

/** The `updateLog` row with the time of the last backup of selling prices and consignment remarks. */
export const BACKUP = 'backupsellingprice';
export const ALL_SYNC = 'all-sync';
