import { parseJson } from '@/foundation/helper/parseJson';
import type { UnitLength } from '@/foundation/length/unitLength';
import { isObject } from '@/foundation/TypeChecks';
import type { OutstandingInvoice } from '@/server/rest/replies';

/** Line columns that contain JSON records, and the content of each record. */
export interface LineRecords {
  readonly project_no: { readonly project_desc?: string };
  readonly batch_no: {
    readonly batch_desc?: string;
    readonly batch_code?: string;
    readonly quantity?: number;
  };
  readonly serial_no: { readonly serial_no?: string };
  readonly unit_length: UnitLength;
  /** The original invoice of returned goods. */
  readonly return_item: Partial<OutstandingInvoice>;
}

/**
 * The `return_item` of goods whose invoice belonged to a former customer. Returns that never had an invoice
 * have "" or "{}".
 */
export const LOST_INVOICE = 'null';

type Column = keyof LineRecords;

/** Returns an empty record if the column has none. */
export const recordOf = <Name extends Column>(
  line: { readonly [Key in Name]?: string | null },
  column: Name,
): LineRecords[Name] => {
  const parsed = parseJson(line[column]);
  return (isObject(parsed) && !Array.isArray(parsed) ? parsed : {}) as LineRecords[Name];
};

/** The serial number of the goods; "" if none was chosen or scanned. */
export const serialOf = (line: { readonly serial_no?: string | null }): string =>
  recordOf(line, 'serial_no').serial_no ?? '';

/** The name of a batch; "" if none was chosen. */
export const batchName = ({ batch_desc, batch_code }: LineRecords['batch_no']): string =>
  batch_desc || batch_code || '';
