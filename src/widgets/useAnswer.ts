import { useEffect, useReducer, useState } from 'react';
import { useLatest } from './useLatest';

/**
 * Loads the reply to a request: `useAnswer(code, () => v3api_getStockItemInfo(code))`. A new `question`
 * repeats the request and discards earlier replies. While it is undefined, nothing is requested.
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
    /** Undefined while loading. */
    answer: current?.answer,
    isAsking: asked !== undefined && !current,
    askAgain,
  };
};
