import { UNSAVED } from '../deviceId';
import { deviceStore } from '../deviceStore';
import type { PageChanges } from './savedPages';

/**
 * Keeps changes of database files in the device store while IndexedDB is full or closed. There is room for the
 * entries of many days. README.md explains why this is safe.
 */

/** In characters. Browsers limit the device store to 5 million, and its other texts need space too. */
const MOST = 3_500_000;

const keyOf = (file: string): string => UNSAVED + file;

/** The save on which changes are based, and a later attempt. After any other save, they would damage the file. */
interface Base {
  readonly save?: number;
  readonly tried?: number;
}

interface Heading extends Base {
  readonly length: number;
  readonly numbers: readonly number[];
}

/** Throws if the changes are too large. */
export const putInReserve = (file: string, { pages, length }: PageChanges, base: Base): void => {
  const kept = [...pages].filter(([number]) => number < length);
  const others = deviceStore.keys().filter((key) => key.startsWith(UNSAVED) && key !== keyOf(file));
  const taken = others.reduce((sum, key) => sum + (deviceStore.get(key)?.length ?? 0), 0);
  if (kept.reduce((sum, [, page]) => sum + page.length, taken) > MOST) {
    throw new Error('The changes are too large for the reserve');
  }
  const heading: Heading = { ...base, length, numbers: kept.map(([number]) => number) };
  // Much faster than with the spread operator.
  const bytes = kept.map(([, page]) => String.fromCharCode.apply(null, page as unknown as number[])).join('');
  deviceStore.set(keyOf(file), `${JSON.stringify(heading)}\n${bytes}`);
};

export const clearReserve = (file: string): void => deviceStore.remove(keyOf(file));

/** `undefined` if there are none, or if they have been saved since. */
export const readReserve = (file: string, pageSize: number, save?: number): PageChanges | undefined => {
  const text = deviceStore.get(keyOf(file));
  if (!text) return undefined;
  const start = text.indexOf('\n') + 1;
  const heading: Heading = JSON.parse(text.slice(0, start));
  const isBase = heading.save === save || (save !== undefined && heading.tried === save);
  if (!isBase) return undefined;
  const pageAt = (place: number): Uint8Array => {
    const page = new Uint8Array(pageSize);
    const from = start + place * pageSize;
    for (let at = 0; at < pageSize; at += 1) page[at] = text.charCodeAt(from + at);
    return page;
  };
  return {
    length: heading.length,
    pages: new Map(heading.numbers.map((number, place) => [number, pageAt(place)])),
  };
};
