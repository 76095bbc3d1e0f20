import { useState } from 'react';
import { askWhich } from '@/foundation/messages';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { countText } from './countTexts';

/** Stores the typed count of each unit that isn't saved yet. Returns whether that succeeded. */
export type UnsavedCounts = Map<string, () => boolean>;

/** Asks before a window closes whether counts that were only typed are saved. */
export const useUnsavedCounts = (close: () => void) => {
  const [unsaved] = useState<UnsavedCounts>(() => new Map());
  const askToClose = async (): Promise<void> => {
    const answer =
      unsaved.size === 0
        ? 'drop'
        : await askWhich<'stay' | 'drop' | 'save'>(
            countText('unsaved', { units: [...unsaved.keys()].join(', ') }),
            [
              { text: countText('stay'), answer: 'stay', style: 'cancel' },
              { text: currentLanguage.language().save, answer: 'save' },
              { text: countText('drop'), answer: 'drop', style: 'destructive' },
            ],
          );
    if (answer === 'stay') return;
    if (answer === 'save' && ![...unsaved.values()].every((store) => store())) return;
    close();
  };
  return { unsaved, askToClose };
};
