import { useCallback, useLayoutEffect, useRef } from 'react';

/** A function that never changes its identity and calls what `work` was in the latest render. */
export const useLatest = <Arguments extends unknown[], Result>(work: (...given: Arguments) => Result) => {
  const latest = useRef(work);
  useLayoutEffect(() => {
    latest.current = work;
  });
  return useCallback((...given: Arguments): Result => latest.current(...given), []);
};
