import { YES } from '@/foundation/constants/values';
import { BTPermission } from '@/foundation/helper/permissions';
import { askWhich, buttonText, tell } from '@/foundation/messages';
import { PrinterError, PrinterErrors } from '@/platform/printerLink';
import { report } from '@/platform/report';
import { openPrinterSetup, statusSlot } from './printerSlots';
import { printerText, troubleText } from './printerTexts';
import { isPrinterChosen } from './printSettings';

/** Shows the error. Returns whether to print again. */
const isTriedAgain = async (error: unknown): Promise<boolean> => {
  const errors: readonly unknown[] = error instanceof PrinterErrors ? error.errors : [error];
  const trouble = errors.find((one): one is PrinterError => one instanceof PrinterError)?.trouble;
  const cancel = { text: buttonText('cancel'), answer: 'leave', style: 'cancel' } as const;
  const choose = { text: printerText('set_up'), answer: 'choose' } as const;
  const retry = { text: printerText('retry'), answer: 'retry' } as const;
  if (trouble === 'unsupported') {
    await tell(troubleText(error));
    return false;
  }
  const ways =
    trouble === 'none' ? [cancel, choose] : trouble === 'lost' ? [cancel, choose, retry] : [cancel, retry];
  const answer = await askWhich<'leave' | 'choose' | 'retry'>(troubleText(error), ways);
  return answer === 'choose' ? openPrinterSetup() : answer === 'retry';
};

/**
 * Lets the user choose a printer if there is none, or call `sharePdf` where printing is impossible. Returns
 * whether there is a printer now.
 */
export const hasPrinter = async (sharePdf?: () => unknown): Promise<boolean> =>
  isPrinterChosen() || openPrinterSetup(sharePdf);

type Printer = typeof import('./BluetoothPrinter')['BluetoothPrinter'];

/**
 * Runs a print job, such as `withPrinter((printer) => printer.printPayment(payment))`. Lets the user choose a
 * printer if there is none. After a failure the user can try again or choose another printer. Returns whether
 * it was printed.
 */
export const withPrinter = async (print: (printer: Printer) => Promise<void>): Promise<boolean> => {
  if (!(await hasPrinter())) return false;
  for (;;) {
    statusSlot.put(printerText('printing'));
    try {
      const { BluetoothPrinter } = await import('./printing');
      if ((await BTPermission()) !== YES) throw new PrinterError('refused');
      await print(BluetoothPrinter);
      statusSlot.put(undefined);
      return true;
    } catch (error) {
      statusSlot.put(undefined);
      report(error, 'printing');
      if (!(await isTriedAgain(error))) return false;
    }
  }
};
