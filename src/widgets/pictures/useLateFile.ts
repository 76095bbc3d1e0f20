import { useEffect, useState } from 'react';

/** A path, on Android with its scheme. */
const FILE = /^(file:\/\/)?\//;

/** When a picture is looked for again, in milliseconds. */
const PAUSES = [1000, 3000, 9000];

/**
 * Downloaded pictures come behind the data that name them: an `Image` whose file isn't here yet is drawn anew, a few
 * times. `draft` is its key.
 */
export const useLateFile = (link: string) => {
  const [drafts, setDrafts] = useState(0);
  const [isMissing, setIsMissing] = useState(false);
  const pause = isMissing && FILE.test(link) ? PAUSES[drafts] : undefined;
  useEffect(() => {
    if (pause === undefined) return;
    const timer = setTimeout(() => {
      setDrafts((before) => before + 1);
      setIsMissing(false);
    }, pause);
    return () => clearTimeout(timer);
  }, [pause]);
  return { draft: drafts, onError: () => setIsMissing(true) };
};
