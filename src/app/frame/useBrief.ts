import { useCallback, useEffect, useState } from 'react';

/** A value that resets to `undefined` three seconds after it was last set. */
export const useBrief = <Value>(): [Value | undefined, (value: Value) => void] => {
  const [shown, setShown] = useState<{ value: Value }>();
  useEffect(() => {
    if (!shown) return;
    const timer = setTimeout(() => setShown(undefined), 3000);
    return () => clearTimeout(timer);
  }, [shown]);
  return [shown?.value, useCallback((value: Value) => setShown({ value }), [])];
};
