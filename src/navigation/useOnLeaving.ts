import { NavigationRouteContext } from '@react-navigation/native';
import { useContext, useEffect } from 'react';
import { useLatest } from '@/widgets/useLatest';
import { container } from './go';
import { isOpen } from './resolveRoute';

/** Runs when the screen has closed, but not when another stack covers it. */
export const useOnLeaving = (work: () => void): void => {
  const { key = '' } = useContext(NavigationRouteContext) ?? {};
  const leave = useLatest(work);
  useEffect(
    () => () => {
      if (!isOpen(container.getRootState(), key)) leave();
    },
    [key, leave],
  );
};
