/*
 * Builds the preference key names under which a document's customer and branch are kept, with one
 * set of six for a new document and another for a saved one. A table by document type holds the
 * sets, and two lookup functions choose one at run time, the bundle lookup going through the
 * general one. The exported single keys are taken by position from the same table, so both ways of
 * reaching a key give the same text. All sets are built once, when the module loads.
 */
import {
  ADD_ORDER,
  BUNDLE_DRAFT,
  CASH,
  CONSIGNMENT,
  CREDIT,
  DORDER,
  EDIT_BUNDLE,
  EDIT_ORDER,
  INVOICE,
  NOT_EXIST,
  QUOTATION,
  SALES,
} from './values';

/** Preference keys for the customer and branch of a document. */

export type DocumentKeys = readonly [
  custId: string,
  custCode: string,
  custName: string,
  branchId: string,
  branchCode: string,
  branchName: string,
];

const keysUnder = (prefix: string): DocumentKeys => [
  `${prefix}:custId`,
  `${prefix}:custCode`,
  `${prefix}:custName`,
  `${prefix}:branchId`,
  `${prefix}:branchCode`,
  `${prefix}:branchName`,
];

/** For each document type, the keys of a new document and of a saved one being edited. */
const documentKeys = {
  [SALES]: { add: keysUnder('@ORDER'), edit: keysUnder('@ORDER_EDIT') },
  [CASH]: { add: keysUnder('@CASH'), edit: keysUnder('@CASH_EDIT') },
  [INVOICE]: { add: keysUnder('@INVOICE'), edit: keysUnder('@INVOICE_EDIT') },
  [CREDIT]: { add: keysUnder('@CREDIT'), edit: keysUnder('@CREDIT_EDIT') },
  [CONSIGNMENT]: { add: keysUnder('@CONSIGN'), edit: keysUnder('@CONSIGN_EDIT') },
  [QUOTATION]: { add: keysUnder('@QUOTATION'), edit: keysUnder('@QUOTATION_EDIT') },
  [DORDER]: { add: keysUnder('@DELIVERYORDER'), edit: keysUnder('@DELIVERYEDITORDER') },
  [BUNDLE_DRAFT]: {
    add: [
      '@bundle:custid',
      '@bundle:custCode',
      '@bundle:custname',
      '@bundle:BRANCHid',
      '@bundle:BRANCHCode',
      '@bundle:BRANCHname',
    ],
    edit: keysUnder('@BUNDLE_EDIT'),
  },
} as const;

/**
 * Lets callers destructure six strings even for an unknown document type. All six are the same
 * text, so they can't hold six different values.
 */
const noKeys: DocumentKeys = [NOT_EXIST, NOT_EXIST, NOT_EXIST, NOT_EXIST, NOT_EXIST, NOT_EXIST];

/** Any mode except `ADD_ORDER` means that a saved document is being edited. */
export const documentKeysOf = (documentType: string, mode: string): DocumentKeys => {
  // Gives the table a string index, since `documentType` may be any text and not just one of the
  // table's own keys.
  const sets: { readonly [type: string]: { add: DocumentKeys; edit: DocumentKeys } } = documentKeys;
  return sets[documentType]?.[mode === ADD_ORDER ? 'add' : 'edit'] ?? noKeys;
};

/**
 * Names are bound by position, so they must keep the order id, code, name for the customer and
 * then for the branch.
 */
export const [
  ORDER_CUSTID,
  ORDER_CUSTCODE,
  ORDER_CUSTNAME,
  ORDER_BRANCHID,
  ORDER_BRANCHCODE,
  ORDER_BRANCHNAME,
] = documentKeys[SALES].add;
export const [
  ORDER_EDIT_CUSTID,
  ORDER_EDIT_CUSTCODE,
  ORDER_EDIT_CUSTNAME,
  ORDER_EDIT_BRANCHID,
  ORDER_EDIT_BRANCHCODE,
  ORDER_EDIT_BRANCHNAME,
] = documentKeys[SALES].edit;
export const [CASH_CUSTID, CASH_CUSTCODE, CASH_CUSTNAME, CASH_BRANCHID, CASH_BRANCHCODE, CASH_BRANCHNAME] =
  documentKeys[CASH].add;
