/*
 * Checks that a statement needs both the flag to be on and the user's role not to be excluded.
 */
import { expect, it } from 'vitest';
import { flags } from '@/foundation/state/flags';
import { deviceStore } from '@/platform/deviceStore';
import { canSeeStatement } from './canSeeStatement';

it.each([
  ['1', undefined, true],
  ['0', undefined, false],
  ['1', { 3: ['ageing_report'] }, true],
  ['1', { 2: [] }, true],
  ['1', { 2: ['customer', 'ageing_report'] }, false],
  ['0', { 2: [] }, false],
])('reports %s, excluded for roles %j', (app_aging_report, app_role_exclude, isAllowed) => {
  deviceStore.set('api', 'Statements');
  deviceStore.set('salesperson_id', '7');
  // The role stays 2 in each case, so an exclusion for role 3 must have no effect.
  deviceStore.set('role_id', '2');
  Object.assign(flags, { app_aging_report, app_role_exclude });
  expect(canSeeStatement()).toBe(isAllowed);
});
