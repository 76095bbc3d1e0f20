/*
 * Checks how stock figures are written, with and without the mirroring flags, and which warehouse
 * rows are shown for a selection. The flags are shared module state, so they are cleared after
 * each test to keep one case from affecting the next.
 */
import { afterEach, expect, it } from 'vitest';
import { clearFlags, type FeatureFlags, flags } from '@/foundation/state/flags';
import { getQuantity, getWarehouseStock, type WarehouseStock, wholeQuantity } from './warehouseStock';

const MIRRORED = { app_mirror_quantity: '1' };

afterEach(() => {
  clearFlags();
});

// Whole units are cut, not rounded: 5.5 reads 5. The rule's limit itself is not enough, so with a
// rule of 10 a stock of 10 reads N and 11 reads A.
it.each<[FeatureFlags, number | string | null, string, string]>([
  [{}, 5, '5', '5'],
  [{}, 5.5, '5.50', '5'],
  [{}, -1.234, '-1.23', '-1'],
  [{}, null, '-', '0'],
  [MIRRORED, 0, 'N', 'N'],
  [{ ...MIRRORED, app_mirror_quantity_rule: 99999999 }, 0.5, 'A', 'A'],
  [{ ...MIRRORED, app_mirror_quantity_rule: 10 }, 10, 'N', 'N'],
  [{ ...MIRRORED, app_mirror_quantity_rule: 10 }, 11, 'A', 'A'],
])('with %j a stock of %j reads %s, in whole units %s', (switched, value, exact, whole) => {
  Object.assign(flags, switched);
  expect([getQuantity(value), wholeQuantity(value)]).toEqual([exact, whole]);
});

it('shows each selected warehouse once, unless it is inactive', () => {
  const stock = (uniqueCode: string, wh_code: string, active_status = 1) =>
    ({ uniqueCode, wh_code, active_status }) as WarehouseStock;
  const wh_stock = [
    stock('1', 'HQ'),
    stock('1', 'HQ'),
    stock('2', 'VAN'),
    stock('3', 'OLD', 0),
    stock('4', 'JB'),
  ];
  // The result keeps the order of the stock rows, not of the codes: asking for OLD, JB, HQ gives
  // HQ, JB.
  const shown = (codes: string[]) => getWarehouseStock({ wh_stock }, codes).map((row) => row.wh_code);
  expect([shown(['OLD', 'JB', 'HQ']), shown([])]).toEqual([['HQ', 'JB'], []]);
});
