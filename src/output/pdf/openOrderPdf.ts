import { from_store } from '@/documents/loadDocument';
import type { OrderListObj } from '@/documents/records';
import { navigate } from '@/navigation/go';
import { companyDB } from '@/storage/files/companyDB';
import { getPDFitemOptions, getPDFTempltOptions } from '../optionPickers';

interface OrderPdfWay {
  /** "PreviewPDF" from the screens of a new document, "OrderPDF" elsewhere. */
  readonly route: 'OrderPDF' | 'PreviewPDF';
  readonly autoShare?: boolean;
  readonly shareSignature?: boolean;
}

/**
 * Asks for the template and the lines, then shows the document as a PDF. Takes the number of a saved
 * document, or a loaded one. Returns false if the user cancels or the document doesn't exist.
 */
export const openOrderPdf = async (
  numberOrDocument: string | OrderListObj,
  { route, ...options }: OrderPdfWay,
): Promise<boolean> => {
  const passedOrder =
    typeof numberOrDocument === 'string' ? from_store(companyDB(), numberOrDocument) : numberOrDocument;
  if (!passedOrder) return false;
  const pdf_type = await getPDFTempltOptions(passedOrder.doc_type);
  if (pdf_type === null) return false;
  const lines = await getPDFitemOptions(pdf_type, passedOrder.num_of_dob_items > 0);
  if (lines === null) return false;
  navigate(route, { ...options, passedOrder, pdf_type, lines });
  return true;
};
