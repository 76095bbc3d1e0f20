import { useMemo, useState } from 'react';
import { openCurrentDocument } from '@/documents/openDocument';
import type { OrderListObj } from '@/documents/records';
import type { WorkingDocument } from '@/documents/workingDocument';
import { EMPTY, FROM_CART, FROM_CUSTOMER } from '@/foundation/constants/values';
import { useStored } from '@/storage/useStored';
import { type Buyer, simpleLines } from './quickAdd';

/** How a list of products was opened. */
export interface ListOrigin {
  /** `FROM_CART` or `FROM_CUSTOMER` to fill a document; from elsewhere products are only looked at. */
  from?: string;
  /** The saved document that is being edited; one without a number is none. */
  order?: Partial<OrderListObj>;
}

const readLines = (document: WorkingDocument | undefined) => document?.lines() ?? [];

/** The document that products are added to, with what it holds and for whom. */
export const useDocumentAtHand = ({ from, order }: ListOrigin) => {
  const isFilled = from === FROM_CART || from === FROM_CUSTOMER;
  const [document] = useState(() => (isFilled ? openCurrentDocument(order?.order_id) : undefined));
  const stored = useStored(() => readLines(document), [document]);
  const lines = useMemo(() => simpleLines(stored ?? []), [stored]);
  const buyer = useStored(
    (db): Buyer => {
      const cust_code = document?.customer().cust_code ?? EMPTY;
      return { cust_code, cust_price_tag: db.get('customer_table', cust_code)?.cust_price_tag ?? EMPTY };
    },
    [document],
  );
  return { document, lines, count: stored?.length ?? 0, buyer: buyer ?? NOBODY };
};

const NOBODY: Buyer = { cust_code: EMPTY, cust_price_tag: EMPTY };
