/** Long work in the background waits while the user types: on a slow phone his letters would come late. */

const PAUSE = 400;
/** Nobody types for ever, but a scanner may. */
const LONGEST = 5000;

let lastKey = Number.NEGATIVE_INFINITY;

export const noteTyping = (): void => {
  lastKey = Date.now();
};

export const untilNobodyTypes = async (): Promise<void> => {
  const latest = Date.now() + LONGEST;
  for (;;) {
    const now = Date.now();
    const wait = Math.min(lastKey + PAUSE, latest) - now;
    if (wait <= 0) return;
    await new Promise((resolve) => setTimeout(resolve, wait));
  }
};
