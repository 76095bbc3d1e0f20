/*
 * Declares which stacks each area has and which component each route shows, then derives the types
 * for route names from these tables. The tables are checked with `satisfies`, which keeps their
 * exact keys and component names for those types. `areas` joins both tables under the names of the
 * root's routes, and `stacksOf` hands the same objects to resolveRoute.ts for lookups by name. As
 * that search falls back on table order, moving a stack can change where a name leads without any
 * type error.
 */
import {
  newDocument,
  savedDocuments,
  savedOrders,
  stockEnquiry,
  transferredDocuments,
} from './documentStacks';
import { barePage, menuPage, page, type Stack } from './route';

/**
 * All routes of the app. The order matters: a name that the current stack doesn't contain is searched for
 * from the top.
 */

/** Stacks in the staff's drawer. */
const drawer = {
  SPDashboard: { SPDashboard: page('SPDashboard'), PDFViewer: page('PDFViewer', 'preview') },
  MchProfile: { MchProfile: page('MchProfile') },
  ServiceRequest: { ServiceRequest: page('ServiceRequest'), ServiceRequestDtl: page('ServiceRequestDtl') },
  Customer: {
    Customer: page('Customer', 'cust'),
    CustomerDetails: page('CustomerDetails'),
    CustDocTmpl: page('CustDocTmpl'),
    CustomerInvoiceDetails: page('CustomerStatement', 'statement'),
    CustomerInvoiceWebview: page('CustomerInvoiceWebview'),
    PDFViewer: page('PDFViewer', 'preview'),
    CustomerRoute: page('CustomerRoute'),
    CustomerInsight: page('CustomerInsight'),
    CustomerCreate: page('CustomerCreate', 'frame_new_customer'),
  },
  Catalog: { Catalog: page('Catalog', 'frame_catalog'), CatalogDetails: page('CatalogDetails') },
  Products: {
    Products: page('CategoryList', 'category'),
    CategoryProduct: page('ProductList'),
    AddProductFromList: page('AddProduct'),
  },
  StockTakeBag: {
    StockTakeBag: page('StockTakeBag'),
    StockTake: page('StockTake'),
    SavedStockTake: page('SavedStockTake'),
    CustomerSelect: page('Customer'),
    StockTakeTemplate: page('StockTakeTemplate'),
    Camera: barePage('CameraView'),
  },
  EditStockTake: {
    EditSavedStockTake: page('SavedStockTake'),
    EditStockTakeBag: page('StockTakeBag'),
    EditStockTake: page('StockTake'),
    EditCustomerSelect: page('Customer'),
    EditStockTakeTemplate: page('StockTakeTemplate'),
    EditCamera: barePage('CameraView'),
  },
  TransferredStockTake: { TransferStockTake: page('TransferredStockTake') },
  CashSales: newDocument(),
  SavedCashSales: savedDocuments(),
  TransferredCashSales: transferredDocuments(),
  Quotation: newDocument(),
  SavedQuotation: savedDocuments(),
  TransferredQuotation: transferredDocuments(),
  Cart: newDocument(),
  BundleEventCart: {
    BundleEvent: barePage('BundleEvent'),
    BundleEventDtl: barePage('BundleEventDtl'),
    BundleEventSubDtl: barePage('BundleEventSubDtl'),
    SelectCustomerFromBundle: page('Customer'),
    BundleEventCart: menuPage('BundleEventCart'),
  },
  OrdersList: savedOrders(),
  TransferredOrder: transferredDocuments(),
  StockEnquiry: stockEnquiry(),
  PriceHistory: { LastSelling: page('LastSellingList'), LastSellingItems: page('LastSellingItems') },
  OutstandingSO: {
    StockConsign: page('OutstandingSO', 'out_so'),
    CustomerForSO: page('Customer', 'sel_cust'),
    PDFViewer: page('PDFViewer', 'preview'),
  },
  Settings: { Sync: page('SyncPage'), BTPrinterLayout: page('BTPrintLayout') },
  Consign: newDocument({
    search: 'lumosearch',
    customer: 'sel_cust',
    category: 'category',
    catalog: 'frame_catalog',
  }),
  SavedConsign: savedDocuments({ list: 'saved_order', search: 'lumosearch', customer: 'chng_cust' }),
  TransferredConsign: transferredDocuments('wv_tran_order'),
  StockConsign: stockEnquiry(),
  Invoice: newDocument(),
  SavedInvoice: savedDocuments(),
  TransferredInvoice: transferredDocuments(),
  StockInvoice: stockEnquiry(),
  CreditNote: newDocument({ search: 'lumosearch' }),
  SavedCn: savedDocuments({ list: 'saved_credit' }),
  TransferredCn: transferredDocuments('tran_credit'),
  DeliveryOrder: newDocument({ search: 'lumosearch' }),
  SavedDO: savedDocuments(),
  TransferredDO: transferredDocuments('frame_tran_do'),
  Checkin: {
    Checkin: page('Checkin', 'n_check'),
    EditCheckin: menuPage('Checkin', 'edit_check'),
    SelectCustomerForCheckIn: page('Customer', 'sel_cust'),
    EditCheckInSelectCustomer: page('Customer', 'chng_cust'),
    PhotosCheckIn: page('PhotoGallery'),
    Camera: barePage('CameraView'),
    CustomerStatement: page('CustomerStatement', 'statement'),
    PDFViewer: page('PDFViewer', 'preview'),
  },
  SavedCheckin: {
    Checkin: page('Checkin', 'n_check'),
    CheckinList: menuPage('SavedCheckin', 'saved_check'),
    EditCheckin: page('Checkin', 'edit_check'),
    SelectCustomerForCheckIn: page('Customer', 'sel_cust'),
    EditCheckInSelectCustomer: page('Customer', 'chng_cust'),
    EditPhotosCheckIn: page('PhotoGallery'),
    EditCameraCheckIn: barePage('CameraView'),
  },
  TransferredCheckIn: { TransferCheckIn: page('TransferredCheckIn', 'tran_check') },
  Payment: {
    Payment: page('Payment'),
    PaymentMethod: page('PaymentMethod'),
    CustomerSelection: page('Customer'),
    PhotosPayment: page('PhotoGallery'),
    PaymentPDF: page('PaymentPDF', 'frame_pdf'),
    Camera: barePage('CameraView'),
  },
  EditPayment: {
    EditSavedPayment: page('SavedPayment'),
    EditPayment: { ...page('Payment'), record: 'editPayment' },
    EditPaymentMethod: page('PaymentMethod'),
    EditCustomerSelect: { ...page('Customer'), record: 'payment' },
    EditPhotosPayment: { ...page('PhotoGallery'), record: 'bind_id' },
    PaymentPDF: page('PaymentPDF', 'frame_pdf'),
    Camera: barePage('CameraView'),
  },
  TransferredPayment: {
    TransferPayment: page('TransferredPayment'),
    PaymentPDF: page('PaymentPDF', 'frame_pdf'),
  },
  DeliveryStatus: { DeliveryStatus: page('DeliveryStatus'), PDFViewer: page('PDFViewer', 'preview') },
  DeliverySchedule: { DeliverySchedule: page('DeliverySchedule', 'del_schedule') },
  DynamicWebview: { DynamicWebview: page('DynamicWebview') },
  StockTransfer: {
    StockTransfer: page('StockTransfer'),
    StockTransferItems: page('StockTransferItems'),
    Camera: barePage('CameraView'),
  },
  SavedStockTransfer: {
    EditStockTransfer: page('StockTransfer'),
    StockTransferList: menuPage('SavedStockTransfer'),
    EditStockTransferItems: page('StockTransferItems'),
    EditCamera: barePage('CameraView'),
    PDFViewer: page('PDFViewer', 'preview'),
  },
  TransferredStockTransfer: {
    TransferStockTransfer: page('TransferredStockTransfer'),
    PDFViewer: page('PDFViewer', 'preview'),
  },
  PurchaseRequest: { PurchaseRequest: page('PurchaseRequest') },
  PurchaseRequestHistory: {
    EditPurchaseRequest: page('PurchaseRequest'),
    PurchaseRequestHistory: menuPage('PurchaseRequestHistory'),
  },
} satisfies Record<string, Stack>;

