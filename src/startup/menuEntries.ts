/*
 * Puts together the staff's menu from groups of entries, which are data only: flags are named here
 * and evaluated elsewhere. An entry either opens a route itself or holds items that do. The
 * document sections come in as a group of their own, and `menu` fixes the order of all groups. A
 * flat list of the same items serves lookups by route.
 */
import {
  KEY_CHECK_IN_CUSTCODE,
  KEY_CHECK_IN_CUSTID,
  KEY_CHECK_IN_CUSTOMERNAME,
} from '@/foundation/constants/keys';
import { EMPTY, FROM_NAVIGATION } from '@/foundation/constants/values';
import type { FamilyIcon } from '@/foundation/iconNames';
import { documentEntries } from './documentEntries';
import { type Entry, type Item, NEW, SAVED, TRANSFERRED } from './menuTypes';

/**
 * Tells the product screens that they were opened from the menu.
 */
const fromMenu = () => ({ from: FROM_NAVIGATION });

const work: readonly Entry[] = [
  {
    key: 'mchprofile',
    on: 'app_mch_profile',
    text: 'activities',
    icon: ['pending-actions', 'material'],
    route: 'MchProfile',
  },
  {
    key: 'dashboard',
    on: 'app_profile',
    text: 'dashboard',
    icon: ['dashboard', 'material'],
    route: 'SPDashboard',
  },
  {
    key: 'service_request',
    on: 'app_service_request',
    text: 'service_req',
    icon: ['home-repair-service', 'material'],
    route: 'ServiceRequest',
    screen: 'ServiceRequest',
    // A function, so the time is taken at each call. A fixed object would keep the time at which
    // the module was loaded.
    params: () => ({ refresh: Date.now() }),
  },
  {
    key: 'checkin',
    on: 'app_checkin',
    text: 'checkin',
    icon: ['location-pin', 'simple-line'],
    items: [
      {
        ...NEW,
        route: 'Checkin',
        screen: 'Checkin',
        isFreshStart: true,
        customer: {
          flag: 'app_checkin_def_customer',
          keys: [KEY_CHECK_IN_CUSTID, KEY_CHECK_IN_CUSTCODE, KEY_CHECK_IN_CUSTOMERNAME],
        },
      },
      { ...SAVED, route: 'SavedCheckin', screen: 'CheckinList', isFreshStart: true, count: 'checkin' },
      { ...TRANSFERRED, route: 'TransferredCheckIn' },
    ],
  },
];

/**
 * These entries are mostly present by default. Customers depend on no flag, and products and price
 * history use `unless`, which hides them only for "0"; a missing flag leaves them visible. The
 * catalog has to be switched on.
 */
const customersAndProducts: readonly Entry[] = [
  {
    key: 'customer',
    text: 'cust',
    icon: ['solution', 'antdesign'],
    route: 'Customer',
    documentType: EMPTY,
    isFreshStart: true,
  },
  {
    key: 'catalog',
    on: 'app_catalog',
    text: 'catalog',
    icon: ['thumbnails', 'foundation'],
    route: 'Catalog',
    screen: 'Catalog',
    params: fromMenu,
    documentType: EMPTY,
  },
  {
    key: 'product',
    unless: 'app_product',
    text: 'product',
    icon: ['folder-o', 'font-awesome'],
    route: 'Products',
    screen: 'Products',
    params: fromMenu,
    documentType: EMPTY,
  },
  {
    key: 'price_history',
    unless: 'app_price_history',
    text: 'price_history',
    icon: ['history', 'material'],
    route: 'PriceHistory',
  },
];

/**
 * Each section needs its own flag. Saved items name the kind of record to count, and transferred
 * ones have no `screen`, so their route shows the screens that it holds.
 */
