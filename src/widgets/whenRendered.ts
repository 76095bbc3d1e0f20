import { useLayoutEffect, useState } from 'react';

/**
 * A phone that was busy hands over several keys and taps at once, before the app has rendered what the first of them
 * changed. Work that waits for this finds the form as the user left it.
 */

let expected = 0;
let rendered = 0;
let render: ((count: number) => void) | undefined;
const waiting: (() => void)[] = [];
const heldTexts = new Set<() => void>();

/** Call it with each change whose result the next tap needs. */
export const expectRender = (): void => {
  if (!render) return;
  expected += 1;
  render(expected);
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
  expectRender();
};

/** Runs the work at once, or after everything before it is rendered. */
export const whenRendered = (work: () => void): void => {
  passOnTexts();
  if (expected !== rendered || waiting.length > 0) {
    waiting.push(work);
    return;
  }
  expectRender();
  work();
};

const goOn = (): void => {
  const work = expected === rendered ? waiting.shift() : undefined;
  if (!work) return;
  expectRender();
  work();
};

/** Tells when all expected changes are rendered. Used once, at the root of the app. */
export const RenderWatch = (): null => {
  const [count, setCount] = useState(expected);
  useLayoutEffect(() => {
    render = setCount;
    return () => {
      render = undefined;
    };
  }, []);
  useLayoutEffect(() => {
    rendered = count;
    // All controls must have their new handlers first.
    if (waiting.length > 0) queueMicrotask(goOn);
  }, [count]);
  return null;
};
