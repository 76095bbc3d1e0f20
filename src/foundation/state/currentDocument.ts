import { documentKeysOf } from '../constants/documentKeys';
import { ADD_ORDER, PAYMENT } from '../constants/values';
import { generalRestriction, restrictionOf, rulesFor } from './documentRules';

/** The type of document being entered, and what follows from it. */

/** The row of the active company's preferences that remembers the type; neither function throws. */
interface DocTypeRow {
  /** Nothing while the database is closed or the row is missing. */
  read: () => string | undefined;
  /** Whether it was stored; not while the database is closed. */
  write: (documentType: string) => boolean;
}

let storedType: DocTypeRow = { read: () => undefined, write: () => false };
let documentType: string | undefined;
let isStored = true;

/** Storage calls this when it loads: the foundation itself knows no database. */
export const keepDocTypeIn = (row: DocTypeRow): void => {
  storedType = row;
};

export const currentDocument = {
  doc: (): string | undefined => {
    // A type chosen while the database was still opening must not give way to the one stored before
    if (!isStored) isStored = storedType.write(documentType ?? '');
    else documentType = storedType.read() || documentType;
    return documentType;
  },

  _currentDoc: (type?: string | null): void => {
    documentType = type ?? '';
    isStored = storedType.write(documentType);
  },

  /** Preference keys of the chosen customer. */
  customer: (mode: string = ADD_ORDER) => {
    const [_cust_id, _cust_code, _cust_name] = documentKeysOf(documentType ?? '', mode);
    return { _cust_id, _cust_code, _cust_name };
  },

  /** Preference keys of the chosen branch. */
  branch: (mode: string = ADD_ORDER) => {
    const [, , , _branch_id, _branch_code, _branch_name] = documentKeysOf(documentType ?? '', mode);
    return { _branch_id, _branch_code, _branch_name };
  },

  restrictions: (name: string, asList = false, forPayment = false): unknown =>
    restrictionOf(forPayment ? PAYMENT : (documentType ?? ''), name, asList),

  restrictions_addn: generalRestriction,

  noZeroPrice: (): boolean => !rulesFor(documentType ?? '').allowsZeroPrices,
};
