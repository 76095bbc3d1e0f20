/*
 * Keeps the term, period and keyword, and derives the matching invoices and totals from them. The
 * term and dates make up the question to the back office; the keyword is applied to the answer on
 * the device, so typing sends no request.
 */
import { useDeferredValue, useMemo, useState } from 'react';
import { getFormattedDate } from '@/foundation/helper/dateTexts';
import { flags } from '@/foundation/state/flags';
import { v3api_getCustomerInvoiceByTerm } from '@/server/rest/v3api_get';
import type { Period } from '@/widgets/calendar/RangeBar';
import { useAnswer } from '@/widgets/useAnswer';
import { filterInvoices, termSummary, terms } from './insight';

/**
 * Day 0 of the next month is the last day of this one: in February 2027 it gives 28 February. In
 * December, month 12 runs over into the next year and gives 31 December.
 */
const thisMonth = (): Period => {
  const now = new Date();
  return {
    start: new Date(now.getFullYear(), now.getMonth(), 1),
    end: new Date(now.getFullYear(), now.getMonth() + 1, 0),
  };
};

/** The open invoices with a given credit term, and the filters, which the PDF uses as well. */
export const useTermInvoices = () => {
  const [options] = useState(() => terms(flags.app_invoice_term));
  const [term, setTerm] = useState(options[0]);
  const [period, setPeriod] = useState(thisMonth);
  const [keyword, setKeyword] = useState('');
  // Lets the input field update first, while the filtering of a long list may lag behind.
  const sought = useDeferredValue(keyword);

  const [from, to] = [getFormattedDate(period.start), getFormattedDate(period.end)];
  // Undefined if there is no term to ask about.
  const question = term && `${term.value} ${from} ${to}`;
  const { answer, isAsking, askAgain } = useAnswer(question, () =>
    v3api_getCustomerInvoiceByTerm(term?.value ?? '', from, to),
  );
  const { invoices, summary } = useMemo(() => {
    const data = answer ? answer.data : [];
    const all = {
      invoices: typeof data === 'object' ? data : [],
      summary: answer ? termSummary(answer.message) : undefined,
    };
    return filterInvoices(all, sought);
  }, [answer, sought]);

  return {
    options,
    term,
    // The chosen term asks again, since setting it once more would change nothing.
    chooseTerm: (chosen: typeof term) => (chosen === term ? askAgain() : setTerm(chosen)),
    period,
    setPeriod,
    from,
    to,
    keyword,
    setKeyword,
    invoices,
    summary,
    isAsking,
    hasFailed: answer === false,
    askAgain,
  };
};

export type TermInvoices = ReturnType<typeof useTermInvoices>;
