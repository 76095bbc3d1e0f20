/*
 * Searches purchase requests with one set of filters in three places: drafts on the phone, and
 * pending and confirmed requests at the office. The filters being edited and those last searched
 * are separate states, and all three results follow the searched ones. Whenever the screen gains
 * focus, the filters return to today and the usual warehouse and a search starts.
 */
import { useState } from 'react';
import { getFormattedDate } from '@/foundation/helper/dateTexts';
import { useOnFocus } from '@/navigation/useScreen';
import { v3api_getConfirmedPurchaseReq, v3api_getPendingPurchaseReq } from '@/server/rest/v3api_get';
import { companyDB } from '@/storage/files/companyDB';
import { activeSalesperson } from '@/storage/files/companyList';
import { usualWarehouseCode } from '@/storage/readers/ownWarehouses';
import { useStored } from '@/storage/useStored';
import { useAnswer } from '@/widgets/useAnswer';
import { type PurchaseReqFilters, savedDrafts } from './savedDrafts';

const today = (location: string): PurchaseReqFilters => {
  const now = new Date();
  return { date: { from: now, to: now, type: 'doc_date' }, location };
};

type Ask = typeof v3api_getPendingPurchaseReq;

/** Requests stored at the office. */
const useRequestsThere = (ask: Ask, filters: PurchaseReqFilters | undefined) => {
  // The filters serve as a text key, so equal filters in a new object count as the same question.
  // Before the first search there is no key.
  const { answer, isAsking, askAgain } = useAnswer(filters && JSON.stringify(filters), async () => {
    if (!filters) return true;
    const { date, location } = filters;
    const days = { from: getFormattedDate(date.from), to: getFormattedDate(date.to), type: date.type };
    return ask({ date: days, location }, activeSalesperson(), 0);
  });
  // `true` means an answer without any requests and becomes an empty list. `false` means failure
  // and leaves `requests` undefined, so a screen can tell the two apart.
  return {
    requests: answer === true ? [] : answer || undefined,
    hasFailed: answer === false,
    isAsking,
    askAgain,
  };
};

/** Purchase requests by date and location. Changed filters apply when the user searches. */
export const useRequestHistory = () => {
  const owner = activeSalesperson();
  const [filters, setFilters] = useState(() => today(''));
  const [searched, setSearched] = useState<PurchaseReqFilters>();
  const drafts = useStored((db) => searched && savedDrafts(db, owner, searched), [owner, searched]);
  const pending = useRequestsThere(v3api_getPendingPurchaseReq, searched);
  const confirmed = useRequestsThere(v3api_getConfirmedPurchaseReq, searched);

  const search = (chosen: PurchaseReqFilters) => {
    setSearched(chosen);
    // Searching again with unchanged filters leaves the key the same, so a fresh answer has to be
    // requested explicitly.
    pending.askAgain();
    confirmed.askAgain();
  };
  useOnFocus(() => {
    const fresh = today(usualWarehouseCode(companyDB()));
    setFilters(fresh);
    search(fresh);
  });

  /** Extends the range by two months at both ends when nothing was found. Requests can be dated ahead. */
  const searchFurther = () => {
    const { date, location } = filters;
    // Copied first, because `setMonth` changes a date in place and this one belongs to the state.
    // Month numbers below 0 roll into the year before: 15 January becomes 15 November. A second
    // call starts from the widened range and reaches four months.
    const from = new Date(date.from);
    from.setMonth(from.getMonth() - 2);
    const to = new Date(date.to);
    to.setMonth(to.getMonth() + 2);
    const wider = { date: { ...date, from, to }, location };
    setFilters(wider);
    search(wider);
  };

  return {
    filters,
    setFilters,
    searchFurther,
    search: () => search(filters),
    isAsking: pending.isAsking || confirmed.isAsking,
    drafts,
    pending,
    confirmed,
  };
};
