/*
 * Loads the account and keeps the months, the chosen month and the reason for an empty list. Loads
 * may overlap, so each takes a number and only the latest may change the data. The first load
 * starts on its own; later ones come from the caller.
 */
import { useEffect, useRef, useState } from 'react';
import { NO } from '@/foundation/constants/values';
import { notify, tell } from '@/foundation/messages';
import { type AgeingMonth, getAgingDetailedForCustomer } from '@/server/pages/statements';
import { activeCustomerCode } from '@/storage/files/companyList';
import { useLatest } from '@/widgets/useLatest';
import { useTexts } from '@/widgets/useTexts';
import { ownStatementTexts } from './ownStatementTexts';

/** The customer's own account by month, newest first. Loaded data stays visible until new data arrives. */
export const useOwnStatement = () => {
  const texts = useTexts();
  const [months, setMonths] = useState<readonly AgeingMonth[]>();
  const [month, setMonth] = useState(0);
  const [hasFailed, setFailed] = useState(false);
  const [emptyText, setEmptyText] = useState(texts.no_outstanding);
  const newest = useRef(0);

  const load = useLatest(async (place?: number): Promise<void> => {
    newest.current += 1;
    const request = newest.current;
    setFailed(false);
    const reply = await getAgingDetailedForCustomer(activeCustomerCode(), NO, false, true);
    // If request 1 answers after request 2 has started, its reply is dropped, whichever arrives
    // first.
    if (request !== newest.current) return;
    if (reply === null) {
      setFailed(true);
      // With months on the screen, the failure is only a message, as the list stays.
      if (months) tell(ownStatementTexts().not_loaded, 'danger');
      return;
    }
    if (reply === NO) {
      setEmptyText(texts.no_data);
      // Keeps earlier months, or ends the loading state with an empty list.
      setMonths((before) => before ?? []);
      notify(texts.no_aging, { tone: 'info' });
      return;
    }
    setEmptyText(reply.ageing.length ? texts.no_record : texts.no_outstanding);
    // Reverses a copy, so the reply itself stays unchanged.
    setMonths([...reply.statistics].reverse());
    setMonth(place ?? 0);
  });
  useEffect(() => {
    load();
  }, [load]);

  return { months, month, setMonth, emptyText, hasFailed: hasFailed && !months, load };
};
