/*
 * Gathers the session's state behind one object that callers get from getInstance(). The document
 * type set through `_currentDoc` decides which preference keys, restrictions and price rules the
 * other methods return. They look the type up again on each call, so a result taken before a
 * change of type is out of date afterwards.
 */
import { documentKeysOf } from '@/foundation/constants/documentKeys';
import { ADD_ORDER, PAYMENT } from '@/foundation/constants/values';
import { currentDocumentType, setDocumentType } from '@/foundation/state/currentDocumentType';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { generalRestriction, restrictionOf, rulesFor } from '@/foundation/state/documentRules';
import { downloadProgress } from '@/foundation/state/downloadProgress';

/**
 * Lookups need a text, so an unset type becomes "".
 */
const type = (): string => currentDocumentType() ?? '';

/** State of the current session: document type, language and download progress. */
const states = {
  doc: currentDocumentType,
  _currentDoc: (documentType?: string | null): void => setDocumentType(documentType ?? ''),

  /** Preference keys of the selected customer. */
  customer: (mode: string = ADD_ORDER) => {
    // The keys come back by position: id, code and name of the customer, then the same three of
    // the branch.
    const [_cust_id, _cust_code, _cust_name] = documentKeysOf(type(), mode);
    return { _cust_id, _cust_code, _cust_name };
  },

  /** Preference keys of the selected branch. */
  branch: (mode: string = ADD_ORDER) => {
    // The gaps skip the three customer keys.
    const [, , , _branch_id, _branch_code, _branch_name] = documentKeysOf(type(), mode);
    return { _branch_id, _branch_code, _branch_name };
  },

  // Payment rules can be asked for while another document type is current, without changing it.
  restrictions: (name: string, asList = false, forPayment = false): unknown =>
    restrictionOf(forPayment ? PAYMENT : type(), name, asList),
  restrictions_addn: generalRestriction,
  noZeroPrice: (): boolean => !rulesFor(type()).allowsZeroPrices,

  ...currentLanguage,
  ...downloadProgress,
};

/**
 * Hands out the same object every time, so a change made by one caller is seen by the others.
 */
export const States = {
  getInstance: (): typeof states => states,
};
