import { useEffect, useRef } from 'react';
import type { ChosenCustomer } from '@/documents/workingDocument';
import { tell } from '@/foundation/messages';
import { specialPrices } from '@/server/sync/catalogue/products';
import { missingJobs } from '@/server/sync/missing';
import { activeSalesperson } from '@/storage/files/companyList';
import { useStored } from '@/storage/useStored';
import { useLatest } from '@/widgets/useLatest';
import { otherPricesText, type Priced } from './otherPricesText';

interface DocumentCustomer {
  /** The number of the document; each has its own customer. */
  readonly document: string;
  readonly customer: ChosenCustomer;
}

/**
 * Lines keep their prices when the customer changes, or when the customer's special prices are downloaded
 * later. This tells the user which lines would have another price now.
 */
export const useCustomerChange = (
  { document, customer }: Partial<DocumentCustomer>,
  findOthers: () => readonly Priced[],
): void => {
  const lacksPrices = useStored((db) => missingJobs(db, activeSalesperson()).includes(specialPrices));
  const last = useRef<DocumentCustomer & { readonly lacksPrices?: boolean }>(undefined);
  const find = useLatest(findOthers);
  useEffect(() => {
    const before = last.current;
    if (document === undefined || !customer) return;
    last.current = { document, customer, lacksPrices };
    const { cust_code, cust_name } = customer;
    const isSame = before?.customer.cust_code === cust_code && before.lacksPrices === lacksPrices;
    if (before?.document !== document || isSame || !cust_code) return;
    const text = otherPricesText(find(), cust_name);
    if (text) tell(text, 'warning');
  }, [document, customer, lacksPrices, find]);
};
