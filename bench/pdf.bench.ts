/*
 * Has the browser run `measure` of the PDF page once and reports the median of its rounds.
 */
import { it } from 'vitest';
import { measureInBrowser } from './inBrowser';
import { middleOf, report } from './measure';

it('measures the conversion of a long document to a PDF', async () => {
  const [times = []] = await measureInBrowser<number[]>('pdfPage', 1);
  report('an order of 300 lines as a PDF', middleOf(times), 'ms', 2000);
}, 300_000);
