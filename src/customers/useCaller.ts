import { useEffect, useState } from 'react';
import { RedirectState } from '@/foundation/state/RedirectState';
import { useScreen } from '@/navigation/useScreen';
import { type Caller, callerOf, isCaller } from './callers';

/** Who opened this customer list. */
export const useCaller = (): Caller => {
  const { getParam, setParams } = useScreen<'Customer'>();
  const from = getParam('from');
  const [redirection] = useState(RedirectState.getInstance().get_redirection);
  // The redirection is gone when the user comes back through the menu to a list that he left open.
  useEffect(() => {
    if (!from && isCaller(redirection)) setParams({ from: redirection });
  }, [from, redirection, setParams]);
  return callerOf(from, redirection, getParam('bundleType'));
};
