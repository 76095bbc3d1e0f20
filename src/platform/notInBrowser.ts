import { deviceStore } from './deviceStore';
import { askUser } from './dialogs';

/** Tells the user in one line, in the app's language, what a browser can't do. */
export const tellNotInBrowser = (line: { en: string; zh: string }): Promise<void> =>
  askUser({
    look: 'warning',
    title: '',
    message: deviceStore.get('selected_lang') === 'zh' ? line.zh : line.en,
    closesOutside: true,
    buttons: [{ text: 'OK', role: 'cancel', answer: undefined }],
  });
