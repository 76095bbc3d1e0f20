/** Delays background work while the user is typing, as input would lag on slow phones. */

const PAUSE = 400;
/** Upper limit, since a barcode scanner may never pause. */
const LONGEST = 5000;

let lastKey = Number.NEGATIVE_INFINITY;

export const noteTyping = (): void => {
  lastKey = performance.now();
};

export const untilNobodyTypes = async (): Promise<void> => {
  const latest = performance.now() + LONGEST;
  for (;;) {
    const now = performance.now();
    const wait = Math.min(lastKey + PAUSE, latest) - now;
    if (wait <= 0) return;
    await new Promise((resolve) => setTimeout(resolve, wait));
  }
};
