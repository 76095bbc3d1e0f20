import { useEffect, useRef } from 'react';
import { specialPrices } from '@/server/sync/catalogue/products';
import { missingJobs } from '@/server/sync/missing';
import { activeSalesperson } from '@/storage/files/companyList';
import { useStored } from '@/storage/useStored';
import { useLatest } from '@/widgets/useLatest';

/** Lines keep their prices when special prices are downloaded later. `tell` names those that now differ. */
export const useLatePrices = (tell: () => unknown): void => {
  const lacksPrices = useStored((db) => missingJobs(db, activeSalesperson()).includes(specialPrices));
  const lacked = useRef(lacksPrices);
  const tellNow = useLatest(tell);
  useEffect(() => {
    const haveArrived = lacked.current && lacksPrices === false;
    lacked.current = lacksPrices;
    if (haveArrived) tellNow();
  }, [lacksPrices, tellNow]);
};
