import { useMemo, useReducer } from 'react';
import { type PricedEntry, priced } from './figures';
import type { LineContext, LineEntry, Step } from './lineEntry';
import type { OpenedLine } from './opening';

/** A line in hand, as each part of the screen sees it. */
export interface LineInHand {
  readonly context: LineContext;
  /** As it was entered. */
  readonly entry: LineEntry;
  /** As it is stored: after the company's own sums. */
  readonly figures: PricedEntry;
  readonly change: (step: Step) => void;
}

export const useLineEntry = ({ context, entry: first }: OpenedLine): LineInHand => {
  const [entry, change] = useReducer((before: LineEntry, step: Step) => step(before, context), first);
  return useMemo(() => ({ context, entry, figures: priced(entry, context), change }), [context, entry]);
};