export const [
  CASH_EDIT_CUSTID,
  CASH_EDIT_CUSTCODE,
  CASH_EDIT_CUSTNAME,
  CASH_EDIT_BRANCHID,
  CASH_EDIT_BRANCHCODE,
  CASH_EDIT_BRANCHNAME,
] = documentKeys[CASH].edit;
export const [
  INVOICE_CUSTID,
  INVOICE_CUSTCODE,
  INVOICE_CUSTNAME,
  INVOICE_BRANCHID,
  INVOICE_BRANCHCODE,
  INVOICE_BRANCHNAME,
] = documentKeys[INVOICE].add;
export const [
  INVOICE_EDIT_CUSTID,
  INVOICE_EDIT_CUSTCODE,
  INVOICE_EDIT_CUSTNAME,
  INVOICE_EDIT_BRANCHID,
  INVOICE_EDIT_BRANCHCODE,
  INVOICE_EDIT_BRANCHNAME,
] = documentKeys[INVOICE].edit;
export const [
  CREDIT_CUSTID,
  CREDIT_CUSTCODE,
  CREDIT_CUSTNAME,
  CREDIT_BRANCHID,
  CREDIT_BRANCHCODE,
  CREDIT_BRANCHNAME,
] = documentKeys[CREDIT].add;
export const [
  CREDIT_EDIT_CUSTID,
  CREDIT_EDIT_CUSTCODE,
  CREDIT_EDIT_CUSTNAME,
  CREDIT_EDIT_BRANCHID,
  CREDIT_EDIT_BRANCHCODE,
  CREDIT_EDIT_BRANCHNAME,
] = documentKeys[CREDIT].edit;
export const [
  CONSIGN_CUSTID,
  CONSIGN_CUSTCODE,
  CONSIGN_CUSTNAME,
  CONSIGN_BRANCHID,
  CONSIGN_BRANCHCODE,
  CONSIGN_BRANCHNAME,
] = documentKeys[CONSIGNMENT].add;
export const [
  CONSIGN_EDIT_CUSTID,
  CONSIGN_EDIT_CUSTCODE,
  CONSIGN_EDIT_CUSTNAME,
  CONSIGN_EDIT_BRANCHID,
  CONSIGN_EDIT_BRANCHCODE,
  CONSIGN_EDIT_BRANCHNAME,
] = documentKeys[CONSIGNMENT].edit;
export const [
  QUOTATION_CUSTID,
  QUOTATION_CUSTCODE,
  QUOTATION_CUSTNAME,
  QUOTATION_BRANCHID,
  QUOTATION_BRANCHCODE,
  QUOTATION_BRANCHNAME,
] = documentKeys[QUOTATION].add;
export const [
  QUOTATION_EDIT_CUSTID,
  QUOTATION_EDIT_CUSTCODE,
  QUOTATION_EDIT_CUSTNAME,
  QUOTATION_EDIT_BRANCHID,
  QUOTATION_EDIT_BRANCHCODE,
  QUOTATION_EDIT_BRANCHNAME,
] = documentKeys[QUOTATION].edit;
export const [
  DORDER_CUSTID,
  DORDER_CUSTCODE,
  DORDER_CUSTNAME,
  DORDER_BRANCHID,
  DORDER_BRANCHCODE,
  DORDER_BRANCHNAME,
] = documentKeys[DORDER].add;
export const [
  DORDER_EDIT_CUSTID,
  DORDER_EDIT_CUSTCODE,
  DORDER_EDIT_CUSTNAME,
  DORDER_EDIT_BRANCHID,
  DORDER_EDIT_BRANCHCODE,
  DORDER_EDIT_BRANCHNAME,
] = documentKeys[DORDER].edit;

/** Like `documentKeysOf`, for orders of promotional bundles. */
export const bundleKeysOf = (bundleType: string): DocumentKeys =>
  documentKeysOf(BUNDLE_DRAFT, bundleType === EDIT_BUNDLE ? EDIT_ORDER : ADD_ORDER);

export const [
  BUNDLE_CUSTID,
  BUNDLE_CUSTCODE,
  BUNDLE_CUSTNAME,
  BUNDLE_BRANCHID,
  BUNDLE_BRANCHCODE,
  BUNDLE_BRANCHNAME,
] = documentKeys[BUNDLE_DRAFT].add;
export const [
  BUNDLE_EDIT_CUSTID,
  BUNDLE_EDIT_CUSTCODE,
  BUNDLE_EDIT_CUSTNAME,
  BUNDLE_EDIT_BRANCHID,
  BUNDLE_EDIT_BRANCHCODE,
  BUNDLE_EDIT_BRANCHNAME,
] = documentKeys[BUNDLE_DRAFT].edit;
