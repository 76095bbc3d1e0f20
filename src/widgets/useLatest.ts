import { useCallback, useLayoutEffect, useRef } from 'react';

/** The same function for a whole life, which runs the one of the latest drawing. */
export const useLatest = <Arguments extends unknown[], Result>(work: (...given: Arguments) => Result) => {
  const latest = useRef(work);
  useLayoutEffect(() => {
    latest.current = work;
  });
  return useCallback((...given: Arguments): Result => latest.current(...given), []);
};
