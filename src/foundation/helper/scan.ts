/** Barcode scanners type like a keyboard, into whatever field has the focus. They are told by their speed. */

const LEAST_KEYS = 8;

/** Between two keys of a scanner, in ms. Users are slower. */
export const LONGEST_GAP = 50;

/** Keys that followed each other at a scanner's speed. */
export interface Burst {
  readonly keys: number;
  readonly lastAt: number;
  /** The field's text before the first of them. */
  readonly before: string;
}

const goesOn = (burst: Burst | undefined, at: number): burst is Burst =>
  burst !== undefined && at - burst.lastAt < LONGEST_GAP;

/** Call it for each key, with its time and the text that the field had. */
export const withKey = (burst: Burst | undefined, at: number, text: string): Burst =>
  goesOn(burst, at) ? { ...burst, keys: burst.keys + 1, lastAt: at } : { keys: 1, lastAt: at, before: text };

export const isScan = (burst: Burst | undefined): boolean => burst !== undefined && burst.keys >= LEAST_KEYS;

/** Whether Enter at this time only ends a scan. */
export const endsScan = (burst: Burst | undefined, at: number): boolean => isScan(burst) && goesOn(burst, at);
