import { notify } from '@/foundation/messages';
import { ownTexts } from '@/foundation/texts/ownTexts';
import type { UserState } from '@/navigation/watchUser';

const text = ownTexts({
  en: { ready: '"@title" is ready.', open: 'OPEN' },
  zh: { ready: '“@title”已生成。', open: '打开' },
});

/**
 * Opens a PDF of the back office, which can take long. If the user isn't waiting for it any more, a notice offers it,
 * so that the viewer doesn't cover what was begun meanwhile.
 */
export const showLatePdf = async (title: string, user: UserState, open: () => unknown): Promise<void> => {
  if (user === 'waiting') await open();
  else if (user === 'busy')
    notify(text('ready', { title }), { action: { text: text('open'), onPress: open } });
};
