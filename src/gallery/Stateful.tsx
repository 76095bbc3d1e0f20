/*
 * Keeps the value between renders and hands it to `children` with its setter. `start` counts for
 * the first render only; a new `start` later changes nothing.
 */
import { type ReactNode, useState } from 'react';

interface StatefulProps<Value> {
  start: Value;
  children: (value: Value, change: (value: Value) => void) => ReactNode;
}

/** Holds the value of a controlled component. */
export const Stateful = <Value,>({ start, children }: StatefulProps<Value>) => {
  const [value, setValue] = useState(start);
  return children(value, setValue);
};
