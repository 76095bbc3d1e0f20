import { type AmountDue, amountDue, taxedAmount } from '@/documents/totals';
import { rulesFor } from '@/foundation/state/documentRules';
import { runtime } from '@/foundation/state/flags';
import { activeCompany } from '@/storage/files/companyList';
import type { CompanyStore, Row } from '@/storage/schema/tables';
import type { PdfContentSwitches } from '../contentSwitches/pdfSwitches';
import type { PrintedDocument } from '../printedDocument';
import { printedProducts } from '../printedProducts';
import type { PdfExtra } from './pdfExtra';
import type { PdfTemplates } from './pdfTemplates';

/** Pictures as data URLs, header and footer in Base64; "" for those that are missing. */
interface PdfPictures {
  readonly header: string;
  readonly footer: string;
  readonly signature: string;
  readonly barcode: string;
}

/** Everything that a document's PDF is made from. */
export interface PdfContext extends PdfPictures {
  readonly printed: PrintedDocument;
  readonly templates: PdfTemplates;
  readonly extra: PdfExtra;
  readonly switches: PdfContentSwitches;
  /**
   * Figures that the user may not see: "grand_total", "grand_total_tax", "unit_price", "sub_total",
   * "sub_quantity".
   */
  readonly restrictions: readonly string[];
  /** The document type, or the name of a variant of its template. */
  readonly type: string;
  readonly isSelfOrder: boolean;
  readonly products: ReadonlyMap<string, Row<'product_table'>>;
  /** The latest visit that the document belongs to. */
  readonly visit: Row<'check_in_table'> | undefined;
  readonly client: string;
  /** `userName` is the login; `salesperson` is the name in the back office. */
  readonly userName: string;
  readonly salesperson: string;
  readonly totalsOf: (lines: Parameters<typeof amountDue>[2]) => AmountDue;
  /** The amount of a line or member including tax. */
  readonly taxedAmountOf: (line: Parameters<typeof taxedAmount>[1]) => number;
  readonly now: Date;
}

type LayoutChoice = Pick<
  PdfContext,
  'templates' | 'extra' | 'switches' | 'type' | 'isSelfOrder' | keyof PdfPictures
>;

export const pdfContext = (db: CompanyStore, printed: PrintedDocument, chosen: LayoutChoice): PdfContext => {
  const { document } = printed;
  const { tax_rates } = document;
  const visit = document.checkin.at(-1);
  return {
    ...chosen,
    printed,
    restrictions: rulesFor(document.doc_type).restrictions('pdf'),
    products: printedProducts(db, printed),
    visit: visit === undefined ? undefined : db.get('check_in_table', visit),
    client: activeCompany(),
    userName: runtime.username ?? '',
    salesperson: db.get('login_table', chosen.switches.salesperson_id)?.name ?? '',
    totalsOf: (some) => amountDue(db, document.doc_type, some, { tax_rates }),
    taxedAmountOf: (line) => taxedAmount(db, line, tax_rates),
    now: new Date(),
  };
};
