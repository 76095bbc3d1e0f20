/*
 * Assembles everything a thermal receipt shows into one record. `recordOf` reads the company,
 * customer and switches, has each line printed, sums the raw amounts, and merges these with the
 * texts for seller, customer, custom fields and totals. If the chosen paper belongs to a label
 * printer, the finished record is also turned into a label template. Much of the outcome depends
 * on shared flags and the current document type, not only on the arguments.
 */
import type { UdfFields } from '@/documents/fields/udf';
import { CASH, NOT_EXIST, YES } from '@/foundation/constants/values';
import { writeDate } from '@/foundation/helper/datePatterns';
import { getFormattedDate } from '@/foundation/helper/dateTexts';
import { roundFigure, shownAmount } from '@/foundation/helper/moneyTexts';
import { currentDocumentType } from '@/foundation/state/currentDocumentType';
import { flags, isOn, runtime } from '@/foundation/state/flags';
import { receiptSwitches } from '@/output/contentSwitches/receiptSwitches';
import { type PrintedCompany, printedCompany } from '@/output/printedDocument';
import { documentHeading } from '@/output/printer/documentHeading';
import { isLabelPrinter } from '@/output/printer/paperSettings';
import { PRINT_TYPE } from '@/output/printer/receiptContext';
import { v3db_getPrintCount } from '@/storage/access/readsForPrinting';
import { asNumber } from '@/storage/access/toRow';
import { readPreference } from '@/storage/access/userPreferences';
import { withCompanyDB } from '@/storage/files/activeStore';
import type { CompanyStore } from '@/storage/schema/tables';
import { billingLines, type Customer, customerBlock } from './thermalCustomer';
import { type LineToPrint, printLine } from './thermalLines';
import { zebraLabel } from './zebraLabel';

/** The data of a document for thermal printers, from the lines of a cart. "@n" is a line break. */

const totalsOf = (net: number, taxed: number) => {
  // Converted back to a number, because the adjustment is calculated from it.
  const rounded = (amount: number): number => Number(roundFigure(amount));
  // The adjustment refers to the sum with tax if the company has tax, or else to the net sum.
  const base = isOn(flags.apr_has_tax) ? taxed : net;
  const isRounded = isOn(flags.app_bt_rounding);
  // For a net sum of 100 and a taxed sum of 106, `tax` is 6, while `total_tax` is the rounded 106.
  // `total` and `rounded_total` leave tax out. The adjustment is negative when rounding goes down:
  // 10.02 rounded to 10.00 gives -0.02.
  return {
    total: shownAmount(net),
    rounded_total: shownAmount(isRounded ? rounded(net) : net),
    total_tax: shownAmount(rounded(taxed)),
    tax: shownAmount(taxed - net),
    round_adj: isRounded ? shownAmount(rounded(base) - base) : 'RM0.00',
  };
};

/**
 * `Object` turns null and undefined into an empty object, so reading `position` can't throw.
 */
const isOnTop = ({ rest }: UdfFields): boolean => Object(rest).position === 'top';
const fieldTexts = (fields: readonly UdfFields[]): string[] =>
  fields.map(({ item, value }) => `${item?.name ?? ''}: ${value}`);

/**
 * With the flag on, both texts appear even if no name is stored. With it off, the empty list adds
 * nothing to the fields.
 */
const driverTexts = (db: CompanyStore): string[] =>
  isOn(flags.app_bt_driverassist)
    ? [`Driver: ${readPreference('driver', db) ?? ''}`, `Assistant: ${readPreference('assistant', db) ?? ''}`]
    : [];

const timesPrinted = (documentId: string): string => {
  // Counts reprints, not prints: a stored count of 3 gives "2", and a count of 1 gives
  // `NOT_EXIST`, like a hidden count.
  const times = v3db_getPrintCount(documentId, PRINT_TYPE) - 1;
  return isOn(flags.app_bt_hide_reprint) || times === 0 ? NOT_EXIST : String(times);
};

/**
 * The address parts are joined without separators, so line breaks have to come from the parts
 * themselves.
 */
const sellerOf = (
  { name, sub_name, address, zipcode, city, state, phone, extra }: PrintedCompany,
  type: string,
) => ({
  client: name,
  client_subname: sub_name,
  client_dtl: address + zipcode + city + state + (phone || 'N/A'),
  client_extra: type === CASH ? extra : '',
});

/**
 * The part of the record that the label reads. `recordOf` passes its whole record, which has to
 * keep these fields as texts.
 */
type LabelTexts = Readonly<
  Record<'client' | 'doc_id' | 'date' | 'current_date' | 'salesperson' | 'total' | 'round_adj', string>
> & {
  readonly custObj: { readonly cust_code: string; readonly cust_name: string };
  readonly items: Parameters<typeof zebraLabel>[0];
};

/**
 * Values that the record holds only in merged or changed form: the label needs the separate
 * address parts and the heading before it is put in capitals.
 */
interface Parties {
  readonly company: PrintedCompany;
  readonly customer: Customer;
  readonly heading: string;
}

