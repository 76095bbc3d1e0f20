import { useMemo, useState } from 'react';
import { openCurrentDocument } from '@/documents/openDocument';
import type { SavedHeader } from '@/documents/records';
import type { WorkingDocument } from '@/documents/workingDocument';
import { EMPTY, FROM_CART, FROM_CUSTOMER } from '@/foundation/constants/values';
import { useStored } from '@/storage/useStored';
import { type Buyer, simpleLines } from './quickAdd';

export interface ListOrigin {
  /** `FROM_CART` or `FROM_CUSTOMER` to add products to a document; otherwise the list is read-only. */
  from?: string;
  /** The saved document being edited. Without a number, products are added to a new document. */
  order?: Partial<SavedHeader>;
}

const readLines = (document: WorkingDocument | undefined) => document?.lines() ?? [];

/** The document to which products are added, with its lines and customer. */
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
