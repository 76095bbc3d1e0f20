/*
 * Keeps the templates for one customer and the state of the request for them. The effect reads
 * what is stored, and hands over a callback for newer templates and the function that asks the
 * server. askAgain raises a counter, which runs the effect again.
 */
import { useEffect, useReducer, useState } from 'react';
import { v3api_getStockTemplate } from '@/server/rest/v3api_getStored';
import { readStockTemplates } from '@/storage/access/readsOfStockTemplates';

type Templates = ReturnType<typeof readStockTemplates>;
export type StockTemplate = Templates[number];

interface TemplatesWanted {
  readonly bySalesperson: boolean;
  readonly custCode: string;
}

/** Shows the stored templates at once and replaces them when the back office replies. */
export const useStockTemplates = ({ bySalesperson, custCode }: TemplatesWanted) => {
  const [templates, setTemplates] = useState<Templates>([]);
  const [state, setState] = useState<'asking' | 'answered' | 'failed'>('asking');
  const [times, askAgain] = useReducer((before: number) => before + 1, 0);

  // biome-ignore lint/correctness/useExhaustiveDependencies: `times` triggers a retry
  useEffect(() => {
    // Cleared on cleanup, so a late reply for an earlier customer or a closed screen changes
    // nothing.
    let isWanted = true;
    // An empty result doesn't replace the list that is shown.
    const replace = (found: Templates) => isWanted && found.length > 0 && setTemplates(found);
    setState('asking');
    setTemplates(
      readStockTemplates(bySalesperson, custCode, replace, async (...asked) => {
        const answer = await v3api_getStockTemplate(...asked);
        // A reply without an answer counts as failed, while the stored templates stay visible.
        if (isWanted) setState(answer ? 'answered' : 'failed');
        return answer;
      }),
    );
    return () => {
      isWanted = false;
    };
  }, [bySalesperson, custCode, times]);

  return { templates, state, askAgain };
};
