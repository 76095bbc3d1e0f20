/*
 * Asks the server for the last prices of a set of products and holds them as a PriceHistory. A
 * request comes from the caller, from the effect on opening or from turning the switch on, and all
 * of them go through retrieve. The turn counter lets only the latest request report or store its
 * result. The switch itself is kept as a user preference.
 */
import { useEffect, useRef, useState } from 'react';
import type { WorkingDocument } from '@/documents/workingDocument';
import { notify } from '@/foundation/messages';
import { askForCustomer } from '@/navigation/askForCustomer';
import { askLastPricesOf } from '@/server/pages/products';
import { readPreference, storePreference } from '@/storage/access/userPreferences';
import { errorTexts } from '@/widgets/errorTexts';
import { useLatest } from '@/widgets/useLatest';
import { useTexts } from '@/widgets/useTexts';
import { historyOf, type PriceHistory } from './priceHistory';

const NONE: PriceHistory = {};

/** Loads the customer's last prices for these products, on request or each time a group opens. */
export const usePriceHistory = (
  document: WorkingDocument,
  productCodes: readonly string[],
  isOffered: boolean,
) => {
  const texts = useTexts();
  const [history, setHistory] = useState(NONE);
  const [isAutomatic, setIsAutomatic] = useState(() => isOffered && readPreference('asksPriceHistory'));
  const turn = useRef(0);

  const retrieve = useLatest(async (): Promise<void> => {
    const { cust_code } = document.customer();
    // Leaves before the counter is raised, so without a customer an earlier request that is still
    // waiting stays valid.
    if (!cust_code) return askForCustomer(texts.plz_sel_cust, document);
    turn.current += 1;
    const own = turn.current;
    notify(texts.check_price_history, { tone: 'info' });
    const answer = await askLastPricesOf(productCodes, cust_code);
    if (own !== turn.current) return;
    // No answer and an empty one both keep the earlier history; only an answer with rows replaces
    // it.
    if (!answer) notify(errorTexts().noAnswer, { tone: 'info' });
    else if (answer.length === 0) notify(texts.no_price_history_internet, { tone: 'info' });
    else {
      setHistory(historyOf(answer));
      notify(texts.follow_price_history);
    }
  });

  // Runs only when the group opens; turning the switch on loads the prices itself.
  const retrievesFirst = useRef(isAutomatic);
  useEffect(() => {
    if (retrievesFirst.current) retrieve();
    retrievesFirst.current = false;
    return () => {
      // A reply that arrives after closing finds another number and neither sets state nor shows a
      // message.
      turn.current += 1;
    };
  }, [retrieve]);

  /** Turning the switch off doesn't restore the replaced prices. */
  const changePriceHistoryRetrieve = (isOn: boolean) => {
    setIsAutomatic(isOn);
    storePreference('asksPriceHistory', isOn);
    if (isOn) retrieve();
  };

  return { history, isAutomatic, retrieve, changePriceHistoryRetrieve };
};
