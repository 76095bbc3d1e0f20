/*
 * Reads the vertical positions back out of a filled label and checks the date beside them.
 */
import { expect, it } from 'vitest';
import { zebraLabel } from './zebraLabel';

it('places each line below the one before, and the totals below all', () => {
  const line = { item: '1. Tea', price: 'RM5.00 x 2PCS', total: 'RM10.00' };
  const label = zebraLabel([line, line], { docdate: '2026-03-05', doc: 'Invoice' });
  const places = [...label.matchAll(/\^FO\d+,(\d+)\^FD(1\. Tea|RM5\.00 x 2PCS|RM10\.00|Total:)/g)];
  // Two lines end at 195 + 2 × 40 = 275, so the total stands 20 lower, at 295.
  expect(places.map(([, top, text]) => [Number(top), text])).toEqual([
    [195, '1. Tea'],
    [215, 'RM5.00 x 2PCS'],
    [215, 'RM10.00'],
    [235, '1. Tea'],
    [255, 'RM5.00 x 2PCS'],
    [255, 'RM10.00'],
    [295, 'Total:'],
  ]);
  expect(label).toContain('Invoice Date: 2026-03-05');
});
