import { customAlert } from '@/foundation/helper/alerts';
import { currentLanguage } from '@/foundation/state/currentLanguage';

/** Asks whether a document that the office shows is to become a PDF. */
export const isPdfWanted = (): Promise<boolean> => {
  const { share_pdf, share_pdf_msg, cancel, ok } = currentLanguage.language();
  return customAlert<boolean>(
    share_pdf_msg,
    [
      { text: cancel, answer: false, style: 'cancel' },
      { text: ok, answer: true },
    ],
    share_pdf,
  );
};
