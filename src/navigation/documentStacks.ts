/*
 * Builds the route tables of the document stacks: each function returns a new object that maps
 * route names to pages. Titles come in as text keys, and one that is left out reaches `page` as
 * undefined. New and saved documents often show the same screen under different names, such as
 * `AddProduct` and `AddToOrder`, which lets a caller choose the kind of stack by the route name
 * alone.
 */
import type { FrameText } from './frameTexts';
import { barePage, page } from './route';

/** Stacks that exist for each document type and differ only in titles and a few routes. */

interface NewDocumentTitles {
  search?: FrameText;
  customer?: FrameText;
  category?: FrameText;
  catalog?: FrameText;
}

/**
 * `cartRoutes` opens several of these by the names in its `NEW` table, so a key renamed here must
 * change there too.
 */
export const newDocument = (titles: NewDocumentTitles = {}) => ({
  Cart: page('Cart'),
  ProductSearch: page('ProductSearch', titles.search),
  AddProduct: page('AddProduct'),
  SelectCustomerForCart: page('Customer', titles.customer),
  CartCategory: page('CategoryList', titles.category),
  CartProduct: page('ProductList'),
  Photos: page('PhotoGallery'),
  Camera: barePage('CameraView'),
  PkgGroup: page('ProductPkgGroup'),
  CatalogDetails: page('CatalogDetails'),
  Catalog: page('Catalog', titles.catalog),
  PreviewPDF: page('OrderPDF'),
});

interface SavedDocumentTitles {
  list?: FrameText;
  search?: FrameText;
  customer?: FrameText;
}

/**
 * Holds the names in the `SAVED` table of `cartRoutes`, for example `PkgGroupToOrder` where a new
 * document has `PkgGroup`.
 */
export const savedDocuments = (titles: SavedDocumentTitles = {}) => ({
  Orders: page('OrderList', titles.list),
  EditCart: page('Cart'),
  SearchToOrder: page('ProductSearch', titles.search),
  AddToOrder: page('AddProduct'),
  OrderCategory: page('CategoryList'),
  OrderProduct: page('ProductList'),
  SelectCustomerForOrder: page('Customer', titles.customer),
  Photos: page('PhotoGallery'),
  EditCameraCart: barePage('CameraView'),
  Camera: barePage('CameraView'),
  OrderPDF: page('OrderPDF'),
  PkgGroupToOrder: page('ProductPkgGroup'),
  CatalogDetailsToOrder: page('CatalogDetails'),
  CatalogToOrder: page('Catalog'),
});

/** Only sales orders can contain bundles. */
export const savedOrders = () => ({
  ...savedDocuments(),
  BundleEvent: barePage('BundleEvent'),
  BundleEventDtl: barePage('BundleEventDtl'),
  BundleEventSubDtl: barePage('BundleEventSubDtl'),
  SelectCustomerFromEditBundle: page('Customer'),
  BundleEventCart: page('BundleEventCart'),
});

/**
 * `OrderPDF` is also a route of saved documents. Navigation prefers the current stack, so a PDF
 * opened from here stays here.
 */
export const transferredDocuments = (title?: FrameText) => ({
  TransferEnquiry: page('TransferredOrder', title),
  OrderPDF: page('OrderPDF'),
  PDFViewer: page('PDFViewer', 'preview'),
});

export const stockEnquiry = () => ({ Stock: page('StockEnquiry') });
