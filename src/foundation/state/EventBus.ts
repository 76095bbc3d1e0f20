import { report } from '@/platform/report';

/** The process-wide named events by which modules tell each other of changes. */

type EventHandler = (payload: unknown) => void;

const handlers = new Map<number, { name: string; handler: EventHandler }>();
let lastId = 0;

const addEventListener = (name: string, handler: EventHandler): number => {
  lastId += 1;
  handlers.set(lastId, { name, handler });
  return lastId;
};

/** Whoever tells goes on, and so do the other listeners, whatever one of them makes of it. */
const emit = (name: string, payload?: unknown): void => {
  for (const entry of [...handlers.values()]) {
    if (entry.name !== name) continue;
    try {
      entry.handler(payload);
    } catch (error) {
      report(error, `telling of ${name}`);
    }
  }
};

/** Works out the payload only when somebody listens. */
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
