import { useEffect, useRef } from 'react';
import { MessageBox } from '@/foundation/state/MessageBox';
import { linesAtOtherPrices } from '@/products/entry/otherPrices';
import { heldDB } from '@/storage/files/heldStore';
import type { CartContent } from './cartContent';
import { cartText } from './cartTexts';

/** After a change of customer the lines keep their prices; says how many he would get at others. */
export const useCustomerChange = (cart: CartContent | null | undefined): void => {
  const last = useRef<CartContent>(undefined);
  useEffect(() => {
    const before = last.current;
    if (!cart) return;
    last.current = cart;
    const { cust_code, cust_name } = cart.customer;
    const isOther = before?.document.type !== cart.document.type || before.number !== cart.number;
    if (isOther || before.customer.cust_code === cust_code || !cust_code) return;
    const others = linesAtOtherPrices(heldDB(), cart.document).length;
    if (others === 0) return;
    const text = cartText(others === 1 ? 'other_price' : 'other_prices');
    const counted = text.replace('@count', () => String(others));
    MessageBox.show(
      counted.replace('@customer', () => cust_name),
      'warning',
    );
  }, [cart]);
};
