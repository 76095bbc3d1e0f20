/*
 * Runs `watchNetwork` against a simulated browser and fake timers, and records what arrives on the
 * event bus. The single test follows one connection from online to offline and back.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { EVENT_NETWORK_LISTENER } from '@/foundation/constants/events';
import { EventBus } from '@/foundation/state/EventBus';
import { watchNetwork } from './network';

const browser = new EventTarget();
const line = { onLine: true };
/**
 * The property changes before the event, so a handler that reads `navigator.onLine` already finds
 * the new state.
 */
const turn = (onLine: boolean) => {
  line.onLine = onLine;
  browser.dispatchEvent(new Event(onLine ? 'online' : 'offline'));
};

beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal('navigator', line);
  vi.stubGlobal('window', browser);
  vi.stubGlobal('document', new EventTarget());
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test('reports each state after a second and, while offline, checks again every five seconds', async () => {
  const told: unknown[] = [];
  const listener = EventBus.addEventListener(EVENT_NETWORK_LISTENER, (state) =>
    told.push((state as { isConnected: boolean }).isConnected),
  );
  const stop = watchNetwork(() => {});
  await vi.advanceTimersByTimeAsync(900);
  expect(told).toEqual([]);
  await vi.advanceTimersByTimeAsync(10_000);
  expect(told).toEqual([true]);

  turn(false);
  // Stops 100 ms short of the first repeated check.
  await vi.advanceTimersByTimeAsync(4_900);
  expect(told).toEqual([true, false]);
  // The browser doesn't report this change. A check finds it, and then the checks stop.
  line.onLine = true;
  // That check first publishes the last known state, hence the second false, and then the state it
  // has just read, which is true.
  await vi.advanceTimersByTimeAsync(60_000);
  expect(told).toEqual([true, false, false, true]);

  stop();
  EventBus.removeEventListener(listener);
});
