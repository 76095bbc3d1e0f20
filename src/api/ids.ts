/*
 * Holds small helpers for document numbers: a timestamp, the number of a new consignment, the
 * short form of a number, and the preference key under which the current number of each document
 * type is kept.
 */
import {
  KEY_CURRENT_CASH_SALES_ID,
  KEY_CURRENT_CONSIGNMENT_ID,
  KEY_CURRENT_CREDITNOTE_ID,
  KEY_CURRENT_DELIVERY_ORDER,
  KEY_CURRENT_INVOICE_ID,
  KEY_CURRENT_ORDER_ID,
} from '@/foundation/constants/keys';
import { CASH, CONSIGNMENT, CREDIT, DORDER, INVOICE, SALES } from '@/foundation/constants/values';
import { salesOrderId } from '@/foundation/helper/ids';

/** In whole seconds. */
export const currentTimestamp = (): number => Math.floor(Date.now() / 1000);

export const consignmentId = (salesperson: string | number): string => salesOrderId(salesperson, CONSIGNMENT);

/** Removes leading zeros from the counter of a document number. */
export const getDocIdToUpdate = <T extends string | null | undefined>(documentNumber: T): T | string => {
  if (!documentNumber) return documentNumber;
  // Expects a prefix and a decimal counter joined by one hyphen: 'SO-00012' splits into 'SO' and
  // '00012', which parses to 12 and gives 'SO-12'.
  const [prefix, counter = ''] = documentNumber.split('-');
  return `${prefix}-${Number.parseInt(counter, 10)}`;
};

/**
 * A type that isn't listed here has no key, and `getCurrentDocKey` then returns ''.
 */
const CURRENT_DOCUMENT_KEYS: Readonly<Record<string, string>> = {
  [SALES]: KEY_CURRENT_ORDER_ID,
  [CREDIT]: KEY_CURRENT_CREDITNOTE_ID,
  [CONSIGNMENT]: KEY_CURRENT_CONSIGNMENT_ID,
  [CASH]: KEY_CURRENT_CASH_SALES_ID,
  [INVOICE]: KEY_CURRENT_INVOICE_ID,
  [DORDER]: KEY_CURRENT_DELIVERY_ORDER,
};

/** Preference key of the current cart's document number. */
export const getCurrentDocKey = (documentType: string): string => CURRENT_DOCUMENT_KEYS[documentType] ?? '';
