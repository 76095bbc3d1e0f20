import { customAlert } from '@/foundation/helper/alerts';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { flags, isOn } from '@/foundation/state/flags';
import { withPrinter } from './withPrinter';

interface PrintSavedOptions {
  /** The answer of `getBLTemplateOptions`. */
  readonly lines?: string | false;
  /** Without the credit note of what came back with it. */
  readonly alone?: boolean;
}

export const isWantedAgain = (): Promise<boolean> => {
  const { multi_print, yes, close } = currentLanguage.language();
  return customAlert<boolean>(multi_print, [
    { text: close, answer: false, style: 'cancel' },
    { text: yes, answer: true },
  ]);
};

/** Prints a saved document, where the company wants it as often as the user likes. Whether it was printed. */
export const printSaved = async (documentId: string, options: PrintSavedOptions = {}): Promise<boolean> => {
  const print = () => withPrinter((printer) => printer.printOrder(documentId, options));
  if (!(await print())) return false;
  while (isOn(flags.app_multi_print) && (await isWantedAgain())) await print();
  return true;
};
