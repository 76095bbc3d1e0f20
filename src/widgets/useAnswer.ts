import { useEffect, useReducer, useState } from 'react';
import { useLatest } from './useLatest';

/**
 * The answer to what is asked now: `useAnswer(code, () => v3api_getStockItemInfo(code))`. It asks whenever
 * the question changes, and drops an answer to an earlier one. Without a question nothing is asked.
 */
export const useAnswer = <Answer>(question: string | undefined, ask: () => Promise<Answer>) => {
  const [times, askAgain] = useReducer((before: number) => before + 1, 0);
  const asked = question === undefined ? undefined : `${times} ${question}`;
  const [heard, setHeard] = useState<{ to: string; answer: Answer }>();
  const latest = useLatest(ask);

  useEffect(() => {
    if (asked === undefined) return undefined;
    let isWanted = true;
    latest().then((answer) => {
      if (isWanted) setHeard({ to: asked, answer });
    });
    return () => {
      isWanted = false;
    };
  }, [asked, latest]);

  const current = heard?.to === asked ? heard : undefined;
  return {
    /** Nothing until it is there. */
    answer: current?.answer,
    isAsking: asked !== undefined && !current,
    askAgain,
  };
};
