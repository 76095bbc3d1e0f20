import { createContext } from 'react';
import { newWatchers } from '@/platform/newWatchers';

/** The heights of the footers in view, above which a window shows its notices. */
export const newFoot = () => {
  const heights = new Set<{ height: number }>();
  const { watch, tellWatchers } = newWatchers();
  return {
    watch,
    height: (): number => [...heights].reduce((sum, { height }) => sum + height, 0),
    /** Returns what gives the space back. */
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
