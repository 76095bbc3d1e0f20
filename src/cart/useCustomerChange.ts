import { useEffect, useRef } from 'react';
import type { ChosenCustomer } from '@/documents/workingDocument';
import { MessageBox } from '@/foundation/state/MessageBox';
import { useLatest } from '@/widgets/useLatest';
import { otherPricesText } from './otherPricesText';

interface Chosen {
  /** Which document it is; another one has a customer of its own. */
  readonly document: string;
  readonly customer: ChosenCustomer;
}

/** After a change of customer the lines keep their prices; says how many he would get at others. */
export const useCustomerChange = (
  { document, customer }: Partial<Chosen>,
  countOthers: () => number,
): void => {
  const last = useRef<Chosen>(undefined);
  const count = useLatest(countOthers);
  useEffect(() => {
    const before = last.current;
    if (document === undefined || !customer) return;
    last.current = { document, customer };
    const { cust_code, cust_name } = customer;
    if (before?.document !== document || before.customer.cust_code === cust_code || !cust_code) return;
    const text = otherPricesText(count(), cust_name);
    if (text) MessageBox.show(text, 'warning');
  }, [document, customer, count]);
};
