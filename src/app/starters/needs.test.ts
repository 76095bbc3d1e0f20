/*
 * Checks which settings make role 3 choose a warehouse.
 */
import { expect, test } from 'vitest';
import type { FlagValue } from '@/foundation/state/flags';
import { needsWarehouse } from './needs';

// Exempt roles may come as an array or an object, but must be numbers: '3' doesn't exempt role 3.
test.each<[setting: FlagValue | undefined, isNeeded: boolean]>([
  [undefined, false],
  [{}, false],
  [{ wh_first: '1' }, true],
  [{ wh_first: '1', exclude: [1, 3] }, false],
  [{ wh_first: '1', exclude: { 1: 3 } }, false],
  [{ wh_first: '1', exclude: ['3'] }, true],
  [{ exclude: [1] }, false],
])('asks role 3 for a warehouse with %j: %s', (app_warehouse, isNeeded) => {
  expect(needsWarehouse(3, { app_warehouse })).toBe(isNeeded);
});
