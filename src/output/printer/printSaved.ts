import { ask } from '@/foundation/messages';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { flags, isOn } from '@/foundation/state/flags';
import type { PrintChoice } from './BluetoothPrinter';
import { withPrinter } from './withPrinter';

export const isWantedAgain = (): Promise<boolean> => {
  const { multi_print, yes, close } = currentLanguage.language();
  return ask(multi_print, { yes, no: close });
};

/**
 * Prints a saved document. Where the company allows several prints, the user is asked for another after each.
 * Returns whether it was printed.
 */
export const printSaved = async (documentId: string, choice: PrintChoice = {}): Promise<boolean> => {
  const print = () => withPrinter((printer) => printer.printOrder(documentId, choice));
  if (!(await print())) return false;
  while (isOn(flags.app_multi_print) && (await isWantedAgain())) await print();
  return true;
};
