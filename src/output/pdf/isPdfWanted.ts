import { ask } from '@/foundation/messages';
import { currentLanguage } from '@/foundation/state/currentLanguage';

/** Asks whether to make a PDF of the document that is shown. */
export const isPdfWanted = (): Promise<boolean> => {
  const { share_pdf, share_pdf_msg, cancel, ok } = currentLanguage.language();
  return ask(share_pdf_msg, { yes: ok, no: cancel }, share_pdf);
};