/** Tabs for customers who order themselves. */
const tabs = {
  Dashboard: {
    Dashboard: barePage('Dashboard'),
    Product: barePage('UserProduct'),
    ProductSub: barePage('UserProductSub'),
    Search: barePage('UserProductSearch'),
    UserAddProduct: barePage('UserAddProduct'),
    UserOrderView: barePage('UserOrderView'),
    OrderPDF: page('OrderPDF'),
  },
  UserCart: {
    UserCart: barePage('UserCart', 'cart'),
    UserEditProduct: barePage('UserAddProduct'),
    UserConfirmedOrders: barePage('UserOrderView'),
    Attachment: barePage('Attachment'),
    Photos: page('PhotoGallery'),
    Camera: barePage('CameraView'),
    OrderPDF: page('OrderPDF'),
  },
  UserFav: { UserFav: barePage('UserFavourites'), UserAddProduct: barePage('UserAddProduct') },
  UserSetting: { UserSetting: barePage('UserSetting'), UserProfile: barePage('UserProfile') },
  UserStatement: {
    StatementView: barePage('UserStatement', 'statement'),
    CustomerInvoiceWebview: page('CustomerInvoiceWebview'),
    UserStatementSign: barePage('UserStatementSign'),
    UserStatementHistory: barePage('UserStatementHistory'),
    PDFViewer: page('PDFViewer', 'preview'),
  },
} satisfies Record<string, Stack>;

