import type { ADD_ORDER, EDIT_ORDER } from '@/foundation/constants/values';
import type { LineSort } from '@/storage/readers/arrangedLines';
import type { CartListObj, LineFields, OrderItemObj, OrderObj } from './records';
import type { DocumentTotals } from './totals';

/**
 * A document that is being edited. `newDocument` stores it in the cart until it is saved, `savedDocument` in
 * the document tables. Callers don't need to know the difference.
 *
 * Changes are stored immediately. Methods that fail change nothing and return false.
 */
export interface WorkingDocument {
  readonly type: string;
  /** Orders of bundles have no warehouse of their own. */
  readonly hasBundles?: boolean;
  /** Selects the preference keys of the customer; see `documentKeysOf`. */
  readonly mode: typeof ADD_ORDER | typeof EDIT_ORDER;
  /** A new document gets its number at the first call. */
  readonly number: () => string;
  readonly customer: () => ChosenCustomer;
  /** Stores only the customer; `ChangeCustomer` also adapts what was entered for the former one. */
  readonly keepCustomer: (customer: ChosenCustomer) => boolean;

  /** In the order of display, printing and sending. */
  readonly lines: (sort?: LineSort) => CartListObj[];
  readonly line: (lineId: number) => CartListObj | undefined;
  /** The only line to which the same goods at the same price can be added. */
  readonly lineLike: (line: LineFields) => SameLine | undefined;
  /** The line with a plain sale of the product or package, for quick adding. With this serial number if given. */
  readonly lineOf: (code: string, isPackage?: boolean, serial?: string) => SameLine | undefined;
  /** Adds a line or changes the given fields of an existing one. The amount is calculated unless given. */
  readonly put: (line: LineFields, lineId?: number) => boolean;
  /** Keeps all other fields; 0 removes the line. */
  readonly setQuantity: (lineId: number, quantity: number) => boolean;
  readonly remove: (lineId: number) => boolean;
  /** Sorts the lines in this order. */
  readonly arrange: (lineIds: readonly number[]) => boolean;
  /** Replaces the discounts of all lines. */
  readonly discountAll: (discount: OverallDiscount) => boolean;
  readonly totals: () => DocumentTotals;

  /** The header fields entered so far. */
  readonly header: () => EnteredHeader;
  readonly changeHeader: (change: EnteredHeader) => boolean;
  /** Stores the position of a new document; saved documents keep theirs. */
  readonly locate: (latitude: number, longitude: number) => void;

  /** The document for saving, sending or printing. */
  readonly record: (header: DocumentHeader, order_status: number) => DocumentRecord;
  /**
   * Saves the document with its credit note for returned goods, number, branch and photos, all or nothing.
   * Uses the entered header by default. Returns the document's number, or `undefined` if saving failed.
   * Afterwards the cart is empty and the next entry starts a new document.
   */
  readonly save: (header?: DocumentHeader, options?: SaveOptions) => Promise<string | undefined>;
  /** Discards a new document with its photos and customer. A saved document is only closed. */
  readonly clear: () => boolean;
  /** Calls the listener after each change of lines. Returns a function that unsubscribes it. */
  readonly onChange: (listener: () => void) => () => void;
}

/** Fields are "" if not chosen. */
export interface ChosenCustomer {
  readonly cust_id: string;
  readonly cust_code: string;
  readonly cust_name: string;
  readonly branch_id: string;
  readonly branch_code: string;
  readonly branch_name: string;
}

export interface SameLine {
  readonly id: number;
  readonly quantity: number;
}

export interface OverallDiscount {
  readonly discount: number;
  /** `API_DiscountPercentType` or `API_DiscountMoneyType`. */
  readonly type: string;
}

/** Fields entered for the whole document. */
export type DocumentHeader = Pick<
  OrderObj,
  | 'order_date'
  | 'order_delivery_date'
  | 'order_delivery_note'
  | 'order_remark'
  | 'delivery_location'
  | 'consignment_type'
  | 'udf_fields'
  | 'warehouse'
>;

/** Only new documents keep the save options. */
export type EnteredHeader = Partial<DocumentHeader & SaveOptions>;

export interface DocumentRecord {
  readonly document: OrderObj;
  readonly lines: readonly OrderItemObj[];
}

interface SaveOptions {
  /** Also creates a delivery order for the sold goods. */
  readonly makeDeliveryOrder?: boolean;
}
