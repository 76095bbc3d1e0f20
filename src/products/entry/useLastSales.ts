/*
 * Asks the server for what the customer paid earlier, puts the rows into the line with change, and
 * returns how far the request has got.
 */
import { useEffect, useState } from 'react';
import { newPriceHistoryObjToOld } from '@/documents/prices/priceHistoryRows';
import { flags, isOn } from '@/foundation/state/flags';
import { v3api_getPriceHistory } from '@/server/rest/v3api_get';
import { foundHistory } from './entryState';
import type { LineInHand } from './useLineEntry';

/**
 * An answer of false counts as 'unreachable'; any other answer without rows is 'none'.
 */
export type LastSales = 'unasked' | 'awaited' | 'found' | 'none' | 'unreachable';

/** Loads the customer's earlier prices for the product in the background. */
export const useLastSales = ({ context, change }: LineInHand): LastSales => {
  const { custCode, product } = context;
  // A missing flag counts as on, but without a customer there is nothing to ask for.
  const isAsked = isOn(flags.app_price_history ?? '1') && custCode !== '';
  const [state, setState] = useState<LastSales>(isAsked ? 'awaited' : 'unasked');
  useEffect(() => {
    if (!isAsked) return undefined;
    let isOpen = true;
    v3api_getPriceHistory(product.product_code, custCode).then((answer) => {
      if (!isOpen) return;
      const rows = newPriceHistoryObjToOld(Array.isArray(answer) ? answer : []);
      change(foundHistory(rows));
      if (rows.length > 0) setState('found');
      else setState(answer === false ? 'unreachable' : 'none');
    });
    // An answer that arrives after leaving, or for a previous product or customer, is dropped.
    return () => {
      isOpen = false;
    };
  }, [product, custCode, change, isAsked]);
  return state;
};
