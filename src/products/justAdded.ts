import { hostSlot } from '@/widgets/host/hostSlot';

/** What was added last, for the search to tell when it comes back into view. */

const SHOWN = 3000;

const added = hostSlot<string>();
let timer: ReturnType<typeof setTimeout> | undefined;

/** Gone again after three seconds, whoever shows it by then. */
export const tellAdded = (text: string): void => {
  clearTimeout(timer);
  timer = setTimeout(() => added.put(undefined), SHOWN);
  added.put(text);
};

export const useJustAdded = added.useContent;
