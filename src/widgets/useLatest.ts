import { useCallback, useLayoutEffect, useRef } from 'react';

/** Returns a stable function that calls `work` of the latest render. */
export const useLatest = <Arguments extends unknown[], Result>(work: (...given: Arguments) => Result) => {
  const latest = useRef(work);
  useLayoutEffect(() => {
    latest.current = work;
  });
  return useCallback((...given: Arguments): Result => latest.current(...given), []);
};
