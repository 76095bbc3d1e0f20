import { documentKeysOf } from '../constants/documentKeys';
import {
  ADD_ORDER,
  CASH,
  CONSIGNMENT,
  CREDIT,
  INVOICE,
  PAYMENT,
  QUOTATION,
  SALES,
  YES,
} from '../constants/values';
import { flags } from './flags';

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

/** The entries of a parsed setting, when it is a record or list. */
const entriesOf = (setting: unknown): ReadonlyMap<string, unknown> | undefined =>
  typeof setting === 'object' && setting !== null ? new Map(Object.entries(setting)) : undefined;

/** One of these among its keys makes a restriction table keyed by document type. */
const RESTRICTED_TYPES = [SALES, CASH, CONSIGNMENT, CREDIT, QUOTATION, INVOICE, 'settings', PAYMENT];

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

  /** What the back office forbids under this name, in its own form; may be absent even when a list is asked for. */
  restrictions: (name: string, asList = false, forPayment = false): unknown => {
    const none = asList ? [] : false;
    const table = entriesOf(flags.app_restrictions);
    if (!table) return none;
    if (!RESTRICTED_TYPES.some((type) => table.has(type))) return table.get(name);
    const type = forPayment ? PAYMENT : (documentType ?? '');
    if (table.has(type)) return entriesOf(table.get(type))?.get(name);
    return table.has(name) ? table.get(name) : none;
  },

  /** The same for work that has no document type: visits and stock takes. */
  restrictions_addn: (name: string, asList = false): unknown =>
    entriesOf(flags.app_restrictions)?.get(name) || (asList ? [] : false),

  noZeroPrice: (): boolean => String(entriesOf(flags.app_zero_price)?.get(documentType ?? '')) === YES,
};
