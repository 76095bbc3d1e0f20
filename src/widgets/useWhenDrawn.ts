import { useEffect } from 'react';

/**
 * Runs `work` once the component is on the screen. After a tap, React runs effects before it draws, so a
 * download that starts in one delays the screen.
 */
export const useWhenDrawn = (work: () => unknown): void => {
  useEffect(() => {
    let start: ReturnType<typeof setTimeout> | undefined;
    const frame = requestAnimationFrame(() => {
      start = setTimeout(work);
    });
    return () => {
      cancelAnimationFrame(frame);
      clearTimeout(start);
    };
  }, [work]);
};
