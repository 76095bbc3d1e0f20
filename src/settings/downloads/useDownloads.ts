/*
 * Runs downloads and keeps the progress of each under its name, so that several can run side by
 * side. `start` checks the connection, shows a first progress, waits for the fetch and clears the
 * progress before it reports success or offers to retry.
 */
import { useState } from 'react';
import { NO } from '@/foundation/constants/values';
import { notify, offerToRetry } from '@/foundation/messages';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { ownTexts } from '@/foundation/texts/ownTexts';
import { useIsConnected } from '@/navigation/useIsConnected';
import type { OnProgress, Progress } from '@/server/sync/steps';
import { useLatest } from '@/widgets/useLatest';

const own = ownTexts({
  en: {
    missing: 'Not downloaded: @names. Your earlier data is still here.',
    failed: 'Some data was not downloaded. Your earlier data is still here.',
  },
  zh: {
    missing: '以下资料未能下载：@names。原有资料仍然保留。',
    failed: '部分资料未能下载。原有资料仍然保留。',
  },
});

/** Returns `YES`, `NO`, or the names of the parts that failed. */
export type Fetch = (onProgress: OnProgress) => Promise<string | readonly string[]>;

/**
 * Of the strings, only `NO` means failure. A list names what failed, so an empty one means
 * success.
 */
const isComplete = (answer: string | readonly string[]): boolean =>
  typeof answer === 'string' ? answer !== NO : answer.length === 0;

const failureText = (answer: string | readonly string[]): string =>
  typeof answer === 'string' ? own('failed') : own('missing', { names: answer.join(', ') });

/** Downloads started from a settings screen, by name. */
export const useDownloads = () => {
  const isConnected = useIsConnected();
  const [running, setRunning] = useState<Readonly<Record<string, Progress | undefined>>>({});

  const start = useLatest(async (name: string, fetch: Fetch): Promise<void> => {
    const texts = currentLanguage.language();
    // Goes through `start` and not straight to `fetch`, so that a retry passes the connection
    // check and shows its progress too.
    const again = () => start(name, fetch);
    if (!isConnected) return offerToRetry(texts.not_connected, again);
    // Builds on the latest state, as another download may have reported since this one began.
    // `undefined` marks the download as ended.
    const show = (progress: Progress | undefined) =>
      setRunning((others) => ({ ...others, [name]: progress }));
    // Shown before the fetch reports anything, so that the download counts as running at once.
    show({ share: 0, name: '', ended: 0, parts: 1 });
    const answer = await fetch(show);
    show(undefined);
    if (isComplete(answer)) return notify(texts.update_success);
    return offerToRetry(failureText(answer), again);
  });
  return { running, start };
};
