import { AsyncLocalStorage } from 'node:async_hooks';
import { vi } from 'vitest';

/** Opens the app on a simulated device, which keeps its data while the app is closed. */
export interface Device {
  texts: ReadonlyMap<string, string>;
  /** The pages of each database file. */
  files: ReadonlyMap<string, Uint8Array[]>;
}

/** A device with databases for these companies. */
export const newDevice = (...companies: string[]): Device => ({
  texts: new Map(),
  files: new Map(['serimaju', ...companies].map((company) => [`${company}.realm`, []])),
});

interface End {
  /** Closes the app at this step. Steps are commits, stored texts, requests and replies. */
  readonly closesAt?: number;
  /** From this step on the device is full, and commits fail. */
  readonly fullFrom?: number;
}

/** One run of the app. After it is closed, it sends no requests and receives no replies. */
const lives = new AsyncLocalStorage<{ step: () => void; isOver: boolean }>();
const never = new Promise<never>(() => {});
const ask = globalThis.fetch;

const stepTogether = async (): Promise<void> => {
  const life = lives.getStore();
  life?.step();
  if (life?.isOver) await never;
};

globalThis.fetch = async (...request) => {
  await stepTogether();
  const answer = await ask(...request);
  await stepTogether();
  return answer;
};

/** Opens the app on a device, uses it and closes it. Returns the number of steps. */
export const live = async (
  device: Device,
  use: () => Promise<unknown>,
  { closesAt = Infinity, fullFrom = Infinity }: End = {},
): Promise<number> => {
  vi.resetModules();
  let steps = 0;
  vi.doMock('@/platform/browserFiles/pageFiles', async (original) => ({
    ...(await original<object>()),
    flush: async () => {
      if (steps >= fullFrom) throw new Error('The device is full');
    },
  }));
  const { deviceStore } = await import('@/platform/deviceStore');
  const { addFile, findFile } = await import('@/platform/browserFiles/pageFiles');
  const { onActiveData } = await import('@/storage/files/activeStore');
  for (const [key, text] of device.texts) deviceStore.set(key, text);
  for (const [name, pages] of device.files) addFile(name, [...pages]);

  const keepFiles = (): void => {
    const names = [...device.files.keys()];
    device.files = new Map(names.map((name) => [name, [...(findFile(name)?.pages ?? [])]]));
  };
  const keepTexts = (): void => {
    device.texts = new Map(deviceStore.keys().map((key) => [key, deviceStore.get(key) ?? '']));
  };

  let close = (): void => {};
  const closed = new Promise<void>((resolve) => {
    close = resolve;
  });
  const end = (): void => {
    if (life.isOver) return;
    life.isOver = true;
    keepTexts();
    if (steps < fullFrom) keepFiles();
    close();
  };
  const step = (): void => {
    if (life.isOver) return;
    steps += 1;
    if (steps === fullFrom) keepFiles();
    if (steps === closesAt) end();
  };
  const life = { step, isOver: false };
  onActiveData(step);
  const { set } = deviceStore;
  deviceStore.set = (key, text) => {
    set(key, text);
    step();
  };
  await Promise.race([lives.run(life, use), closed]);
  end();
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
