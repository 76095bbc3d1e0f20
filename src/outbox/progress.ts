import { useSyncExternalStore } from 'react';
import { newWatchers } from '@/platform/newWatchers';
import { entryIdOf } from './entries';
import type { KindName } from './kinds';

/** What is being sent right now, and how far it is. Whatever screen is open finds it. */

const texts = new Map<string, string>();
const { watch, tellWatchers } = newWatchers();

export const isUnderWay = (kind: KindName, id: string): boolean => texts.has(entryIdOf(kind, id));

/** Nothing: it is through. */
export const showProgress = (kind: KindName, id: string, text: string | undefined): void => {
  if (text === undefined) texts.delete(entryIdOf(kind, id));
  else texts.set(entryIdOf(kind, id), text);
  tellWatchers();
};

/** What is going on with a record; nothing when it is at rest. */
export const useProgress = (kind: KindName, id: string): string | undefined =>
  useSyncExternalStore(watch, () => texts.get(entryIdOf(kind, id)));
