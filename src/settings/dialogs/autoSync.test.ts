/*
 * Runs the steps of each row, one after the other, on the state that `readAutoSync` gives, then
 * checks the text, the restart mark and the stored strings. The rows without steps also show that
 * reading stores nothing.
 */
import { beforeEach, expect, test } from 'vitest';
import { deviceStore } from '@/platform/deviceStore';
import { type AutoSync, changeInterval, intervalText, readAutoSync, switchAutoSync } from './autoSync';

beforeEach(deviceStore.clear);

const on = (state: AutoSync) => switchAutoSync(state, true);
const off = (state: AutoSync) => switchAutoSync(state, false);
/**
 * Returns a step, so that it fits in a row beside `on` and `off`.
 */
const to = (minutes: number) => (state: AutoSync) => changeInterval(state, minutes);

test.each([
  ['nothing', {}, [], '00 hrs 30 min', false, [undefined, undefined]],
  ['nothing, while it is on', { autoSyncSettings: '1' }, [], '00 hrs 15 min', false, ['1', undefined]],
  ['switched on', {}, [on], '00 hrs 30 min', true, ['1', '1800']],
  ['switched on and off', {}, [on, off], '00 hrs 30 min', false, ['0', '1800']],
  ['the longest time', {}, [on, to(600)], '10 hrs 00 min', true, ['1', '36000']],
  ['the shortest time, then switched off', {}, [on, to(15), off], '00 hrs 15 min', false, ['0', '900']],
])(
  '%s: shows and stores the interval, and detects when a restart is needed',
  (_, known, steps, text, restarts, stored) => {
    // The known values must be stored before `readAutoSync` runs, as it reads them once for the
    // first state.
    for (const [key, value] of Object.entries(known)) deviceStore.set(key, value);
    const state = steps.reduce((before, step) => step(before), readAutoSync());
    expect([intervalText(state.seconds), state.needsRestart]).toEqual([text, restarts]);
    // A key that was never stored compares as `undefined`, even if the store answers with null.
    expect(['autoSyncSettings', 'autoSyncInterval'].map((key) => deviceStore.get(key) ?? undefined)).toEqual(
      stored,
    );
  },
);
