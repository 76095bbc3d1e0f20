import { createContext } from 'react';
import { newWatchers } from '@/platform/newWatchers';

/** Tracks the total height of the visible footers, above which notices appear. */
export const newFoot = () => {
  const heights = new Set<{ height: number }>();
  const { watch, tellWatchers } = newWatchers();
  return {
    watch,
    height: (): number => [...heights].reduce((sum, { height }) => sum + height, 0),
    /** Returns a function that releases the space. */
    reserve: (height: number): (() => void) => {
      const part = { height };
      heights.add(part);
      tellWatchers();
      return () => {
        heights.delete(part);
        tellWatchers();
      };
    },
  };
};

export const FootContext = createContext(newFoot());
