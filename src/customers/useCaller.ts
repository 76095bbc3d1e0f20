import { useEffect, useState } from 'react';
import { RedirectState } from '@/foundation/state/RedirectState';
import { useScreen } from '@/navigation/useScreen';
import { type Caller, callerOf, isCaller } from './callers';

/** The screen that opened this customer list. */
export const useCaller = (): Caller => {
  const { getParam, setParams } = useScreen<'Customer'>();
  const from = getParam('from');
  const [redirection] = useState(RedirectState.getInstance().get_redirection);
  // Stores the redirection in the route, since it is gone when the user returns to the open list from the
  // menu.
  useEffect(() => {
    if (!from && isCaller(redirection)) setParams({ from: redirection });
  }, [from, redirection, setParams]);
  return callerOf(from, redirection, getParam('bundleType'));
};
