import { useSyncExternalStore } from 'react';
import { newWatchers } from '@/platform/newWatchers';
import type { KindName } from './kinds';
import { entryIdOf } from './outboxTable';

/** Progress of records that are being sent, for all screens. */

const texts = new Map<string, string>();
const { watch, tellWatchers } = newWatchers();

export const isUnderWay = (kind: KindName, id: string): boolean => texts.has(entryIdOf(kind, id));

/** `undefined` removes the entry. */
export const showProgress = (kind: KindName, id: string, text: string | undefined): void => {
  if (text === undefined) texts.delete(entryIdOf(kind, id));
  else texts.set(entryIdOf(kind, id), text);
  tellWatchers();
};

/** `undefined` if the record isn't being sent. */
export const useProgress = (kind: KindName, id: string): string | undefined =>
  useSyncExternalStore(watch, () => texts.get(entryIdOf(kind, id)));
