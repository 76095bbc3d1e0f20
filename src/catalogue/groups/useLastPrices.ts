/*
 * Loads the earlier sales of one product to the document's customer and keeps them as state. A
 * check first shows the rows from local storage, then replaces them with the server's answer if
 * one arrives. Both steps depend on the turn counter: each check and each close raises it, and a
 * check that finds another number after an await stops without touching the state.
 */
import { useRef, useState } from 'react';
import { newPriceHistoryObjToOld } from '@/documents/prices/priceHistoryRows';
import type { WorkingDocument } from '@/documents/workingDocument';
import { withoutSign } from '@/foundation/helper/moneyTexts';
import { notify } from '@/foundation/messages';
import type { ShownSale } from '@/products/info/earlierSales';
import { askLastPrices } from '@/server/action/lastSelling';
import { getPriceHistoryByProdCust } from '@/storage/readers/priceHistory';
import { errorTexts } from '@/widgets/errorTexts';
import { useLatest } from '@/widgets/useLatest';
import { useTexts } from '@/widgets/useTexts';

const NONE: readonly ShownSale[] = [];

const storedSales = async (document: WorkingDocument, productCode: string): Promise<readonly ShownSale[]> => {
  const sales = await getPriceHistoryByProdCust(document.customer().cust_code, productCode, document.type);
  // The row's own id is dropped, and a missing quantity becomes 0, a missing unit or date an empty
  // text.
  return sales.map(({ id: _, ...sale }) => ({
    ...sale,
    type: sale.type ?? undefined,
    lastSelling_id: '',
    lastSelling_product_code: productCode,
    lastSelling_price: withoutSign(sale.lastSelling_price),
    lastSelling_quantity: sale.lastSelling_quantity ?? 0,
    lastSelling_uom: sale.lastSelling_uom ?? '',
    lastSelling_date: String(sale.lastSelling_date ?? ''),
    lastSelling_total: withoutSign(sale.lastSelling_total),
  }));
};

/** Shows the customer's last prices for one member: local data first, then the reply of the back office. */
export const useLastPrices = (document: WorkingDocument) => {
  const texts = useTexts();
  const [sales, setSales] = useState(NONE);
  /** Identifies the latest request; replies to earlier ones are ignored. */
  const turn = useRef(0);

  const checkLastSellingPrice = useLatest(async (productCode: string): Promise<void> => {
    turn.current += 1;
    const own = turn.current;
    notify(texts.check_price_history, { tone: 'info' });
    const stored = await storedSales(document, productCode);
    // If a second check began during the read, turn is 2 while own is still 1, so the rows of the
    // older check are dropped.
    if (own !== turn.current) return;
    setSales(stored);
    const answer = await askLastPrices(document.customer().cust_code, productCode);
    if (own !== turn.current) return;
    // Without an answer, the stored rows stay. An empty answer does replace them.
    if (!answer) {
      if (stored.length === 0) notify(errorTexts().noAnswer, { tone: 'info' });
      return;
    }
    setSales(newPriceHistoryObjToOld(answer));
    if (answer.length === 0) notify(texts.no_price_history, { tone: 'info' });
  });

  const close = () => {
    // Outdates a check that is still waiting, so its reply can't fill the list again after
    // closing.
    turn.current += 1;
    setSales(NONE);
  };
  return { sales, checkLastSellingPrice, close };
};
