import { savedHeader } from '@/documents/loadDocument';
import type { CartListObj, SavedHeader } from '@/documents/records';
import type { ChosenCustomer, WorkingDocument } from '@/documents/workingDocument';
import { PREF_SEARCH_OPT_QSA } from '@/foundation/constants/preferenceValues';
import {
  ADD_ORDER,
  ADD_PRODUCT,
  BIND_TYPE_SO,
  EDIT_ORDER_ADD_ITEM,
  EDIT_ORDER_EDIT_ITEM,
  EDIT_PRODUCT,
  EMPTY,
  FROM_CART,
  SELECTINGCUSTOMER_FROM_CART,
  TAG_PACKAGE,
  TITLE_GROUP,
  TITLE_PACKAGE,
} from '@/foundation/constants/values';
import { flags, isOn, runtime } from '@/foundation/state/flags';
import { companyDB } from '@/storage/files/companyDB';
import { searchMethod } from '@/storage/readers/searchMethod';
import { followVisit } from './followVisit';
import { navigate } from './go';
import type { RouteTo } from './params';

/** Opens the screens that the cart links to. Saved documents have their own routes. */

interface Routes {
  readonly customer: RouteTo<'Customer'>;
  readonly search: RouteTo<'ProductSearch'>;
  readonly categories: RouteTo<'CategoryList'>;
  readonly catalog: RouteTo<'Catalog'>;
  readonly line: RouteTo<'AddProduct'>;
  readonly group: RouteTo<'ProductPkgGroup'>;
  readonly catalogItem: RouteTo<'CatalogDetails'>;
}

const NEW: Routes = {
  customer: 'SelectCustomerForCart',
  search: 'ProductSearch',
  categories: 'CartCategory',
  catalog: 'Catalog',
  line: 'AddProduct',
  group: 'PkgGroup',
  catalogItem: 'CatalogDetails',
};

const SAVED: Routes = {
  customer: 'SelectCustomerForOrder',
  search: 'SearchToOrder',
  categories: 'OrderCategory',
  catalog: 'CatalogToOrder',
  line: 'AddToOrder',
  group: 'PkgGroupToOrder',
  catalogItem: 'CatalogDetailsToOrder',
};

/** The saved document being edited; undefined for a new one. */
type Order = SavedHeader | undefined;

export const orderOf = (document: WorkingDocument): Order => {
  if (document.mode === ADD_ORDER) return undefined;
  return savedHeader(companyDB(), document.number()) ?? undefined;
};

const routesFor = (order: Order): Routes => (order ? SAVED : NEW);

/** Some companies allow selling only to the customer being visited. */
export const openCustomers = (
  order: Order,
  { customer, restrictions }: { readonly customer: ChosenCustomer; readonly restrictions: readonly string[] },
): void => {
  if (restrictions.includes('check_in')) {
    followVisit(customer.cust_code !== '');
    return;
  }
  navigate(routesFor(order).customer, {
    from: SELECTINGCUSTOMER_FROM_CART,
    order,
  });
};

/** Whether the main product search is by category rather than over all products. */
export const searchesByCategory = (): boolean => {
  const method = searchMethod();
  return (
    isOn(flags.app_product_lumosearch) || isOn(flags.app_force_quick_search) || method === PREF_SEARCH_OPT_QSA
  );
};

const openCategories = (order: Order, focus?: true): void => {
  runtime.EditOrderType = order && EDIT_ORDER_ADD_ITEM;
  navigate(routesFor(order).categories, { from: FROM_CART, order: order ?? {}, focus });
};

const openList = (order: Order): void => navigate(routesFor(order).search, { order });

export const openSearch = (order: Order): void => {
  if (isOn(flags.app_catalog_lumosearch)) {
    const { catalog } = routesFor(order);
    navigate(catalog, { focus: true, showCartButton: false, order_id: order?.order_id });
  } else if (searchesByCategory()) {
    openCategories(order, true);
  } else {
    openList(order);
  }
};

/** Opens the alternative to the main product search. */
export const openItemList = (order: Order): void => {
  if (searchesByCategory() && !isOn(flags.app_force_quick_search)) openList(order);
  else openCategories(order);
};

export const openCatalog = (order: Order): void =>
  navigate(routesFor(order).catalog, { order_id: order?.order_id, showCartButton: false });

const openLine = (order: Order, line: CartListObj, onInvoice?: () => void): void => {
  if (order) runtime.EditOrderType = EDIT_ORDER_EDIT_ITEM;
  navigate(routesFor(order).line, {
    product: { ...line, product_code: line.product_code ?? EMPTY },
    from: EDIT_PRODUCT,
    order,
    onInvoice,
  });
};

interface ReturnedLine {
  readonly document: WorkingDocument;
  readonly line: CartListObj;
}

/** Opens the lines of returned goods, one after the other, with the invoices to choose from. */
export const chooseInvoices = ([first, ...others]: readonly ReturnedLine[]): void => {
  if (first) openLine(orderOf(first.document), first.line, () => chooseInvoices(others));
};

const groupMode = (order: Order, line: CartListObj | undefined): string => {
  if (order) return line ? EDIT_ORDER_EDIT_ITEM : EDIT_ORDER_ADD_ITEM;
  return line ? EDIT_PRODUCT : ADD_PRODUCT;
};

/**
 * Opens the selection of packages or groups, or the one on the given line. The catalogue contains only
 * groups.
 */
export const openGroup = (order: Order, isPackage: boolean, line?: CartListObj): void => {
  const order_id = order?.order_id;
  if (isOn(flags.app_catalog) && line && line.parent !== TAG_PACKAGE && !line.isPackage) {
    navigate(routesFor(order).catalogItem, { edit: true, catalog: line, order_id });
    return;
  }
  navigate(routesFor(order).group, {
    title: isPackage ? TITLE_PACKAGE : TITLE_GROUP,
    from: groupMode(order, line),
    info: line ?? EMPTY,
    order_id,
  });
};

/** Whether the line is a package or group, or includes free goods. */
export const hasParts = (line: CartListObj): boolean => line.isPackage === true || Boolean(line.parent);

/** A product with free goods opens like a plain product. */
export const editLine = (order: Order, line: CartListObj): void => {
  if (hasParts(line) && !line.hasFoc) openGroup(order, line.isPackage === true, line);
  else openLine(order, line);
};

export const openScanner = (order: Order): void => navigate('Camera', { toScanner: FROM_CART, order });

/** Called once a new document has its number, so that its photos can't be linked to another one. */
export const openPhotos = (documentNumber: string): void =>
  navigate('Photos', { bind_id: documentNumber, bind_type: BIND_TYPE_SO });
