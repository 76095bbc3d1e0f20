import { useState } from 'react';

/**
 * A stored value that the user changes. It is read again only a moment after it was stored; until then, what was
 * entered counts.
 */
export const useEntered = <Value>(stored: Value) => {
  const [entered, setEntered] = useState<{ readonly value: Value; readonly over: Value }>();
  const isRead = entered !== undefined && entered.over !== stored;
  if (isRead) setEntered(undefined);
  return {
    value: entered && !isRead ? entered.value : stored,
    enter: (value: Value) => setEntered({ value, over: stored }),
  };
};
