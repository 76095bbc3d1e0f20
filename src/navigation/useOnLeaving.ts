import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect } from 'react';
import { useLatest } from '@/widgets/useLatest';

/** Runs when the screen is closed for good, not when another stack is shown for a while. */
export const useOnLeaving = (work: () => void): void => {
  const navigation = useContext(NavigationContext);
  const leave = useLatest(work);
  useEffect(() => navigation?.addListener('beforeRemove', leave), [navigation, leave]);
};