const labelOf = (record: LabelTexts, { company, customer, heading }: Parties): string => {
  // Null lines become empty texts, so the label can test whether at least one is filled before
  // joining them.
  const streets = billingLines(customer).map((line) => line ?? '');
  return zebraLabel(record.items, {
    cust: `${record.custObj.cust_code} ${record.custObj.cust_name}`,
    grandtotal: record.total,
    rounding: record.round_adj,
    dueamount: record.total,
    docdate: record.date,
    printedat: record.current_date,
    printedby: record.salesperson,
    client: record.client,
    address1: (company.address + company.zipcode).replace('@n', ''),
    address2: (company.city + company.state + (company.phone || 'N/A')).replace('@n', ''),
    addr1cust: streets.some(Boolean) ? streets.join(' ') : 'N/A   ',
    doc: heading,
    id_doc: record.doc_id,
  });
};

interface Source {
  readonly documentId: string;
  readonly custCode: string;
  readonly lines: readonly LineToPrint[];
  readonly salesperson: number | string;
  readonly date: Date | string | undefined;
  readonly note: string;
  readonly fields: readonly UdfFields[];
}

const recordOf = (
  db: CompanyStore,
  { documentId, custCode, lines, salesperson, date, note, fields }: Source,
) => {
  // Taken from the app's state, so it must already be the type of this document when the data is
  // generated. It decides the heading and whether the seller's extra text appears.
  const doc_type = currentDocumentType() ?? '';
  const company = printedCompany(db);
  // A customer that isn't stored becomes an empty object, and its texts are then printed empty.
  const customer: Customer = db.get('customer_table', custCode) ?? {};
  // Read once, so that the lines and the customer block follow the same switches.
  const shown = receiptSwitches();
  const printed = lines.map((line, place) => printLine(db, line, place, shown));
  // Sums the raw subtotals, because the printed ones are formatted texts and are empty when totals
  // are hidden.
  const net = printed.reduce((sum, { itemObj }) => sum + itemObj.sub_total, 0);
  const totals = totalsOf(
    net,
    printed.reduce((sum, { taxed }) => sum + taxed, 0),
  );
  // The company's own title replaces the one derived from the document type.
  const heading = company.doc_title || documentHeading(doc_type);
  const block = customerBlock(db, documentId, customer, shown);
  // `taxed` served only for the totals and is left out of the printed lines.
  const items = printed.map(({ taxed, ...line }) => line);
  // `company` comes from the customer block and holds the customer's name and addresses; the
  // seller is under `client`. Flags are passed on as texts, with an empty one for a flag that
  // isn't set. `total_unit` cuts each quantity to a whole number before adding, so 1.5 and 2.7
  // give "3".
  const record = {
    print_count: timesPrinted(documentId),
    logo: isOn(flags.app_bt_logo) ? (runtime.logo ?? '') : '',
    footer: isOn(flags.app_bt_footer) ? (runtime.btFooter ?? '') : '',
    doc_id: documentId,
    date: getFormattedDate(date),
    current_date: writeDate(new Date(), 'YYYY-MM-DD HH:mm'),
    salesperson: db.get('login_table', Math.trunc(asNumber(salesperson)))?.name ?? '',
    ...sellerOf(company, doc_type),
    ...block,
    doc_type,
    doc: heading.toUpperCase(),
    doc_udf: [...fieldTexts(fields.filter((field) => !isOnTop(field))), ...driverTexts(db)].join('@n'),
    doc_top_udf: fieldTexts(fields.filter(isOnTop)).join('@n'),
    termcode: customer.termcode ?? '',
    note: isOn(flags.app_bt_show_note) ? note : '',
    hide_total: String(flags.app_hide_total ?? ''),
    hide_term: String(flags.app_hide_term ?? ''),
    hide_signature: String(flags.app_bt_hide_signature ?? ''),
    items,
    ...totals,
    total_unit: String(items.reduce((sum, { itemObj }) => sum + Math.trunc(itemObj.quantity), 0)),
    showTax: String(Math.trunc(asNumber(flags.apr_has_tax))),
    space: String(flags.app_bt_space) === '0' ? NOT_EXIST : String(flags.app_bt_space ?? ''),
    /** The values of the company's custom fields, for receipts that place them. */
    fields: fields.map(({ code, value }) => ({ code, value })),
  };
  const isZebra = isLabelPrinter(readPreference('paper') ?? '');
  // A function, so that the template is built only for label printers.
  const label = () => labelOf(record, { company, customer, heading });
  return { ...record, zebra: isZebra ? YES : '', zebra_template: isZebra ? label() : '' };
};

/**
 * Derived from `recordOf`, so a field added to or removed from the record changes this type as
 * well.
 */
export type PrintDataObj = ReturnType<typeof recordOf>;

/** Returns `null` if the company's data can't be read. */
export const generateThermalPrinterData = (
  documentId: string,
  custCode: string,
  lines: readonly LineToPrint[],
  salesperson: number | string,
  date?: Date | string,
  note = '',
  fields: readonly UdfFields[] = [],
): Promise<PrintDataObj | null> =>
  withCompanyDB<PrintDataObj | null>(
    (db) => recordOf(db, { documentId, custCode, lines, salesperson, date, note, fields }),
    null,
  );
