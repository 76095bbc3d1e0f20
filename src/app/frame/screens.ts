/*
 * Maps each screen name to a function that requires its module and returns its component, so a
 * module is evaluated at the first call and not when this table is built. `componentOf` is the way
 * in: it looks the name up and calls the function. `require` is synchronous, so callers get a
 * component at once, without a promise or a loading state. The customer pop-up is loaded in the
 * same way but stands outside the table, since it is no `ScreenName`, and it comes from a default
 * export.
 */
import type { ComponentType } from 'react';
import type { ScreenName } from '@/navigation/routes';

/** The component of each screen, loaded when it first opens. */
const screens = {
  // The entries share three parts: a literal path, which the bundler must be able to read without
  // running the code; a cast, because `require` gives an untyped value; and the export, named like
  // the key. The path stands twice and both copies must agree: the first decides what is loaded,
  // the second only what the compiler checks. If they differ, a missing export goes unnoticed
  // until the screen is asked for and turns out undefined.
  AddProduct: () =>
    (require('@/products/entry/AddProduct') as typeof import('@/products/entry/AddProduct')).AddProduct,
  // An error thrown while a module is evaluated surfaces when its screen is asked for, not when
  // the app starts. A module that fails to load can thus go unseen until someone opens that
  // screen.
  Attachment: () => (require('@/photos/Attachment') as typeof import('@/photos/Attachment')).Attachment,
  BTPrintLayout: () =>
    (require('@/output/printer/BTPrintLayout') as typeof import('@/output/printer/BTPrintLayout'))
      .BTPrintLayout,
  // The four BundleEvent screens are separate modules. Opening one evaluates the others only if
  // its own imports reach them.
  BundleEvent: () =>
    (require('@/catalogue/bundles/BundleEvent') as typeof import('@/catalogue/bundles/BundleEvent'))
      .BundleEvent,
  BundleEventCart: () =>
    (require('@/catalogue/bundles/BundleEventCart') as typeof import('@/catalogue/bundles/BundleEventCart'))
      .BundleEventCart,
  BundleEventDtl: () =>
    (require('@/catalogue/bundles/BundleEventDtl') as typeof import('@/catalogue/bundles/BundleEventDtl'))
      .BundleEventDtl,
  BundleEventSubDtl: () =>
    (
      require('@/catalogue/bundles/BundleEventSubDtl') as typeof import('@/catalogue/bundles/BundleEventSubDtl')
    ).BundleEventSubDtl,
  CameraView: () => (require('@/photos/CameraView') as typeof import('@/photos/CameraView')).CameraView,
  Cart: () => (require('@/cart/Cart') as typeof import('@/cart/Cart')).Cart,
  Catalog: () =>
    (require('@/catalogue/groups/Catalog') as typeof import('@/catalogue/groups/Catalog')).Catalog,
  CatalogDetails: () =>
    (require('@/catalogue/groups/CatalogDetails') as typeof import('@/catalogue/groups/CatalogDetails'))
      .CatalogDetails,
  CategoryList: () =>
    (require('@/catalogue/lists/CategoryList') as typeof import('@/catalogue/lists/CategoryList'))
      .CategoryList,
  Checkin: () => (require('@/visits/checkin/Checkin') as typeof import('@/visits/checkin/Checkin')).Checkin,
  CustDocTmpl: () =>
    (require('@/customers/last/CustDocTmpl') as typeof import('@/customers/last/CustDocTmpl')).CustDocTmpl,
  Customer: () => (require('@/customers/Customer') as typeof import('@/customers/Customer')).Customer,
  CustomerCreate: () =>
    (require('@/customers/create/CustomerCreate') as typeof import('@/customers/create/CustomerCreate'))
      .CustomerCreate,
  CustomerDetails: () =>
    (require('@/customers/details/CustomerDetails') as typeof import('@/customers/details/CustomerDetails'))
      .CustomerDetails,
  CustomerInsight: () =>
    (require('@/customers/insight/CustomerInsight') as typeof import('@/customers/insight/CustomerInsight'))
      .CustomerInsight,
  CustomerInvoiceWebview: () =>
    (require('@/output/pdf/CustomerInvoiceWebview') as typeof import('@/output/pdf/CustomerInvoiceWebview'))
      .CustomerInvoiceWebview,
  CustomerRoute: () =>
    (require('@/customers/route/CustomerRoute') as typeof import('@/customers/route/CustomerRoute'))
      .CustomerRoute,
  // Comes from the collections folder, unlike the customer screens around it, and shares that
  // folder with `UserStatementSign` below.
  CustomerStatement: () =>
    (
      require('@/collections/statements/CustomerStatement') as typeof import('@/collections/statements/CustomerStatement')
    ).CustomerStatement,
  Dashboard: () =>
    (require('@/selforder/home/Dashboard') as typeof import('@/selforder/home/Dashboard')).Dashboard,
  // Five names take their component from this one module: DeliverySchedule, DynamicWebview,
  // StockEnquiry, TransferredCheckIn and TransferredStockTake. Whichever opens first evaluates it
  // for all five, and later calls find it in the module cache. Its top-level code therefore runs
  // once, and an error there affects all five screens.
  DeliverySchedule: () =>
    (require('@/dashboards/serverPages/serverPages') as typeof import('@/dashboards/serverPages/serverPages'))
      .DeliverySchedule,
  DeliveryStatus: () =>
    (require('@/dashboards/delivery/DeliveryStatus') as typeof import('@/dashboards/delivery/DeliveryStatus'))
      .DeliveryStatus,
  // Same module as DeliverySchedule, other export. Copying this entry for another page of that
  // module means changing the key and the export, but neither path.
  DynamicWebview: () =>
    (require('@/dashboards/serverPages/serverPages') as typeof import('@/dashboards/serverPages/serverPages'))
      .DynamicWebview,
  LastSellingItems: () =>
    (require('@/customers/sales/LastSellingItems') as typeof import('@/customers/sales/LastSellingItems'))
      .LastSellingItems,
  LastSellingList: () =>
    (require('@/customers/sales/LastSellingList') as typeof import('@/customers/sales/LastSellingList'))
      .LastSellingList,
  MchProfile: () =>
    (require('@/visits/merchandiser/MchProfile') as typeof import('@/visits/merchandiser/MchProfile'))
      .MchProfile,
  OrderList: () => (require('@/cart/saved/OrderList') as typeof import('@/cart/saved/OrderList')).OrderList,
  OrderPDF: () => (require('@/output/pdf/OrderPDF') as typeof import('@/output/pdf/OrderPDF')).OrderPDF,
  OutstandingSO: () =>
    (
      require('@/customers/outstanding/OutstandingSO') as typeof import('@/customers/outstanding/OutstandingSO')
    ).OutstandingSO,
  Payment: () =>
    (require('@/collections/payments/Payment') as typeof import('@/collections/payments/Payment')).Payment,
  PaymentMethod: () =>
    (require('@/collections/payments/PaymentMethod') as typeof import('@/collections/payments/PaymentMethod'))
      .PaymentMethod,
  PaymentPDF: () =>
    (require('@/output/pdf/PaymentPDF') as typeof import('@/output/pdf/PaymentPDF')).PaymentPDF,
  PDFViewer: () => (require('@/output/pdf/PDFViewer') as typeof import('@/output/pdf/PDFViewer')).PDFViewer,
  ProductList: () =>
    (require('@/catalogue/lists/ProductList') as typeof import('@/catalogue/lists/ProductList')).ProductList,
  ProductPkgGroup: () =>
    (require('@/catalogue/packages/ProductPkgGroup') as typeof import('@/catalogue/packages/ProductPkgGroup'))
      .ProductPkgGroup,
  // The order of the entries has no effect, as lookups go by key. This one stands among the
  // products.
  PhotoGallery: () =>
    (require('@/photos/PhotoGallery') as typeof import('@/photos/PhotoGallery')).PhotoGallery,
  ProductSearch: () =>
    (require('@/products/search/ProductSearch') as typeof import('@/products/search/ProductSearch'))
      .ProductSearch,
  PurchaseRequest: () =>
    (require('@/stock/purchase/PurchaseRequest') as typeof import('@/stock/purchase/PurchaseRequest'))
      .PurchaseRequest,
  PurchaseRequestHistory: () =>
    (
      require('@/stock/purchase/PurchaseRequestHistory') as typeof import('@/stock/purchase/PurchaseRequestHistory')
    ).PurchaseRequestHistory,
  SavedCheckin: () =>
    (require('@/visits/saved/SavedCheckin') as typeof import('@/visits/saved/SavedCheckin')).SavedCheckin,
  SavedPayment: () =>
    (require('@/collections/payments/SavedPayment') as typeof import('@/collections/payments/SavedPayment'))
      .SavedPayment,
  SavedStockTransfer: () =>
    (require('@/stock/transfer/SavedStockTransfer') as typeof import('@/stock/transfer/SavedStockTransfer'))
      .SavedStockTransfer,
  ServiceRequest: () =>
    (require('@/visits/service/ServiceRequest') as typeof import('@/visits/service/ServiceRequest'))
      .ServiceRequest,
  ServiceRequestDtl: () =>
    (require('@/visits/service/ServiceRequestDtl') as typeof import('@/visits/service/ServiceRequestDtl'))
      .ServiceRequestDtl,
  SPDashboard: () =>
    (require('@/dashboards/reports/SPDashboard') as typeof import('@/dashboards/reports/SPDashboard'))
      .SPDashboard,
  // Comes from the server pages and not from the stock folder, where the stock take and transfer
  // screens around it have their modules.
  StockEnquiry: () =>
    (require('@/dashboards/serverPages/serverPages') as typeof import('@/dashboards/serverPages/serverPages'))
      .StockEnquiry,
  SavedStockTake: () =>
    (require('@/stock/stocktake/SavedStockTake') as typeof import('@/stock/stocktake/SavedStockTake'))
      .SavedStockTake,
  StockTake: () =>
    (require('@/stock/stocktake/StockTake') as typeof import('@/stock/stocktake/StockTake')).StockTake,
  StockTakeBag: () =>
    (require('@/stock/stocktake/StockTakeBag') as typeof import('@/stock/stocktake/StockTakeBag'))
      .StockTakeBag,
  StockTakeTemplate: () =>
    (require('@/stock/stocktake/StockTakeTemplate') as typeof import('@/stock/stocktake/StockTakeTemplate'))
      .StockTakeTemplate,
  StockTransfer: () =>
    (require('@/stock/transfer/StockTransfer') as typeof import('@/stock/transfer/StockTransfer'))
      .StockTransfer,
  StockTransferItems: () =>
    (require('@/stock/transfer/StockTransferItems') as typeof import('@/stock/transfer/StockTransferItems'))
      .StockTransferItems,
  SyncPage: () => (require('@/settings/SyncPage') as typeof import('@/settings/SyncPage')).SyncPage,
  // Written with a capital I, unlike `Checkin` and `SavedCheckin`. Keys are case-sensitive, so the
  // spelling must match both `ScreenName` and the export.
  TransferredCheckIn: () =>
    (require('@/dashboards/serverPages/serverPages') as typeof import('@/dashboards/serverPages/serverPages'))
      .TransferredCheckIn,
  TransferredOrder: () =>
    (
      require('@/dashboards/transferred/TransferredOrder') as typeof import('@/dashboards/transferred/TransferredOrder')
    ).TransferredOrder,
  // The transferred screens are spread over three places: this one sits with the payments,
  // TransferredOrder and TransferredStockTransfer have modules under dashboards, and
  // TransferredCheckIn and TransferredStockTake are exports of the server pages.
  TransferredPayment: () =>
    (
      require('@/collections/payments/TransferredPayment') as typeof import('@/collections/payments/TransferredPayment')
    ).TransferredPayment,
  TransferredStockTake: () =>
    (require('@/dashboards/serverPages/serverPages') as typeof import('@/dashboards/serverPages/serverPages'))
      .TransferredStockTake,
  TransferredStockTransfer: () =>
    (
      require('@/dashboards/transferred/TransferredStockTransfer') as typeof import('@/dashboards/transferred/TransferredStockTransfer')
    ).TransferredStockTransfer,
  // Not the `AddProduct` at the top. `UserCart` and `UserProductSearch` likewise have counterparts
  // without the prefix, `Cart` and `ProductSearch`, in other modules. A change to one of a pair
  // doesn't by itself reach the other.
  UserAddProduct: () =>
    (require('@/selforder/product/UserAddProduct') as typeof import('@/selforder/product/UserAddProduct'))
      .UserAddProduct,
  UserCart: () =>
    (require('@/selforder/cart/UserCart') as typeof import('@/selforder/cart/UserCart')).UserCart,
  UserFavourites: () =>
    (require('@/selforder/home/UserFavourites') as typeof import('@/selforder/home/UserFavourites'))
      .UserFavourites,
  UserProduct: () =>
    (require('@/selforder/catalogue/UserProduct') as typeof import('@/selforder/catalogue/UserProduct'))
      .UserProduct,
  UserProductSearch: () =>
    (require('@/selforder/home/UserProductSearch') as typeof import('@/selforder/home/UserProductSearch'))
      .UserProductSearch,
  UserProductSub: () =>
    (require('@/selforder/catalogue/UserProductSub') as typeof import('@/selforder/catalogue/UserProductSub'))
      .UserProductSub,
  UserOrderView: () =>
    (require('@/selforder/UserOrderView') as typeof import('@/selforder/UserOrderView')).UserOrderView,
  UserProfile: () =>
    (require('@/selforder/profile/UserProfile') as typeof import('@/selforder/profile/UserProfile'))
      .UserProfile,
  UserSetting: () =>
    (require('@/selforder/profile/UserSetting') as typeof import('@/selforder/profile/UserSetting'))
      .UserSetting,
  UserStatement: () =>
    (require('@/selforder/statement/UserStatement') as typeof import('@/selforder/statement/UserStatement'))
      .UserStatement,
  UserStatementHistory: () =>
    (
      require('@/selforder/statement/UserStatementHistory') as typeof import('@/selforder/statement/UserStatementHistory')
    ).UserStatementHistory,
  // Named like the user screens above, but its module lies beside that of `CustomerStatement` in
  // the collections folder.
  UserStatementSign: () =>
    (
      require('@/collections/statements/UserStatementSign') as typeof import('@/collections/statements/UserStatementSign')
    ).UserStatementSign,
} satisfies { readonly [Name in ScreenName]: () => void };

/**
 * Returns the component itself, not an element. Calling it again is cheap and gives the same
 * component, because `require` evaluates a module once and caches its exports. That identity
 * matters: React unmounts a screen and drops its state when its component type changes between
 * renders. `satisfies` makes a `ScreenName` without an entry, or an entry without a name, a
 * compile error, yet keeps the precise return types. With `() => void` as a plain annotation, the
 * result would be void and this line would not compile.
 */
export const componentOf = (screen: ScreenName): ComponentType => screens[screen]();

/** The pop-up that shows a customer over any screen. */
export const customerInfoModal = () =>
  (require('@/customers/CustomerInfoModal') as typeof import('@/customers/CustomerInfoModal')).default;
