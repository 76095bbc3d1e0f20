import { deviceStore } from './deviceStore';
import { askUser } from './dialogs';

/** Tells the user in one line, in the app's language, what a browser can't do. */
export const tellNotInBrowser = async (line: { en: string; zh: string }): Promise<void> => {
  const message = deviceStore.get('selected_lang') === 'zh' ? line.zh : line.en;
  await askUser({ look: 'warning', title: '', message, buttons: [{ text: 'OK' }], wayOut: 0 });
};
