import { useRef, useState } from 'react';
import { askToRemove } from '@/foundation/messages';
import { ownTexts } from '@/foundation/texts/ownTexts';
import { useAskOnLeaving } from './useAskOnLeaving';

const text = ownTexts({
  en: {
    unsaved: 'What you entered is not saved yet.',
    leave: 'Leave',
    stay: 'Keep editing',
  },
  zh: { unsaved: '您输入的内容还没有保存。', leave: '离开', stay: '继续编辑' },
});

/** For pages that aren't screens of their own. Returns whether the user drops the changes. */
export const askToDrop = (): Promise<boolean> =>
  askToRemove(text('unsaved'), { yes: text('leave'), no: text('stay') });

/**
 * Asks before the screen closes if its content differs from that at the start. Call the returned function when
 * the content is saved.
 */
export const useAskToDrop = (content: unknown): (() => void) => {
  const current = JSON.stringify(content);
  const [first] = useState(current);
  const isSaved = useRef(false);
  useAskOnLeaving(current !== first, async () => isSaved.current || (await askToDrop()));
  return () => {
    isSaved.current = true;
  };
};
