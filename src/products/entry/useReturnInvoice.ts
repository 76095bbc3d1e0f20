/*
 * Runs the start of a return: it marks the line, asks the server for the customer's outstanding
 * invoices with this product, and then either opens the choice of invoices or takes the return
 * back with a notice. The invoices found are kept here for that choice.
 */
import { useEffect, useRef, useState } from 'react';
import { notify } from '@/foundation/messages';
import type { OutstandingInvoice } from '@/server/rest/replies';
import { v3api_getOutstandingInvoiceHistory } from '@/server/rest/v3api_get';
import { useLatest } from '@/widgets/useLatest';
import { useTexts } from '@/widgets/useTexts';
import { invoicesWith } from '../pickers/invoicesWith';
import { changed } from './entryState';
import { startedReturn, withoutInvoice } from './markSteps';
import type { LineInHand } from './useLineEntry';

/**
 * Goods are returned against an unpaid invoice of the customer. Only the back office knows these invoices.
 */
export const useReturnInvoice = ({ context, entry, change }: LineInHand, openInvoices: () => void) => {
  const texts = useTexts();
  const [invoices, setInvoices] = useState<readonly OutstandingInvoice[]>([]);
  // A ref, because the answer arrives long after the render that asked for it.
  const isOpen = useRef(false);
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
    };
  }, []);

  // Goes through useLatest so that entry is the current one when the answer arrives, not the one
  // from the tap.
  const receive = useLatest((found: readonly OutstandingInvoice[]) => {
    // The user may have left the screen or cancelled the return.
    if (!isOpen.current || !entry.awaitsInvoices) return;
    setInvoices(found);
    if (found.length > 0) {
      change(changed({ awaitsInvoices: false }));
      return openInvoices();
    }
    // An answer that isn't an array ends here too, as start turns it into an empty list.
    change(withoutInvoice);
    notify(texts.no_outs_item, { tone: 'info' });
  });

  const start = async () => {
    change(startedReturn);
    const { product_code } = context.product;
    const found = await v3api_getOutstandingInvoiceHistory(context.custCode, product_code);
    receive(invoicesWith(product_code, Array.isArray(found) ? found : []));
  };

  return { invoices, start };
};
