import { ALL_ITEMS, DELIVERY_ON_BEHALF, NORMAL_ITEMS } from '@/foundation/constants/values';
import { choose } from '@/foundation/messages';
import { companyDB } from '@/storage/files/companyDB';
import { activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore } from '@/storage/schema/tables';

/** What people are asked before a document is printed or becomes a PDF. Null means that they cancelled. */

/** "cash" is missing on purpose: cash sales share the templates of others. */
const TEMPLATE_TYPES = ['sales', 'invoice', 'credit', 'deliveryorder', 'quotation', 'consign', 'payment'];

/** The names of the templates that this salesperson can choose between for a document type. */
export const templatesOfType = (db: CompanyStore, documentType: string, salesperson: number): string[] => {
  const others = TEMPLATE_TYPES.filter((type) => type !== documentType);
  return db
    .from('pdf_header_footer')
    .where({ active_status: 1, parent_doc_type: documentType })
    .all()
    .filter(({ doc_type, salesperson_id }) => {
      const name = doc_type ?? '';
      const isForAll = (salesperson_id ?? 0) === 0;
      return (
        !others.includes(name) && !/selforder/i.test(name) && (isForAll || salesperson_id === salesperson)
      );
    })
    .map(({ doc_type }) => (doc_type ?? '').toUpperCase());
};

const chooseName = async (title: string, names: readonly string[]): Promise<string | null> =>
  (
    await choose(
      title,
      names.map((text) => ({ text })),
    )
  )?.text ?? null;

/** The template's name in capitals, or the document type itself when there is nothing to choose. */
export const getPDFTempltOptions = async (documentType: string): Promise<string | null> => {
  const names = templatesOfType(companyDB(), documentType, activeSalesperson());
  return names.length > 1 ? chooseName('Choose Template', names) : documentType;
};

const LINE_CHOICES = [DELIVERY_ON_BEHALF, NORMAL_ITEMS, ALL_ITEMS];

/** Which lines the PDF shows, for `printedDocument`; false when there is nothing to choose. */
export const getPDFitemOptions = async (
  template: string,
  hasLinesOnBehalf: boolean,
): Promise<string | false | null> => {
  if (template === DELIVERY_ON_BEHALF) return DELIVERY_ON_BEHALF;
  return hasLinesOnBehalf && chooseName('Choose Item Option', LINE_CHOICES);
};

/** Which lines the receipt shows, for `printedDocument`; false when there is nothing to choose. */
export const getBLTemplateOptions = async (hasLinesOnBehalf: boolean): Promise<string | false | null> =>
  hasLinesOnBehalf && chooseName('Choose Print Option', LINE_CHOICES);
