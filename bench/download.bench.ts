/*
 * Sets the time of the first download, measured by `downloadPage` in a browser, against receiving
 * and writing the same rows one after the other.
 */
import { it } from 'vitest';
import type { Measured } from './downloadPage';
import { measureInBrowser } from './inBrowser';
import { middleOf, report } from './measure';

/**
 * Takes the middle of times in ms, so a middle of 12,340 becomes "12.3 s".
 */
const seconds = (times: readonly number[]): string => `${(middleOf(times) / 1000).toFixed(1)} s`;

it('measures the first download of the large demo company', async () => {
  // In the first round, the stand-in back office still has to create its replies. Later they are cached.
  const [, ...rounds] = await measureInBrowser<Measured>('downloadPage', 4);
  // If a download takes 12 s, receiving 8 s and writing 4 s, the ratio is 1. It falls below 1 when
  // the download receives and writes at the same time.
  const ratios = rounds.map(({ downloaded, received, written }) => downloaded / (received + written));
  report('first download, against receiving the same rows and then writing them', middleOf(ratios), 'x', 1.2);
  report('longest time that the page was held up', middleOf(rounds.map(({ longest }) => longest)), 'ms', 100);
  const [downloaded, written, received] = (['downloaded', 'written', 'received'] as const).map((part) =>
    seconds(rounds.map((round) => round[part])),
  );
  console.log(`  ${downloaded} against ${written}; receiving and parsing the replies only: ${received}`);
}, 900_000);
