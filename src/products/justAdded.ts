import { useEffect } from 'react';
import { hostSlot } from '@/widgets/host/hostSlot';

/** What was added last, for the search to tell when it comes back into view. */

const SHOWN = 3000;

const added = hostSlot<string>();

export const tellAdded = added.put;

/** Gone again after three seconds. */
export const useJustAdded = (): string | undefined => {
  const text = added.useContent();
  useEffect(() => {
    if (text === undefined) return undefined;
    const timer = setTimeout(() => added.put(undefined), SHOWN);
    return () => clearTimeout(timer);
  }, [text]);
  return text;
};
