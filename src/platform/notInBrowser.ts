import { deviceStore } from './deviceStore';
import { askUser } from './dialogs';

/** Tells the user, in the app's language, that a browser can't do this. */
export const tellNotInBrowser = (line: { en: string; zh: string }): Promise<void> =>
  askUser({
    look: 'warning',
    title: '',
    message: deviceStore.get('selected_lang') === 'zh' ? line.zh : line.en,
    closesOutside: true,
    buttons: [{ text: 'OK', role: 'cancel', answer: undefined }],
  });
