import { ALL_ITEMS, DELIVERY_ON_BEHALF, NORMAL_ITEMS } from '@/foundation/constants/values';
import { choose } from '@/foundation/messages';
import { ownTexts } from '@/foundation/texts/ownTexts';
import { companyDB } from '@/storage/files/companyDB';
import { activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore } from '@/storage/schema/tables';

/** The questions before a document is printed or made into a PDF. They return null when the user cancels. */

/** "cash" is missing on purpose: cash sales use the templates of other types. */
const TEMPLATE_TYPES = ['sales', 'invoice', 'credit', 'deliveryorder', 'quotation', 'consign', 'payment'];

/** The names of the templates of a document type that this salesperson can use. */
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

const text = ownTexts({
  en: {
    template: 'Choose Template',
    item: 'Choose Item Option',
    print: 'Choose Print Option',
    on_behalf: DELIVERY_ON_BEHALF,
    normal: NORMAL_ITEMS,
    all: ALL_ITEMS,
  },
  zh: {
    template: '选择模板',
    item: '选择要显示的产品',
    print: '选择要打印的产品',
    on_behalf: '代送货',
    normal: '普通产品',
    all: '所有产品',
  },
});

/** The chosen template's name in capitals, or the document type itself when there is nothing to choose. */
export const getPDFTempltOptions = async (documentType: string): Promise<string | null> => {
  const names = templatesOfType(companyDB(), documentType, activeSalesperson());
  if (names.length <= 1) return documentType;
  const options = names.map((name) => ({ text: name }));
  return (await choose(text('template'), options))?.text ?? null;
};

const chooseLines = async (title: string): Promise<string | null> => {
  const options = [
    { text: text('on_behalf'), lines: DELIVERY_ON_BEHALF },
    { text: text('normal'), lines: NORMAL_ITEMS },
    { text: text('all'), lines: ALL_ITEMS },
  ];
  return (await choose(title, options))?.lines ?? null;
};

/** Which lines the PDF shows, as `printedDocument` takes it; false when there is nothing to choose. */
export const getPDFitemOptions = async (
  template: string,
  hasLinesOnBehalf: boolean,
): Promise<string | false | null> => {
  if (template === DELIVERY_ON_BEHALF) return DELIVERY_ON_BEHALF;
  return hasLinesOnBehalf && chooseLines(text('item'));
};

/** Which lines the receipt shows, as `printedDocument` takes it; false when there is nothing to choose. */
export const getBLTemplateOptions = async (hasLinesOnBehalf: boolean): Promise<string | false | null> =>
  hasLinesOnBehalf && chooseLines(text('print'));
