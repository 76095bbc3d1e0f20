import { useMemo, useReducer } from 'react';
import type { LineContext, LineEntry, Step } from './lineEntry';
import type { OpenedLine } from './openLine';
import { type PricedEntry, priced } from './pricedEntry';

/** The line being entered, shared by all parts of the screen. */
export interface LineInHand {
  readonly context: LineContext;
  /** The values as entered. */
  readonly entry: LineEntry;
  /** The values to store, after the company's own formulas. */
  readonly figures: PricedEntry;
  readonly change: (step: Step) => void;
}

export const useLineEntry = ({ context, entry: first }: OpenedLine): LineInHand => {
  const [entry, change] = useReducer((before: LineEntry, step: Step) => step(before, context), first);
  return useMemo(() => ({ context, entry, figures: priced(entry, context), change }), [context, entry]);
};
