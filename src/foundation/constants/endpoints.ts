import { config } from '@/config';

export * from './mapServices';

/** The back office's addresses, action names, REST paths and pages. */

/** Append the name of an action. */
export const API_LINK = config.actionAddress;
/** Append the path of a page (`wv_…`). */
export const WEBVIEW_LINK = config.pageAddress;
/**
 * The question mark is already included, so a caller appends only `name=value` pairs.
 */
export const API_AUTOSYNC_LOG = `${config.syncLogAddress}?`;
/**
 * Nothing is inserted between the address and the file name, so the configured address must itself
 * end with the separator it needs. The same holds for the two images below.
 */
export const NO_PROD_IMG_LINK = `${config.imageAddress}defproduct.jpg`;
export const NO_CAT_IMG_LINK = `${config.imageAddress}deffolder.jpg`;
export const SPEED_TESTER_FILE = `${config.imageAddress}speed_test.jpg`;
/** Append the Base64 text of a shared dashboard. */
export const PROGRESS_SHARE = `${config.shareAddress}?code=`;

/** The back office's reply to a request that it can't parse. */
export const INVALID = 'Invalid json format';

// Actions: downloads
export const REQ_LOGIN = 'login';
export const REQ_SALESPERSONLIST = 'salesperson_login';
export const REQ_CUSTOMER_LIST = 'salesperson_customer';
export const REQ_CUSTOMER_BRANCH = 'salesperson_branch';
export const REQ_CUSTOMERLIST_BY_BRANCH = 'customerList_by_branch';
export const REQ_SALESPERSON_CUSTOMER_RELATIONAL = 'salesperson_customer_relational';
/**
 * Action names mix snake case and camel case, as here and in `getWarehouse`. They are agreed with
 * the back office, so bringing them into one style would change the request.
 */
export const REQ_USER_CUST_BRANCH = 'getCustomer';
export const REQ_GENERAL_INFO = 'general_info';
export const REQ_MOBILE_SETTING = 'mobile_setting';
export const REQ_INVOICE = 'salesperson_invoice';
export const REQ_OUTSTANDING_SO = 'outstanding_so';
export const REQ_PRODUCT_CATEGORY = 'category_list';
export const REQ_PRODUCT = 'product_list';
export const REQ_PRODUCT_BATCH = 'product_download_batch';
export const REQ_PRODUCT_UOM = 'uom_list';
export const REQ_PRODUCT_UOM_PRICE = 'uom_price_list';
export const REQ_PRODUCT_UOM_BATCH = 'product_download_uom_batch';
export const REQ_PRODUCT_IMAGES = 'product_image';
export const REQ_SPECIAL_PRICE = 'special_price';
export const REQ_PRODUCT_PURCHASE_PRICE = 'product_purchase_price';
export const REQ_PRODUCT_GROUP = 'product_group';
export const REQ_PRODUCT_PACKAGE = 'product_package';
export const REQ_EVENT_ITEMS = 'event_items';
export const REQ_WAREHOUSE = 'getWarehouse';
export const REQ_WAREHOUSE_STOCK = 'getWarehouseStock';
export const REQ_INSTANT_LAST_SELLING_PRICE = 'instant_last_selling';
export const REQ_RESTORE_SELLING_PRICE = 'restore_lastsellingprice';
export const REQ_RESTORE_CONSIGN_REMARKLIST = 'restore_consign_remark';
export const REQ_SALESPERSON_UPLOAD_TYPE = 'salesperson_upload_type';
export const REQ_USER_PROMO_ALERT = 'get_promotion_alert';
export const REQ_USER_PROMO_BANNER = 'get_promotion_banner';

// Actions: uploads and transfers
export const REQ_TRANSFER_ORDER = 'transfer_order';
/**
 * The `V2` is part of the action's text although the constant's name doesn't show it.
 */
export const REQ_TRANSFER_MULTI_ORDER = 'transferMultiOrderV2';
export const REQ_TRANSFER_CONSIGNMENT = 'transfer_consignment';
export const REQ_TRANSFER_PAYMENT = 'transfer_payment';
export const REQ_TRANSFER_CHECK_IN = 'transfer_check_in';
export const REQ_TRANSFER_STOCK_TAKE = 'transferStockTake';
export const REQ_TRANSFER_STOCKTRANSFER = 'transferStockTransfer';
export const REQ_SALESPERSON_UPLOAD = 'uploadSalespersonImage';
export const REQ_BACKUP_LASTSELLINGPRICE = 'backup_sellingprice';
export const REQ_BACKUP_CONSIGN_REMARKLIST = 'backup_consign_remark';
export const REQ_ONESIGNAL = 'onesignalPlayerId';

