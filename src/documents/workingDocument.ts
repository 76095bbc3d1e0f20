import type { ADD_ORDER, EDIT_ORDER } from '@/foundation/constants/values';
import type { LineSort } from '@/storage/readers/arrangedLines';
import type { CartListObj, LineFields, OrderItemObj, OrderObj } from './records';
import type { DocumentTotals } from './totals';

/**
 * The document that is being worked on. `newDocument` keeps it in the cart until it is saved,
 * `savedDocument` in its own tables; whoever shows or changes it needn't know which.
 *
 * All that is entered is stored at once. What can't be written is left as it was, whole, and answers
 * false.
 */
export interface WorkingDocument {
  readonly type: string;
  /** Tells `documentKeysOf` under which keys the customer is chosen. */
  readonly mode: typeof ADD_ORDER | typeof EDIT_ORDER;
  /** A new document takes its number when it is first asked for, and keeps it. */
  readonly number: () => string;
  readonly customer: () => ChosenCustomer;

  /** In the order in which they are shown, printed and sent. */
  readonly lines: (sort?: LineSort) => CartListObj[];
  readonly line: (lineId: number) => CartListObj | undefined;
  /** The one line that more of the same goods at the same price can join. */
  readonly lineLike: (line: LineFields) => SameLine | undefined;
  /** The line on which a product, or a package, is simply sold; a quick add goes there. */
  readonly lineOf: (code: string, isPackage?: boolean) => SameLine | undefined;
  /** Writes a new line, or other fields of a line that is there; the amount follows from them unless it is given. */
  readonly put: (line: LineFields, lineId?: number) => boolean;
  /** Everything else about the line stays; 0 removes it. */
  readonly setQuantity: (lineId: number, quantity: number) => boolean;
  readonly remove: (lineId: number) => boolean;
  /** Gives the lines this order. */
  readonly arrange: (lineIds: readonly number[]) => boolean;
  /** One discount for every line, in place of those they have. */
  readonly discountAll: (discount: OverallDiscount) => boolean;
  readonly totals: () => DocumentTotals;

  /** What was entered so far. */
  readonly header: () => EnteredHeader;
  readonly changeHeader: (change: EnteredHeader) => boolean;
  /** Notes where a new document is taken; a saved one keeps its place. */
  readonly locate: (latitude: number, longitude: number) => void;

  /** As it is saved, sent or printed. */
  readonly record: (header: DocumentHeader, order_status: number) => DocumentRecord;
  /**
   * Saves it whole or not at all, with the credit note of goods that come back, its number, branch and
   * photos; without arguments, as it was entered. Returns the number that was saved, or `undefined` when it
   * failed. A saved cart is empty: what is entered then is another document.
   */
  readonly save: (header?: DocumentHeader, options?: SaveOptions) => Promise<string | undefined>;
  /**
   * Forgets what is being entered with its photos, and the customer chosen for it. A saved document stays as
   * it is stored.
   */
  readonly clear: () => boolean;
  /** Calls after each change of lines, until the answer is called. */
  readonly onChange: (listener: () => void) => () => void;
}

/** "" for what isn't chosen. */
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

/** What is entered about the document as a whole. */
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

/** Only a new document remembers how it is to be saved. */
export type EnteredHeader = Partial<DocumentHeader & SaveOptions>;

export interface DocumentRecord {
  readonly document: OrderObj;
  readonly lines: readonly OrderItemObj[];
}

interface SaveOptions {
  /** Also makes a delivery order of what is sold. */
  readonly makeDeliveryOrder?: boolean;
}
