import { useEffect, useRef } from 'react';
import type { ChosenCustomer } from '@/documents/workingDocument';
import { MessageBox } from '@/foundation/state/MessageBox';
import { useLatest } from '@/widgets/useLatest';
import { cartText } from './cartTexts';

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
    const others = count();
    if (others === 0) return;
    const text = cartText(others === 1 ? 'other_price' : 'other_prices');
    const counted = text.replace('@count', () => String(others));
    MessageBox.show(
      counted.replace('@customer', () => cust_name),
      'warning',
    );
  }, [document, customer, count]);
};