/**
 * The `req_…` paths have no leading slash, so a slash must come from `base_url` or from the code
 * that joins them. `xHeaderClient` is a header name and not a path, so don't loop over the values
 * as if all were addresses. `as const` makes the entries read-only for the compiler only; the
 * object is not frozen at run time.
 */
export const axios_conf = {
  base_url: config.restAddress,
  /** Header with the company code. */
  xHeaderClient: 'X-Client-Comp',
  req_auth: 'login/applogin',
  req_module_setting: 'appcontent/module',
  req_mobile_module: 'appcontent/mobilemodule',
  req_checkin_activity: 'checkin/activity',
  req_checkin_sched: 'checkin/sched',
  req_checkin_sched_log: 'checkin/schedlog',
  req_cust_by_sched: 'checkin/schedcust',
  req_acc_project: 'accproject',
  req_mbl_stock: 'mobile/stock',
  req_mbl_stock_info: 'mobile/stock/info',
  req_mbl_stock_category: 'mobile/stock/category',
  req_mbl_stock_search: 'mobile/stock/search',
  req_mbl_stock_template: 'mobile/stocktemplate',
  req_mbl_stock_tr_history: 'mobile/stocktransfer/history',
  req_mbl_cnko: 'mobile/orders/cnko',
  req_mbl_customer: 'mobile/customer',
  req_mbl_customer_bysalesman: 'mobile/customer/bysalesman',
  req_mbl_customer_search: 'mobile/customer/search',
  req_mbl_customer_prchs: 'mobile/customer/purchasehistory',
  req_mbl_customer_overdue: 'mobile/customer/overdue',
  req_mbl_customer_insight: 'mobile/customerageing/insight',
  req_mbl_customer_ageing: 'mobile/customerageing/report',
  req_mbl_customer_invoice_term: 'mobile/customerageing/invoice_by_term',
  req_mbl_customer_invoice_listing: 'mobile/customerageing/invoice_listing_pdf',
  req_mbl_price_history: 'mobile/pricehistory',
  req_mbl_price_history_customer: 'mobile/pricehistory/customer',
  req_mbl_price_history_outstanding: 'mobile/pricehistory/outstanding',
  req_mbl_purchase_req: 'mobile/purchasereq',
  req_web_payment: 'webview/payment',
  req_web_payment_share: 'webview/payment/sharelink',
} as const;

// Pages for data requests. Replace "@1", "@cust_code" and the like with values
export const wv_DataCount = 'getDataCount.php?client=';
/**
 * The client value goes directly after the equals sign, and further parameters follow with `&`.
 * With the client `abc` the result is `downloadMissingData.php?client=abc`.
 */
export const wv_DownloadMissingData = 'downloadMissingData.php?client=';
export const wv_ServerTime = 'getServerTime.php?client=';
export const wv_CheckPendingInvoices = 'checkPendingInvoices.php?client=';
export const wv_CheckForNotice = 'checkForNotice.php?client=';
export const wv_CustDocTmpl = 'getCustDocTmpl.php?client=';
export const wv_LastCheckin = 'getLastCheckin.php?client=';
export const wv_MultiDocDetails = 'getMultiDocDetails.php?client=';
export const wv_MultiItemPriceHistory = 'getLastSellingPriceMulti.php?client=';
/**
 * Stops at the question mark, so the caller must also write the name of the first parameter. A
 * bare value appended as for the line above would have no name.
 */