/** The root's routes apart from the login screen, with their stacks. */
export const areas = { Drawer: drawer, Tab: tabs };

/**
 * An intersection, because its `keyof` gives the names of both tables. The `keyof` of a union
 * would keep only shared names, and the tables share none. Keep it that way: a name in both would
 * be typed as two stacks at once, while `stacksOf` returns just the one of the given area.
 */
export type Stacks = typeof drawer & typeof tabs;
/**
 * Collects the keys of each member of a union. The condition always holds; it is there to make
 * TypeScript go through the union member by member. For the stacks MchProfile and Catalog this
 * gives 'MchProfile' | 'Catalog' | 'CatalogDetails', whereas a plain `keyof` would give never, as
 * they have no key in common.
 */
type KeyOfEach<Union> = Union extends unknown ? keyof Union : never;
/**
 * Goes member by member like `KeyOfEach`, so each stack is indexed with its own keys. Indexing the
 * whole union at once would reach only routes whose name occurs in every stack.
 */
type ValueOfEach<Union> = Union extends unknown ? Union[keyof Union] : never;
/**
 * The type of any route in either table. Its literal component names come from `page` and its
 * variants, which infer `Screen` from their argument; one route typed as plain `Route` would widen
 * `ScreenName` to string.
 */
type RouteOfEach = ValueOfEach<Stacks[keyof Stacks]>;

/**
 * 'Drawer' | 'Tab'. A new key in `areas` extends this type by itself, but the list `AREAS` in
 * resolveRoute.ts is written by hand and compiles without the new name.
 */
export type AreaName = keyof typeof areas;
/**
 * Names of stacks, not of the screens in them: 'Customer' belongs here, 'CustomerDetails' doesn't.
 * Annotating the table as a Record with string keys would turn this type into string.
 */
export type DrawerRoute = keyof typeof drawer;
/**
 * Again the outer keys only: 'UserCart' is a tab, 'UserEditProduct' a screen inside it.
 */
export type TabRoute = keyof typeof tabs;
/** A stack: a drawer route or tab. */
export type StackName = keyof Stacks;
/**
 * 'Login' is added by hand as it belongs to no stack. A name can stand for several places, which
 * the union hides: 'StockConsign' is a stack and also a screen of OutstandingSO. `resolve` picks
 * that screen while OutstandingSO is the current stack with its navigator opened, and the stack of
 * that name from elsewhere in the drawer.
 */
export type RouteName = 'Login' | AreaName | StackName | KeyOfEach<Stacks[StackName]>;
/**
 * Names of components, not routes: CustomerSelect in StockTakeBag contributes 'Customer'. The
 * union is tested as a whole here, and `infer` gathers the `screen` types of all its members.
 */
export type ScreenName = RouteOfEach extends { screen: infer Screen } ? Screen : never;

/** The stacks of an area, typed for lookups by any string. */
export const stacksOf = (area: AreaName): Readonly<Record<string, Stack<ScreenName>>> => areas[area];
