import { useCallback, useState } from 'react';
import { EMPTY } from '@/foundation/constants/values';
import { currentDocumentType } from '@/foundation/state/currentDocumentType';
import { flags } from '@/foundation/state/flags';
import { v3api_getCustomerListBySalesman } from '@/server/rest/customerLists';
import { useStored } from '@/storage/useStored';
import { useWhenDrawn } from '@/widgets/useWhenDrawn';
import type { Caller } from './callers';
import { listCustomers } from './customerList';
import { NO_MARKS, readMarks } from './customerMarks';
import type { RowDetails } from './useRowDetails';

/** The company's filter for the caller. */
export const filterFor = ({ filter }: Pick<Caller, 'filter'>): string => {
  const text: unknown = Object(flags.app_cust_filter)[filter ?? currentDocumentType() ?? EMPTY];
  return typeof text === 'string' ? text : EMPTY;
};

/** The customers on the device. They are updated from the back office when the list opens. */
export const useCustomers = (caller: Caller, shown: RowDetails) => {
  const [isRefreshed, setIsRefreshed] = useState(false);
  const filter = filterFor(caller);
  const isVisit = caller.name === 'visit';
  const customers = useStored((db) => listCustomers(db, shown, filter), [shown, filter]);
  const marks = useStored((db) => readMarks(db, isVisit), [isVisit]);

  const refresh = useCallback(async () => {
    await v3api_getCustomerListBySalesman();
    setIsRefreshed(true);
  }, []);
  useWhenDrawn(refresh);

  // If there are none yet, they are still being downloaded.
  const isWaiting = customers?.length === 0 && !isRefreshed;
  return { customers: isWaiting ? undefined : customers, marks: marks ?? NO_MARKS, refresh };
};
