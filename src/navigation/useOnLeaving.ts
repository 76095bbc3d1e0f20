import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect } from 'react';
import { useLatest } from '@/widgets/useLatest';

/** Runs when the screen is closed, but not when another stack covers it. */
export const useOnLeaving = (work: () => void): void => {
  const navigation = useContext(NavigationContext);
  const leave = useLatest(work);
  useEffect(() => navigation?.addListener('beforeRemove', leave), [navigation, leave]);
};
