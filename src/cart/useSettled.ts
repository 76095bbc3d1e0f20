import { useState } from 'react';
import { useOnFocus } from '@/shell/navigation/useScreen';

const MOMENT = 500;

/**
 * False for a moment after the screen came into view: where its buttons lie now was the button that
 * closed the screen before, and people tap twice.
 */
export const useSettled = (): boolean => {
  const [isSettled, setIsSettled] = useState(false);
  useOnFocus(() => {
    const timer = setTimeout(() => setIsSettled(true), MOMENT);
    return () => {
      clearTimeout(timer);
      setIsSettled(false);
    };
  });
  return isSettled;
};
