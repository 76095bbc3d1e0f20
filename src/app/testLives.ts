import { AsyncLocalStorage } from 'node:async_hooks';
import { vi } from 'vitest';
import type { PageChanges, SavedFile } from '@/platform/browserFiles/savedPages';

/** Opens the app on a simulated device, which keeps what was saved while the app is closed. */
export interface Device {
  texts: ReadonlyMap<string, string>;
  /** The saved pages of each database file. */
  files: ReadonlyMap<string, SavedFile>;
  /** The browser can't save database files. */
  isFull: boolean;
}

export const newDevice = (): Device => ({ texts: new Map(), files: new Map(), isFull: false });

interface End {
  /** Closes the app at this step. Steps are commits, stored texts, requests and replies. */
  readonly closesAt?: number;
  /** From this step on the device is full. */
  readonly fullFrom?: number;
}

interface Life {
  readonly step: () => void;
  isOver: boolean;
  /**
   * Requests of the REST API. They carry no time, so the server can't ignore one that arrives after a newer one.
   * Opening the app again takes real devices longer than these requests take.
   */
  readonly untimed: Promise<unknown>[];
}

/** One run of the app. After it is closed, it sends no requests and receives no replies. */
const lives = new AsyncLocalStorage<Life>();
const never = new Promise<never>(() => {});
const ask = globalThis.fetch;

const stepTogether = async (): Promise<void> => {
  const life = lives.getStore();
  life?.step();
  if (life?.isOver) await never;
};

globalThis.fetch = async (...request) => {
  await stepTogether();
  const asked = ask(...request);
  if (String(request[0]).includes('/v1/')) lives.getStore()?.untimed.push(asked);
  const answer = await asked;
  await stepTogether();
  return answer;
};

const NEVER_SAVED: SavedFile = { pages: [], loose: 0 };

const withChanges = (before = NEVER_SAVED, { pages, length }: PageChanges): SavedFile => {
  const now = [...before.pages];
  for (const [number, page] of pages) now[number] = page;
  now.length = length;
  return { ...before, pages: now };
};

/** Opens the app on a device, uses it and closes it. Returns the number of steps. */
export const live = async (
  device: Device,
  use: () => Promise<unknown>,
  { closesAt = Infinity, fullFrom = Infinity }: End = {},
): Promise<number> => {
  vi.resetModules();
  let steps = 0;
  vi.doMock('@/platform/browserFiles/savedPages', () => ({
    canSave: () => true,
    checkSavedPages: async () => {},
    isClosed: async () => false,
    watchSavedPages: () => {},
    packPages: async () => {},
    loadPages: async (name: string) => {
      const saved = device.files.get(name) ?? NEVER_SAVED;
      return { ...saved, pages: [...saved.pages] };
    },
    savePages: async (changesNow: () => ReadonlyMap<string, PageChanges>, save: number) => {
      const changed = changesNow();
      await new Promise(setImmediate);
      if (life.isOver) await never;
      if (device.isFull) throw new Error('The device is full');
      const saved = [...changed].map(
        ([name, changes]) => [name, { ...withChanges(device.files.get(name), changes), save }] as const,
      );
      device.files = new Map([...device.files, ...saved]);
    },
  }));
  const { deviceStore } = await import('@/platform/deviceStore');
  const { onActiveData } = await import('@/storage/files/activeStore');
  for (const [key, text] of device.texts) deviceStore.set(key, text);

  let close = (): void => {};
  const closed = new Promise<void>((resolve) => {
    close = resolve;
  });
  const end = (): void => {
    if (life.isOver) return;
    life.isOver = true;
    device.texts = new Map(deviceStore.keys().map((key) => [key, deviceStore.get(key) ?? '']));
    close();
  };
  const step = (): void => {
    if (life.isOver) return;
    steps += 1;
    if (steps === fullFrom) device.isFull = true;
    if (steps === closesAt) end();
  };
  const life: Life = { step, isOver: false, untimed: [] };
  onActiveData(step);
  const { set } = deviceStore;
  deviceStore.set = (key, text) => {
    set(key, text);
    step();
  };
  const { flush } = await import('@/platform/sqlite');
  const workAndSave = async () => {
    await use();
    await flush().catch(() => {});
  };
  await Promise.race([lives.run(life, workAndSave), closed]);
  end();
  await Promise.allSettled(life.untimed);
  return steps;
};

/** Pseudorandom numbers from 0 to 1, reproducible by seed. */
export const randomFrom = (seed: number): (() => number) => {
  let state = seed;
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), state | 1);
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61);
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
};
