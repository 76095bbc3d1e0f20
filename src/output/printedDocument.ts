import { from_store } from '@/documents/loadDocument';
import type { LoadedLine, OrderListObj } from '@/documents/records';
import { type AmountDue, amountDue } from '@/documents/totals';
import { ALL_ITEMS, DELIVERY_ON_BEHALF, EMPTY, NORMAL_ITEMS } from '@/foundation/constants/values';
import { parseJson } from '@/foundation/helper/parseJson';
import { isObject } from '@/foundation/TypeChecks';
import type { CompanyStore, Row } from '@/storage/schema/tables';

/** Everything that receipts and PDFs show of a document. */

const COMPANY_FIELDS = [
  'sub_name',
  'address',
  'zipcode',
  'city',
  'state',
  'phone',
  'fax',
  'email',
  'website',
  'extra',
  'doc_title',
] as const;

/** The selling company's details; "" for those that are missing. */
export type PrintedCompany = Readonly<Record<'name' | (typeof COMPANY_FIELDS)[number], string>>;

export interface PrintedDocument {
  readonly document: OrderListObj;
  readonly company: PrintedCompany;
  /** For customers that aren't on this device, the details in the document. */
  readonly customer: Partial<Row<'customer_table'>>;
  readonly branch: Row<'customer_salesperson_branch'> | undefined;
  /** The payment that was taken with the document. */
  readonly payment: Partial<Row<'salesperson_payment'>> | undefined;
  /** The option that the user chose; any value but the known names means all lines. */
  readonly choice: string | false | undefined;
  readonly lines: readonly LoadedLine[];
  /** The totals of the printed lines. */
  readonly totals: AmountDue;
}

const chosenLines = (lines: readonly LoadedLine[], choice: PrintedDocument['choice']) => {
  if (choice === DELIVERY_ON_BEHALF) return lines.filter((line) => line.is_dob);
  if (choice === NORMAL_ITEMS) return lines.filter((line) => !line.is_dob && !line.is_exchange);
  return lines;
};

/** The label of special lines. It is only needed where the user chose to print all kinds. */
export const kindOf = ({ is_dob, is_exchange }: LoadedLine, { choice }: PrintedDocument): string =>
  choice === ALL_ITEMS ? `${is_dob ? ' (DOB)' : ''}${is_exchange ? ' (EXCHANGE)' : ''}` : '';

export const printedCompany = (db: CompanyStore): PrintedCompany => {
  const said = parseJson(db.get('setting_table', 'app_client_info')?.switch);
  const info: Readonly<Record<string, unknown>> = isObject(said) ? { ...said } : {};
  const fields = COMPANY_FIELDS.map((field) => [field, String(info[field] ?? EMPTY)]);
  return { ...Object.fromEntries(fields), name: db.get('setting_table', 'app_client')?.switch ?? EMPTY };
};

/**
 * Takes the number of a saved document, or a loaded one, which may come from the back office. Returns
 * `undefined` when the number is unknown.
 */
export const printedDocument = (
  db: CompanyStore,
  numberOrDocument: string | OrderListObj,
  choice?: PrintedDocument['choice'],
): PrintedDocument | undefined => {
  const document = typeof numberOrDocument === 'string' ? from_store(db, numberOrDocument) : numberOrDocument;
  if (!document) return undefined;
  const { payment, branch_code, cust_code, cust_name } = document;
  const lines = chosenLines(document.OrderItemsList, choice);
  const isWhole = lines.length === document.OrderItemsList.length;
  return {
    document,
    company: printedCompany(db),
    customer: db.get('customer_table', cust_code) ?? { cust_code, cust_company_name: cust_name },
    branch: branch_code ? db.get('customer_salesperson_branch', branch_code) : undefined,
    payment: payment?.payment_id ? payment : undefined,
    choice,
    lines,
    totals: amountDue(db, document.doc_type, lines, {
      tax_rates: document.tax_rates,
      officeTotals: isWhole ? document.officeTotals : undefined,
    }),
  };
};