const stock: readonly Entry[] = [
  {
    key: 'purchase_request',
    on: 'app_purchase_request',
    text: 'pur_request',
    icon: ['newspaper-plus', 'material-community'],
    items: [
      { ...NEW, route: 'PurchaseRequest', screen: 'PurchaseRequest' },
      {
        text: 'history_only',
        icon: ['history', 'material-community'],
        route: 'PurchaseRequestHistory',
        screen: 'PurchaseRequestHistory',
        isFreshStart: true,
      },
    ],
  },
  {
    key: 'stock_transfer',
    on: 'app_stock_transfer',
    text: 'stock_transfer',
    icon: ['swap', 'antdesign'],
    items: [
      { ...NEW, route: 'StockTransfer', screen: 'StockTransfer' },
      {
        ...SAVED,
        route: 'SavedStockTransfer',
        screen: 'StockTransferList',
        isFreshStart: true,
        count: 'stocktransfer',
      },
      { ...TRANSFERRED, route: 'TransferredStockTransfer' },
    ],
  },
  {
    key: 'stock_take',
    on: 'app_stocktake',
    text: 'stock_take',
    icon: ['code-sandbox', 'antdesign'],
    items: [
      { ...NEW, route: 'StockTakeBag', screen: 'StockTakeBag' },
      { ...SAVED, route: 'EditStockTake', screen: 'EditSavedStockTake', isFreshStart: true, count: 'stock' },
      { ...TRANSFERRED, route: 'TransferredStockTake' },
    ],
  },
];

/**
 * The web view at the end takes its name and icon from flags, with the fixed text and icon beside
 * them.
 */
const afterTheSale: readonly Entry[] = [
  {
    key: 'delivery_schedule',
    on: 'app_delivery_schedule',
    text: 'del_schedule',
    icon: ['bus-clock', 'material-community'],
    route: 'DeliverySchedule',
  },
  {
    key: 'delivery_status',
    on: 'app_delivery_status',
    text: 'delivery_status',
    icon: ['truck', 'font-awesome'],
    route: 'DeliveryStatus',
  },
  {
    key: 'payment',
    on: 'app_payment',
    text: 'payment',
    icon: ['money', 'font-awesome'],
    items: [
      { ...NEW, route: 'Payment', screen: 'Payment' },
      { ...SAVED, route: 'EditPayment', screen: 'EditSavedPayment', isFreshStart: true, count: 'payment' },
      { ...TRANSFERRED, route: 'TransferredPayment' },
    ],
  },
  {
    key: 'dynamic_webview',
    on: 'dn_webview',
    // Falls back to the general name if the other language has none. With only `dn_webview_name`
    // set to "Portal", everybody gets "Portal".
    ownName: (flags, isEnglish) => (!isEnglish && flags.dn_webview_nameZh) || flags.dn_webview_name,
    icon: ['globe', 'font-awesome'],
    // Without a name the result is undefined, even if a family is set. A name without a family
    // gets an empty family.
    ownIcon: ({ dn_webview_icon: name, dn_webview_icon_family: family }) =>
      // Icons show a question mark for a name that doesn't exist.
      name ? ([String(name), String(family ?? EMPTY)] as FamilyIcon) : undefined,
    route: 'DynamicWebview',
  },
];

/** The staff's menu in display order, grouped by subject. */
export const menu: readonly (readonly Entry[])[] = [
  work,
  customersAndProducts,
  stock,
  documentEntries,
  afterTheSale,
];

/** Shown below the menu for all users. */
export const settings: Item = {
  text: 'setting',
  icon: ['settings', 'simple-line'],
  route: 'Settings',
  screen: 'Sync',
};

/**
 * Flattened once when the module loads. Sections are replaced by their items, so a section's key
 * and flag can't be seen from here.
 */
const items = [...menu.flat(), settings].flatMap((entry) => ('items' in entry ? entry.items : [entry]));

/**
 * Ignores flags and roles, so it also finds items that the user's menu leaves out; `isInMenu`
 * answers whether a route is offered. "Payment" gives the item for a new payment, not its section.
 * If several items shared a route, the first in menu order would win.
 */
export const itemThatOpens = (route: string): Item | undefined => items.find((item) => item.route === route);
