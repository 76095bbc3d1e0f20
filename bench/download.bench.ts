import { it } from 'vitest';
import type { Measured } from './downloadPage';
import { measureInBrowser } from './inBrowser';
import { report } from './measure';

it('measures the first download of the large demo company', async () => {
  const result = await measureInBrowser('bench', 'downloadPage');
  if (typeof result === 'string') throw new Error(result);
  const { downloaded, alone, longest } = result as Measured;
  report('first download, against writing the same rows alone', downloaded / alone, 'x', 2);
  report('longest time that the page was held up', longest, 'ms', 100);
  console.log(`  ${(downloaded / 1000).toFixed(1)} s against ${(alone / 1000).toFixed(1)} s`);
}, 600_000);
