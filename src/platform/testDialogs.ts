import { expect } from 'vitest';
import { answerDialog, currentDialog } from './dialogs';

/** For tests: taps a button, by its text or place, as soon as a dialog shows. Answers what the dialog said. */
export const tapInDialog = async (button: string | number): Promise<string> => {
  await expect.poll(currentDialog).toBeDefined();
  const dialog = currentDialog();
  const place = dialog?.buttons.findIndex(({ text }) => text === button) ?? 0;
  answerDialog(dialog?.id ?? 0, typeof button === 'number' ? button : place);
  return dialog?.message ?? '';
};
