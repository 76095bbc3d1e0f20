import { useRef } from 'react';
import { tell } from '@/foundation/messages';
import { useScreen } from '@/navigation/useScreen';

/** Returns a function that closes the screen once the work has succeeded. Further taps have no effect. */
export const useLeaveOnce = () => {
  const { goBack } = useScreen();
  const isDone = useRef(false);
  return (work: () => boolean, failure: string): boolean => {
    if (isDone.current) return false;
    isDone.current = work();
    if (isDone.current) goBack();
    else tell(failure, 'danger');
    return isDone.current;
  };
};
