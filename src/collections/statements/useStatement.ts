import { useEffect, useMemo, useState } from 'react';
import { NO, YES } from '@/foundation/constants/values';
import { notify } from '@/foundation/messages';
import type { AgeingDocument } from '@/server/pages/ageingDocument';
import { getAgingDetailedForCustomer } from '@/server/pages/statements';
import { useAnswer } from '@/widgets/useAnswer';
import { useTexts } from '@/widgets/useTexts';

/** Newest first. */
const reversed = <Row>(rows: readonly Row[] = []): readonly Row[] => [...rows].reverse();

/** Removes the customer's confirmation marks, which the staff's statement doesn't show. */
const unmarked = (document: AgeingDocument): AgeingDocument => ({ ...document, checked: -1 });

/** `undefined` if the request failed or the back office has no data of the customer. */
const accountIn = <Reply extends object>(answer: Reply | typeof NO | null | undefined): Reply | undefined =>
  answer && answer !== NO ? answer : undefined;

/** A customer's account at the back office. Its lists are `undefined` while they load. */
export const useStatement = (custCode: string) => {
  const texts = useTexts();
  const [asksPostDated, setAsksPostDated] = useState(false);
  const { answer, askAgain } = useAnswer(custCode, () => getAgingDetailedForCustomer(custCode, NO));
  const later = useAnswer(asksPostDated ? custCode : undefined, () =>
    getAgingDetailedForCustomer(custCode, YES),
  );
  useEffect(() => {
    if (answer === NO) notify(texts.no_aging, { tone: 'info' });
  }, [answer, texts]);

  const lists = useMemo(() => {
    if (answer === undefined) return undefined;
    const { statistics, ageing } = accountIn(answer) ?? {};
    return {
      months: reversed(statistics).map((month) => ({ ...month, data: month.data.map(unmarked) })),
      outstanding: reversed(ageing),
    };
  }, [answer]);
  const postDated = useMemo(
    () => (later.answer === undefined ? undefined : reversed(accountIn(later.answer)?.statistics)),
    [later.answer],
  );
  return {
    ...lists,
    postDated,
    totals: accountIn(answer),
    hasFailed: answer === null,
    hasPostDatedFailed: later.answer === null,
    load: askAgain,
    loadPostDated: () => (asksPostDated ? later.askAgain() : setAsksPostDated(true)),
  };
};
