import { useEffect, useState } from 'react';

/** Matches local paths; on Android they start with the scheme. */
const FILE = /^(file:\/\/)?\//;

/** Delays before each new attempt, in ms. */
const PAUSES = [1000, 3000, 9000];

/**
 * Pictures are downloaded after the data that refers to them. An `Image` whose file doesn't exist yet is
 * mounted again a few times, with `draft` as its key.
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
