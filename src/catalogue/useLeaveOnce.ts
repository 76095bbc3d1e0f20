import { useRef } from 'react';
import { tell } from '@/foundation/messages';
import { useScreen } from '@/navigation/useScreen';

/** Closes the screen once the work succeeds, and answers whether it did; further taps do nothing. */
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
