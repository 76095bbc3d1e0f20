import { parseJson } from '@/foundation/helper/parseJson';
import type { UnitLength } from '@/foundation/length/unitLength';
import { isObject } from '@/foundation/TypeChecks';
import type { OutstandingInvoice } from '@/server/rest/replies';

/** The columns of a line that keep a record as JSON, and what each record holds. */
export interface LineRecords {
  readonly project_no: { readonly project_desc?: string };
  readonly batch_no: {
    readonly batch_desc?: string;
    readonly batch_code?: string;
    readonly quantity?: number;
  };
  readonly serial_no: { readonly serial_no?: string };
  readonly unit_length: UnitLength;
  /** The invoice that returned goods were sold on. */
  readonly return_item: Partial<OutstandingInvoice>;
}

type Column = keyof LineRecords;

/** An empty record when the column holds none. */
export const recordOf = <Name extends Column>(
  line: { readonly [Key in Name]?: string | null },
  column: Name,
): LineRecords[Name] => {
  const parsed = parseJson(line[column]);
  return (isObject(parsed) && !Array.isArray(parsed) ? parsed : {}) as LineRecords[Name];
};
