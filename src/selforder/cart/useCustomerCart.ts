import { useState } from 'react';
import { chosenBranch } from '@/documents/selfOrder/chosenBranch';
import { customerOrder } from '@/documents/selfOrder/customerOrder';
import { paidOrders } from '@/documents/selfOrder/paidOrders';
import { useIsConnected } from '@/navigation/useIsConnected';
import { useOnFocus } from '@/navigation/useScreen';
import { entryOf, mayBeFinal } from '@/outbox/outboxTable';
import { v3api_getCurrentCustomer } from '@/server/rest/v3api_getStored';
import type { LineSort } from '@/storage/readers/arrangedLines';
import { ownBranches, ownCustomer } from '@/storage/readers/ownCustomer';
import { readSelfOrderCart } from '@/storage/readers/selfOrder';
import type { CompanyStore } from '@/storage/schema/tables';
import { useStored } from '@/storage/useStored';
import { chargeOf } from './deliveryCharge';
import { paysOnline } from './requirements';

/**
 * The order in the cart if the back office may have it. `refusal` tells why it wasn't cancelled there; it is missing if
 * the back office didn't reply.
 */
const orderedAlready = (
  db: CompanyStore,
  id: string,
): { readonly number: string; readonly refusal?: string } | undefined => {
  const order = { kind: 'document', id } as const;
  if (mayBeFinal(db, order)) return { number: id };
  const entry = entryOf(db, order);
  const isKept = entry?.sent_as === 'cancelled' && entry.answer === 'refused';
  return isKept ? { number: id, refusal: entry.reason ?? '' } : undefined;
};

/** The customer's cart with its delivery details. */
export const useCustomerCart = (sort: LineSort | undefined) => {
  const isConnected = useIsConnected();
  const [isRefreshed, setRefreshed] = useState(false);
  useOnFocus(() => {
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
  return content && { ...content, isComplete };
};

export type CustomerCart = NonNullable<ReturnType<typeof useCustomerCart>>;
