/*
 * Registers a throwing listener before a recording one, and expects the payload to reach the
 * second.
 */
import { expect, it, vi } from 'vitest';
import { EventBus } from './EventBus';

it('calls the other listeners when one throws', () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const heard: unknown[] = [];
  const fail = () => {
    throw new Error('a listener that fails');
  };
  const ids = [fail, (payload: unknown) => heard.push(payload)].map((handler) =>
    EventBus.addEventListener('saved', handler),
  );
  EventBus.emit('saved', 7);
  // The listeners live in a module-wide map and would otherwise stay registered.
  for (const id of ids) EventBus.removeEventListener(id);
  expect(heard).toEqual([7]);
});
