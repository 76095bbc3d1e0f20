import { useEffect } from 'react';
import { newPriceHistoryObjToOld } from '@/documents/support/priceHistoryRows';
import { flags, isOn } from '@/foundation/state/flags';
import { v3api_getPriceHistory } from '@/server/rest/v3api_get';
import { foundHistory } from './entryState';
import type { LineInHand } from './useLineEntry';

/** Asks the back office at what prices the customer bought the product; nothing waits for the answer. */
export const useLastSales = ({ sale, change }: LineInHand): void => {
  useEffect(() => {
    const { cust_code } = sale.document.customer();
    if (!isOn(flags.app_price_history ?? '1') || !cust_code) return undefined;
    let isOpen = true;
    v3api_getPriceHistory(sale.product.product_code, cust_code).then((rows) => {
      if (isOpen && Array.isArray(rows)) change(foundHistory(newPriceHistoryObjToOld(rows)));
    });
    return () => {
      isOpen = false;
    };
  }, [sale, change]);
};
