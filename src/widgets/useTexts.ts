import { useSyncExternalStore } from 'react';
import { EVENT_LANGUAGE } from '@/foundation/constants/events';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { EventBus } from '@/foundation/state/EventBus';
import type { Texts } from '@/foundation/texts/UiTexts';

const watch = (watcher: () => void): (() => void) => {
  const listener = EventBus.addEventListener(EVENT_LANGUAGE, watcher);
  return () => EventBus.removeEventListener(listener);
};

/** The texts of the current language; a change of language renders the component again. */
export const useTexts = (): Texts => useSyncExternalStore(watch, currentLanguage.language);
