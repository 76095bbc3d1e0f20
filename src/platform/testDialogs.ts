import { expect } from 'vitest';
import { answerDialog, currentDialog } from './dialogs';

/**
 * For tests: waits for a dialog and taps a button, given by text or position. Returns the dialog's message.
 */
export const tapInDialog = async (button: string | number): Promise<string> => {
  await expect.poll(currentDialog).toBeDefined();
  const dialog = currentDialog();
  const place = dialog?.buttons.findIndex(({ text }) => text === button) ?? 0;
  answerDialog(dialog?.id ?? 0, typeof button === 'number' ? button : place);
  return dialog?.message ?? '';
};