export const wv_PriceHistoryPerItem = 'getLastSellingPricePerItem.php?';
export const wv_GetSignedDoc = 'getSignedDoc.php?client=';
export const wv_SignDocuments = 'signDocuments.php?client=';
export const wv_getStatementContent = 'getStatementContent.php?client=';
export const wv_AgingReport = 'agingReport.php?';
export const wv_SelfOrderAgingReport = 'agingSelfOrder.php?';
export const wv_AgingDetailed = 'agingDetailed.php?';
export const wv_InvoiceItems = 'searchInvoiceItems.php?';
export const wv_SearchProduct = 'mysqlSearchProductV2.php?client=';
export const wv_OnlineProductCategory = 'mysqlProductSelforder.php?client=@1&categoryId=@2';
export const wv_OnlineProductGroup = 'mysqlProductGroup.php?client=@1&group_id=@2';
export const wv_ItemInfo = 'selfOrder_itemInfo.php?product_code=@1&client=@2';
export const wv_StockTakeHistory = 'getStockTakePerItem.php?client=';
export const wv_StockTakeArchive = 'getStockTakeArchive.php?client=@0&salesperson_id=@1&cust_code=@2';
export const wv_StockTemplate = 'getStockTmplt.php?client=@1&salesperson_id=@2&cust_code=@3';
export const wv_GetProjectInfo = 'getProjectInfo.php?client=@1&salesperson_id=@2';
export const wv_GetBatchInfo = 'getBatchInfo.php?client=@1&salesperson_id=@2';
export const wv_GetServiceRequests = 'getServiceRequests.php?client=@1&salesperson_id=@2';
export const wv_ServiceReqLog = 'getServiceReqLog.php?client=@1&id=@2';
/**
 * Has no query string, so a caller that sends parameters in the address must add the question mark
 * too.
 */
export const wv_ServiceRequest = 'createServiceRequest.php';
export const wv_UpdateVisitSched = 'updateVisitSchedStatus.php?client=@0&id=@1&status=@2';
export const wv_GetSchedActivity = 'getVisitSchedActivity.php?client=@0&id=@1';
export const wv_InsertLocation =
  'insertUserLocation.php?client=@1&latitude=@2&longitude=@3&salesperson_id=@4';
export const wv_ProductPurchaseRequest = 'setProductPurchaseRequest.php?client=';
export const wv_SalesSummaryDoc = 'getDailySalesSummary_Doc.php';
export const wv_SalesSummaryItem = 'getDailySalesSummary_Item.php';
export const wv_PrintDoc = 'printDocdetails.php';
export const wv_ChangePassword = 'changePassword.php';
export const wv_OrderDocumentUpload = 'uploadOrderPdf.php';
export const wv_SignedDocumentUpload = 'uploadSignedStatement.php';
/**
 * Markers are named after their parameters here. None is the beginning of another, so they can be
 * replaced in any order as long as no inserted value contains a marker itself.
 */
export const wv_OutstandingSOpdf =
  'generateOutstandingSO.php?cust_code=@cust_code&client=@client&date_from=@date_from&date_to=@date_to&salesperson_id=@salesperson_id';

// Pages shown to the user
export const wv_TransferEnquiry = 's_order_view.php?';
export const wv_TransferStockTake = 'stock_view.php?';
export const wv_TransferStockTransfer = 'stock_transfer_view.php?';
export const wv_TransferCheckIn = 'newCheckInPage.php?';
export const wv_Payment = 'newPaymentPage.php?';
export const wv_InvoiceDetails = 'invoice_details.php?';
export const wv_DeliveryStatus = 'delivery_status.php?client=';
export const wv_Stock = 'noStockPageTEST.php?';

/**
 * The path has the token before the amount, while the arguments have them the other way round.
 * Only the customer code is encoded, so that a slash in it doesn't split the path; the other three
 * must already fit into a path. The code `A/1`, payment `P1`, amount `10.50` and token `T` end the
 * address with `A%2F1/P1/T/10.50`.
 */
export const wv_OnlinePayment = (
  custCode: string,
  paymentId: string,
  amount: string,
  token: string,
): string =>
  `${config.webAppAddress}payment_create/${encodeURIComponent(custCode)}/${paymentId}/${token}/${amount}`;
/**
 * Encoding keeps the session id in one path segment: `a/b` becomes `a%2Fb`.
 */
export const wv_SharedPayment = (sessionId: string): string =>
  `${config.webAppAddress}payment_share/${encodeURIComponent(sessionId)}`;
/**
 * The token is inserted unchanged, so it must already be valid as a path segment.
 */
export const wv_DeliverySchedule = (token: string): string =>
  `${config.webAppAddress}delivery_schedule/${token}`;
