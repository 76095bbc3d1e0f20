import { JString } from '@/foundation/JString';
import type { Row } from '@/storage/schema/tables';
import { officeText } from '../officeText';

/** Chooses the template and letterhead of a document. */

type Sheet = Row<'pdf_header_footer'>;

/** The parts of a template, and the columns that hold them in Base64. */
const PARTS = {
  main: 'pdf_content',
  row: 'pdf_content_row',
  customer: 'pdf_content_cust',
  branch: 'pdf_content_branch',
  body: 'fixed_content_body',
  top: 'fixed_content_top',
  bottom: 'fixed_content_bottom',
  before: 'disclaimer_top',
  after: 'disclaimer_bottom',
} as const;

export type PdfTemplates = Readonly<Record<keyof typeof PARTS, string>>;

interface Letterhead {
  readonly header: string;
  readonly footer: string;
}

interface ChosenSheets extends Letterhead {
  readonly templates: PdfTemplates;
}

export const NO_TEMPLATES: PdfTemplates = {
  main: '',
  row: '',
  customer: '',
  branch: '',
  body: '',
  top: '',
  bottom: '',
  before: '',
  after: '',
};

/** Parts that the sheet leaves out keep their current text. */
const withParts = (templates: PdfTemplates, sheet: Sheet): PdfTemplates => {
  const given = Object.entries(PARTS).map(([part, field]) => [part, officeText(sheet[field])] as const);
  return { ...templates, ...Object.fromEntries(given.filter(([, text]) => text !== '')) };
};

const letterheadOf = ({ pdf_header, pdf_footer }: Sheet): Letterhead => ({
  header: pdf_header ?? '',
  footer: pdf_footer ?? '',
});

interface SheetQuery {
  readonly type: string;
  readonly salesperson: number;
  readonly customer: string;
}

const isForAll = ({ salesperson_id, cust_code }: Sheet): boolean => !salesperson_id && !cust_code;

/** A sheet with a salesperson or a customer is only for them. */
const isFor = (sheet: Sheet, { salesperson, customer }: SheetQuery): boolean =>
  (Boolean(sheet.salesperson_id) && sheet.salesperson_id === salesperson) ||
  (Boolean(sheet.cust_code) && sheet.cust_code === customer);

/** A single sheet's type is compared without punctuation. */
const fromOne = (sheet: Sheet, sought: SheetQuery, general: ChosenSheets): ChosenSheets => {
  const isOfType = Boolean(sheet.doc_type) && new JString(sought.type).isEqual(sheet.doc_type);
  if (!isOfType || !(isForAll(sheet) || isFor(sheet, sought))) return general;
  return { ...letterheadOf(sheet), templates: withParts(general.templates, sheet) };
};

/**
 * Among several sheets, general ones count until one for this salesperson is found. If all are for others,
 * there is no letterhead.
 */
const fromSeveral = (sheets: readonly Sheet[], sought: SheetQuery, general: ChosenSheets): ChosenSheets => {
  const ofType = sheets.filter(
    ({ doc_type }) => Boolean(doc_type) && new JString(sought.type).isEqualDeep(doc_type),
  );
  let chosen: ChosenSheets | undefined;
  for (const sheet of ofType) {
    const hasLetterhead = Boolean(chosen?.header || chosen?.footer);
    const isOwn = !hasLetterhead && Boolean(sheet.salesperson_id) && isFor(sheet, sought);
    if (isForAll(sheet) || isOwn) {
      chosen = { ...letterheadOf(sheet), templates: withParts((chosen ?? general).templates, sheet) };
    }
    if (isOwn) break;
  }
  return chosen ?? (ofType.length > 0 ? { ...general, header: '', footer: '' } : general);
};

export const chooseSheets = (
  sheets: readonly Sheet[],
  sought: SheetQuery,
  general: ChosenSheets,
): ChosenSheets =>
  sheets.length === 1 && sheets[0]
    ? fromOne(sheets[0], sought, general)
    : fromSeveral(sheets, sought, general);

/**
 * The letterhead and template of receipts. The customer's own takes precedence over the salesperson's, and
 * both over the general one.
 */
export const choosePaymentSheet = (
  sheets: readonly Sheet[],
  sought: Omit<SheetQuery, 'type'>,
  general: string,
): { readonly header: string; readonly template: string } => {
  const counting = sheets.filter(
    (sheet) =>
      sheet.doc_type === 'payment' && (isForAll(sheet) || isFor(sheet, { ...sought, type: 'payment' })),
  );
  const isOfCustomer = ({ cust_code }: Sheet): boolean => Boolean(cust_code) && cust_code === sought.customer;
  const own =
    counting.findLast(isOfCustomer) ??
    counting.find((sheet) => !isForAll(sheet)) ??
    counting.findLast(isForAll);
  const common = counting.findLast((sheet) => isForAll(sheet) && sheet.pdf_content);
  return {
    header: own ? (own.pdf_header ?? '') : general,
    template: officeText(own?.pdf_content || common?.pdf_content),
  };
};
