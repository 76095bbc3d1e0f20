import { useEffect, useRef } from 'react';
import type { ChosenCustomer } from '@/documents/workingDocument';
import { tell } from '@/foundation/messages';
import { specialPrices } from '@/server/sync/catalogue/products';
import { missingJobs } from '@/server/sync/missing';
import { activeSalesperson } from '@/storage/files/companyList';
import { useStored } from '@/storage/useStored';
import { useLatest } from '@/widgets/useLatest';
import { otherPricesText } from './otherPricesText';

interface DocumentCustomer {
  /** Which document it is; another one has a customer of its own. */
  readonly document: string;
  readonly customer: ChosenCustomer;
}

/**
 * After a change of customer the lines keep their prices, and so they do when his special prices come late,
 * after a first download without them; says how many he would get at others.
 */
export const useCustomerChange = (
  { document, customer }: Partial<DocumentCustomer>,
  countOthers: () => number,
): void => {
  const lacksPrices = useStored((db) => missingJobs(db, activeSalesperson()).includes(specialPrices));
  const last = useRef<DocumentCustomer & { readonly lacksPrices?: boolean }>(undefined);
  const count = useLatest(countOthers);
  useEffect(() => {
    const before = last.current;
    if (document === undefined || !customer) return;
    last.current = { document, customer, lacksPrices };
    const { cust_code, cust_name } = customer;
    const isSame = before?.customer.cust_code === cust_code && before.lacksPrices === lacksPrices;
    if (before?.document !== document || isSame || !cust_code) return;
    const text = otherPricesText(count(), cust_name);
    if (text) tell(text, 'warning');
  }, [document, customer, lacksPrices, count]);
};
