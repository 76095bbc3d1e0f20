import { useSyncExternalStore } from 'react';
import { EVENT_LANGUAGE } from '@/foundation/constants/events';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { EventBus } from '@/foundation/state/EventBus';
import type { Texts } from '@/foundation/texts/UiTexts';

const watch = (watcher: () => void): (() => void) => {
  const listener = EventBus.addEventListener(EVENT_LANGUAGE, watcher);
  return () => EventBus.removeEventListener(listener);
};

/** The texts of the current language; the control is drawn again when the user changes it. */
export const useTexts = (): Texts => useSyncExternalStore(watch, currentLanguage.language);
