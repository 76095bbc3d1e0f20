import { report } from '@/platform/report';

/** Global events by name. */

type EventHandler = (payload: unknown) => void;

const handlers = new Map<number, { name: string; handler: EventHandler }>();
let lastId = 0;

const addEventListener = (name: string, handler: EventHandler): number => {
  lastId += 1;
  handlers.set(lastId, { name, handler });
  return lastId;
};

/** A listener that throws stops neither the emitter nor the other listeners. */
const emit = (name: string, payload?: unknown): void => {
  for (const entry of [...handlers.values()]) {
    if (entry.name !== name) continue;
    try {
      entry.handler(payload);
    } catch (error) {
      report(error, `handling the event ${name}`);
    }
  }
};

/** Computes the payload only if there is a listener. */
const emitWith = (name: string, payload: () => unknown): void => {
  if ([...handlers.values()].some((entry) => entry.name === name)) emit(name, payload());
};

export const EventBus = {
  addEventListener,
  onEventListener: addEventListener,
  removeEventListener: (id: number): void => {
    handlers.delete(id);
  },
  emit,
  emitWith,
  emitEvent: emit,
};
