import { useDeferredValue, useMemo, useState } from 'react';
import { flags, isOn } from '@/foundation/state/flags';
import { customerSearch, type ListedCustomer } from './customerList';
import { useOnlineSearch } from './useOnlineSearch';
import type { RowDetails } from './useRowDetails';

const NOBODY: readonly ListedCustomer[] = [];

/**
 * Customers that match the typed text: first those on the device, then also those that the back office finds.
 */
export const useCustomerSearch = (customers: readonly ListedCustomer[] | undefined, shown: RowDetails) => {
  const [text, setText] = useState('');
  const sought = useDeferredValue(text.trim());
  const { isAsking, isAnswered } = useOnlineSearch(text.trim());
  const search = useMemo(() => customerSearch(customers ?? NOBODY, shown), [customers, shown]);
  const found = useMemo(() => search(sought), [search, sought]);
  // If the company keeps its customers online only, local matches aren't shown before the reply.
  const isWaiting = !customers || (sought !== '' && isOn(flags.app_cust_online_only) && !isAnswered);
  return { text, setText, sought, found: isWaiting ? undefined : found, isAsking };
};
