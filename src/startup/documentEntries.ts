/*
 * Declares the menu sections for documents as plain data. `documents` builds the three items that
 * the sections share, in the order new, saved, transferred, and gives them the same document type
 * and default customer. Only the saved item gets a count. Sections with further items spread that
 * result and append their own.
 */
import {
  QUOTATION_CUSTCODE,
  QUOTATION_CUSTID,
  QUOTATION_CUSTNAME,
} from '@/foundation/constants/documentKeys';
import { CASH, CONSIGNMENT, CREDIT, DORDER, INVOICE, QUOTATION, SALES } from '@/foundation/constants/values';
import type { StackWith } from '@/navigation/params';
import type { DrawerRoute } from '@/navigation/routes';
import type { SavedKind } from '@/storage/access/savedCounts';
import { ALERT, type DefaultCustomer, type Entry, type Item, NEW, SAVED, TRANSFERRED } from './menuTypes';

/** Menu items for every type of document: new, saved and transferred ones. */
const documents = (
  documentType: string,
  count: SavedKind,
  [add, saved, transferred]: readonly [StackWith<'AddProduct'>, StackWith<'EditCart'>, DrawerRoute],
  customer?: DefaultCustomer,
): Item[] => [
  { ...NEW, route: add, screen: 'Cart', documentType, isFreshStart: true, customer },
  { ...SAVED, route: saved, screen: 'Orders', documentType, isFreshStart: true, customer, count },
  { ...TRANSFERRED, route: transferred, documentType, customer },
];

/**
 * The order here is the display order. Flags are named rather than read, so the list stays valid
 * when settings change. Each section has its own `on` flag, and some items add a condition: the
 * stock alert for sales orders disappears when `app_sales_alert` is "0", while those for invoices
 * and consignments have no flag of their own. `ALERT` is spread first so that `cons_alert` can
 * replace its text.
 */
export const documentEntries: readonly Entry[] = [
  {
    key: 'quotation',
    on: 'app_quotation',
    text: 'quotation',
    // Neither name stands in for the other: with only `app_quot_name` set, a user of another
    // language gets undefined here.
    ownName: (flags, isEnglish) => (isEnglish ? flags.app_quot_name : flags.app_quot_nameZh),
    icon: ['profile', 'antdesign'],
    items: documents(QUOTATION, 'quotation', ['Quotation', 'SavedQuotation', 'TransferredQuotation'], {
      flag: 'app_quot_def_customer',
      keys: [QUOTATION_CUSTID, QUOTATION_CUSTCODE, QUOTATION_CUSTNAME],
    }),
  },
  {
    key: 'salesorder',
    on: 'app_salesorder',
    text: 'so',
    // The first name decides for both languages. If `app_salesorder_name` is empty, the result is
    // that empty value even when `app_salesorder_nameZh` is set; with "Order" and a second name,
    // other languages get the second one.
    ownName: (flags, isEnglish) =>
      flags.app_salesorder_name && (isEnglish ? flags.app_salesorder_name : flags.app_salesorder_nameZh),
    icon: ['file-text-o', 'font-awesome'],
    items: [
      ...documents(SALES, 'order', ['Cart', 'OrdersList', 'TransferredOrder']),
      {
        ...ALERT,
        unless: 'app_sales_alert',
        route: 'StockEnquiry',
        documentType: SALES,
        isStockAlert: true,
      },
      {
        on: 'app_event_items',
        text: 'bundle_event',
        icon: ['gift', 'antdesign'],
        route: 'BundleEventCart',
        screen: 'BundleEventCart',
        documentType: SALES,
        isFreshStart: true,
      },
      {
        on: 'outstanding_so',
        text: 'out_so',
        icon: ['carry-out', 'antdesign'],
        route: 'OutstandingSO',
        documentType: SALES,
      },
    ],
  },
  {
    key: 'cashsales',
    on: 'app_cash_sales',
    text: 'cash_sales',
    icon: ['dollar', 'font-awesome'],
    items: documents(CASH, 'cash', ['CashSales', 'SavedCashSales', 'TransferredCashSales']),
  },
  {
    key: 'invoice',
    on: 'app_invoice',
    text: 'inv',
    icon: ['files-o', 'font-awesome'],
    items: [
      ...documents(INVOICE, 'invoice', ['Invoice', 'SavedInvoice', 'TransferredInvoice']),
      { ...ALERT, route: 'StockInvoice', documentType: INVOICE },
    ],
  },
  {
    key: 'delivery_order',
    on: 'app_delivery_order',
    text: 'do',
    icon: ['truck-delivery-outline', 'material-community'],
    iconSize: 25,
    items: documents(DORDER, 'delivery', ['DeliveryOrder', 'SavedDO', 'TransferredDO']),
  },
  {
    key: 'credit_note',
    on: 'app_credit_note',
    text: 'credit',
    icon: ['note', 'simple-line'],
    items: documents(CREDIT, 'credit', ['CreditNote', 'SavedCn', 'TransferredCn']),
  },
  {
    key: 'consignment',
    on: 'app_consignment',
    text: 'consignment',
    icon: ['documents', 'entypo'],
    items: [
      ...documents(CONSIGNMENT, 'consignment', ['Consign', 'SavedConsign', 'TransferredConsign']),
      { ...ALERT, text: 'cons_alert', route: 'StockConsign', documentType: CONSIGNMENT },
    ],
  },
];
