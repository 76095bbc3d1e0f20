import { untilNobodyTypes } from './typing';

/** In ms. Gives the first screen time to render. */
const AFTERWARDS = 2000;

/** Resolves when the app has started and the user is not typing. For work that prepares what opens later. */
export const untilIdle = async (): Promise<void> => {
  await new Promise((resolve) => setTimeout(resolve, AFTERWARDS));
  await untilNobodyTypes();
  // Safari doesn't support it.
  if (typeof requestIdleCallback === 'function') await new Promise((resolve) => requestIdleCallback(resolve));
};
