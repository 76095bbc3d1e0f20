/*
 * Turns a request for a document into the source of its PDF. The database supplies the printed
 * document, the settings and the main template; the choice of sheets then settles which header,
 * footer and templates apply, and everything ends up in one context. The layout is picked last,
 * from the main template in that context, and is a function that receives the same context. Along
 * the way the document's sub type may be written to the database.
 */
import { v3db_updateOrderSubDocType } from '@/documents/documentCalls';
import type { OrderListObj } from '@/documents/records';
import { SELFORDER_PDF_HTML, UDF_PDF_HTML } from '@/foundation/constants/keys';
import { flags, isOn } from '@/foundation/state/flags';
import type { CompanyStore } from '@/storage/schema/tables';
import { pdfSettings } from '../contentSwitches/pdfSwitches';
import { officeText } from '../officeText';
import { printedDocument } from '../printedDocument';
import { barcodePicture } from './barcode';
import { builtInPdf } from './builtInPdf';
import type { PdfSource } from './convert';
import { officePdf } from './officePdf';
import { pagedPdf } from './pagedPdf';
import { type PdfContext, pdfContext } from './pdfContext';
import { pdfExtra } from './pdfExtra';
import { chooseSheets, NO_TEMPLATES } from './pdfTemplates';
import { readPicture } from './readPicture';

/** Makes a document's PDF source: picks the template, letterhead and layout. */

export interface PdfRequest {
  readonly document: OrderListObj;
  /** The result of `getPDFitemOptions`. */
  readonly lines?: string | false;
  /** The document type, or the name of a variant of its template. */
  readonly type: string;
  readonly isSelfOrder?: boolean;
  /** As a data URL. */
  readonly signature?: string;
}

/** The placeholder for the lines decides the layout. "ask@bodycare.example" contains none. */
const layoutOf = (template: string) => {
  if (isOn(flags.app_fixed_size_pdf) && template.includes('@fixedBody')) return pagedPdf;
  return template === '' || /@body\b/.test(template) ? builtInPdf : officePdf;
};

/** The barcode value is a complete data URL, so a prefix that the template already has must go. */
const withWholeBarcode = (template: string): string =>
  template.replace(/data:image\/[\w+]+;base64,\s*@orderIdBarcode/g, '@orderIdBarcode');

const gather = async (db: CompanyStore, request: PdfRequest): Promise<PdfContext> => {
  const { document, lines, type, isSelfOrder = false, signature = '' } = request;
  // This check comes before the update below, so a missing document ends in an error without its
  // sub type being written.
  const printed = printedDocument(db, document, lines);
  if (!printed) throw new Error('The document does not exist');
  const extra = pdfExtra(db);
  const switches = pdfSettings(extra);
  const general = db.from('generalInfo_table').first();
  const sheets = general?.extraHeaderFooter ?? [];
  // The sub type is stored only if the company has extra sheets, and in lower case: "Invoice"
  // becomes "invoice".
  if (sheets.length > 0) {
    v3db_updateOrderSubDocType({ order_id: document.order_id, sub_doc_type: type.toLowerCase() }, db);
  }
  const main = officeText(db.get('setting_table', isSelfOrder ? SELFORDER_PDF_HTML : UDF_PDF_HTML)?.switch);
  const chosen = chooseSheets(
    sheets,
    { type, salesperson: switches.salesperson_id, customer: document.cust_code },
    {
      header: general?.pdf_header ?? '',
      footer: general?.pdf_footer ?? '',
      templates: { ...NO_TEMPLATES, main },
    },
  );
  // The pictures don't depend on each other, so they are read at the same time. If reading either
  // one rejects, no PDF is made.
  const [header, footer] = await Promise.all([readPicture(chosen.header), readPicture(chosen.footer)]);
  return pdfContext(db, printed, {
    templates: { ...chosen.templates, main: withWholeBarcode(chosen.templates.main) },
    extra,
    switches,
    type,
    isSelfOrder,
    header,
    footer,
    signature,
    barcode: barcodePicture(document.order_id),
  });
};

export const documentPdf = async (db: CompanyStore, request: PdfRequest): Promise<PdfSource> => {
  const context = await gather(db, request);
  return layoutOf(context.templates.main)(context);
};
