import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { EMPTY } from '@/foundation/constants/flags';
import { currentDocument } from '@/foundation/state/currentDocument';
import { flags } from '@/foundation/state/flags';
import { v3api_getCustomerListBySalesman } from '@/server/rest/v3api_getStored';
import { withActiveDB } from '@/storage/files/activeStore';
import type { CompanyStore } from '@/storage/schema/tables';
import { useLatest } from '@/widgets/useLatest';
import type { Caller } from './callers';
import { type ListedCustomer, listCustomers } from './customerList';
import { type CustomerMarks, NO_MARKS, readMarks } from './customerMarks';
import type { Shown } from './useShown';

/** The company's filter for whoever opened the list. */
export const filterFor = ({ filter }: Caller): string => {
  const text: unknown = Object(flags.app_cust_filter)[filter ?? currentDocument.doc() ?? EMPTY];
  return typeof text === 'string' ? text : EMPTY;
};

interface Loaded {
  /** Nothing until they have been read. */
  readonly customers?: readonly ListedCustomer[];
  readonly marks: CustomerMarks;
  readonly hasFailed?: boolean;
}

/**
 * The customers on the device: read whenever the list comes into view, and again when the back office has
 * told how they stand now.
 */
export const useCustomers = (caller: Caller, shown: Shown) => {
  const [loaded, setLoaded] = useState<Loaded>({ marks: NO_MARKS });
  const [isRefreshed, setIsRefreshed] = useState(false);

  const reload = useCallback(async (): Promise<void> => {
    const read = (db: CompanyStore): Loaded => ({
      customers: listCustomers(db, shown, filterFor(caller)),
      marks: readMarks(db, caller.name === 'visit'),
    });
    setLoaded(await withActiveDB(read, { marks: NO_MARKS, hasFailed: true }));
  }, [caller, shown]);

  useFocusEffect(
    useCallback(() => {
      reload();
    }, [reload]),
  );

  const refresh = useLatest(async () => {
    await v3api_getCustomerListBySalesman();
    await reload();
    setIsRefreshed(true);
  });
  useEffect(() => {
    refresh();
  }, [refresh]);

  // On a device that has none yet they are on their way.
  const isWaiting = loaded.customers?.length === 0 && !isRefreshed;
  return { ...loaded, customers: isWaiting ? undefined : loaded.customers, reload, refresh };
};
