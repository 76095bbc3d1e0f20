/** Barcode scanners type like a keyboard, into whatever field has the focus. They are told by their speed. */

const LEAST_KEYS = 8;

/** Between two keys of a scanner, in ms. Users are slower. */
export const LONGEST_GAP = 50;

/** Keys that followed each other at a scanner's speed, each of which made the text longer. */
export interface Burst {
  readonly keys: number;
  /** When the last of them was pressed, if the system tells it. */
  readonly lastAt: number | undefined;
  /** The field's text before the first of them. */
  readonly before: string;
  /** The text with the last of them, as the system told it. */
  readonly typed: string;
}

const goesOn = (burst: Burst, shown: string, typed: string, at = 0): boolean =>
  at - (burst.lastAt ?? at) < LONGEST_GAP && typed.length > Math.min(shown.length, burst.typed.length);

/** Call it for each key, with the text that the field had. The first key may replace selected text. */
export const withKey = (burst: Burst | undefined, shown: string, typed: string, at?: number): Burst =>
  burst && goesOn(burst, shown, typed, at)
    ? { ...burst, keys: burst.keys + 1, lastAt: at, typed }
    : { keys: 1, lastAt: at, before: shown, typed };

export const isScan = (burst: Burst | undefined): boolean => burst !== undefined && burst.keys >= LEAST_KEYS;
