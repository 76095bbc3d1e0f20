/*
 * Reads the cart, its entries, the branches, the delivery charge and the payment rule from the
 * device's store in a single read, and adds whether the customer's data is complete enough to
 * order. Focusing the page while connected requests the current customer, whose branches the order
 * needs. `isRefreshed` records that this request has ended.
 */
import { useState } from 'react';
import { chosenBranch } from '@/documents/selfOrder/chosenBranch';
import { customerOrder } from '@/documents/selfOrder/customerOrder';
import { paidOrders } from '@/documents/selfOrder/paidOrders';
import { useIsConnected } from '@/navigation/useIsConnected';
import { useOnFocus } from '@/navigation/useScreen';
import { v3api_getCurrentCustomer } from '@/server/rest/v3api_getStored';
import type { LineSort } from '@/storage/readers/arrangedLines';
import { ownBranches, ownCustomer } from '@/storage/readers/ownCustomer';
import { readSelfOrderCart } from '@/storage/readers/selfOrder';
import { useStored } from '@/storage/useStored';
import { chargeOf } from './deliveryCharge';
import { orderedAlready } from './placement';
import { paysOnline } from './requirements';

/** The customer's cart with its delivery details. */
export const useCustomerCart = (sort: LineSort | undefined) => {
  const isConnected = useIsConnected();
  const [isRefreshed, setRefreshed] = useState(false);
  useOnFocus(() => {
    // `finally` also counts a failed request. Otherwise a customer without branches would stay
    // incomplete for as long as the device is connected.
    if (isConnected) v3api_getCurrentCustomer().finally(() => setRefreshed(true));
    return undefined;
  });
  const content = useStored(
    (db) => {
      const order = customerOrder(db);
      return {
        ...readSelfOrderCart(db, sort),
        ordered: orderedAlready(db, order.knownNumber() ?? ''),
        note: order.note(),
        date: order.date(),
        photos: order.photoCount(),
        branches: ownBranches(db),
        branch: chosenBranch(db),
        charge: chargeOf(db),
        isPaidOnline: paysOnline(ownCustomer(db)),
        paid: paidOrders(db),
      };
    },
    [sort],
  );
  // On a new device the branches are still being downloaded, and the order would have no delivery address.
  const isComplete = (content?.branches.length ?? 0) > 0 || isRefreshed || !isConnected;
  // `content` can be missing, and is then passed on as it is. `CustomerCart` describes the cart
  // without that case.
  return content && { ...content, isComplete };
};

export type CustomerCart = NonNullable<ReturnType<typeof useCustomerCart>>;
