import { useMemo, useReducer } from 'react';
import type { Step } from './entryState';
import { type Worked, workedOut } from './figures';
import type { LineEntry, Sale } from './lineEntry';
import type { Opened } from './opening';

/** A line in hand, as each part of the screen sees it. */
export interface LineInHand {
  readonly sale: Sale;
  /** As it was entered. */
  readonly entry: LineEntry;
  /** As it is stored: after the company's own sums. */
  readonly worked: Worked;
  readonly change: (step: Step) => void;
}

export const useLineEntry = ({ sale, entry: first }: Opened): LineInHand => {
  const [entry, change] = useReducer((before: LineEntry, step: Step) => step(before, sale), first);
  return useMemo(() => ({ sale, entry, worked: workedOut(entry, sale), change }), [sale, entry]);
};
