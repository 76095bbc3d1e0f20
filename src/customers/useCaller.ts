import { useEffect, useState } from 'react';
import { RedirectState } from '@/foundation/state/RedirectState';
import { useScreen } from '@/shell/navigation/useScreen';
import { type Caller, callerOf } from './callers';
import type { CustomerParams } from './useCustomerPick';

/** Who opened this customer list. */
export const useCaller = (): Caller => {
  const { getParam, setParams } = useScreen<CustomerParams>();
  const from = getParam('from');
  const [redirection] = useState(RedirectState.getInstance().get_redirection);
  // The redirection is gone when the user comes back through the menu to a list that he left open.
  useEffect(() => {
    if (!from && redirection) setParams({ from: redirection });
  }, [from, redirection, setParams]);
  return callerOf(from, redirection);
};
