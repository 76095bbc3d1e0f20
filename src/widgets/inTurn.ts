import { useLayoutEffect, useState } from 'react';

/**
 * A phone that was busy hands over several keys and taps at once, before the app has rendered what the first of them
 * changed. Whatever is done in turn finds the form as the user left it.
 */

let begun = 0;
let rendered = 0;
let render: ((turn: number) => void) | undefined;
const waiting: (() => void)[] = [];
const heldTexts = new Set<() => void>();

/** Call it with each change whose result the next tap needs. */
export const beginTurn = (): void => {
  if (!render) return;
  begun += 1;
  render(begun);
};

/** Fields may hold what is typed for a moment. `passOn` is then called before anything else is done. */
export const holdText = (passOn: () => void): void => {
  heldTexts.add(passOn);
};
export const releaseText = (passOn: () => void): void => {
  heldTexts.delete(passOn);
};
const passOnTexts = (): void => {
  for (const passOn of heldTexts) passOn();
};

export const beginTouch = (): void => {
  passOnTexts();
  beginTurn();
};

/** Runs the work at once, or after everything before it is rendered. */
export const inTurn = (work: () => void): void => {
  passOnTexts();
  if (begun !== rendered || waiting.length > 0) {
    waiting.push(work);
    return;
  }
  beginTurn();
  work();
};

const goOn = (): void => {
  const work = begun === rendered ? waiting.shift() : undefined;
  if (!work) return;
  beginTurn();
  work();
};

/** Tells when a turn is rendered. Used once, at the root of the app. */
export const Turns = (): null => {
  const [turn, setTurn] = useState(begun);
  useLayoutEffect(() => {
    render = setTurn;
    return () => {
      render = undefined;
    };
  }, []);
  useLayoutEffect(() => {
    rendered = turn;
    // All controls must have their new handlers first.
    if (waiting.length > 0) queueMicrotask(goOn);
  }, [turn]);
  return null;
};
