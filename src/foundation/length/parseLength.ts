/** Parses lengths such as 15'8 1/2", 73 3/4", 15-8 and 6740mm. */

export const METERS_PER_FOOT = 0.3048;
export const INCHES_PER_FOOT = 12;

const METRES: Readonly<Record<string, number>> = {
  m: 1,
  cm: 1e-2,
  mm: 1e-3,
  um: 1e-6,
  nm: 1e-9,
  pm: 1e-12,
  km: 1000,
};

const INCHES_AS_FRACTION = /^([+-]?\d+)\/(\d+)"$/;
const NUMBER = /^([+-]? *(?:\d+\.?\d*|\.\d+)(?:e[+-]?\d+)?)(.*)$/i;
const INCHES = /^(?:"| *in)$/i;
const MORE_INCHES = /^ +(\d+)\/(\d+)"$/;
const METRIC = /^ *([a-z]?m)$/i;
const FEET = /^('| *ft|-| +-?) *(.*)$/i;
const INCHES_AFTER_FEET = /^(?:(\d+\.?\d*)|(?:(\d+) +)?(\d+)\/(\d+))(?:"| *in)?$/;

/** In feet or metres, as entered, to avoid rounding errors. */
interface Length {
  readonly size: number;
  /**
   * Unset means feet, which also holds for a number without a unit.
   */
  readonly isMetric?: boolean;
}

/**
 * For `8 1/2"` this gives 8 + 1/2 = 8.5. Text that doesn't match leaves the numerator undefined,
 * so the result is NaN.
 */
const inchesAfterFeet = (text: string): number => {
  const [, decimal, whole = 0, numerator, denominator] = INCHES_AFTER_FEET.exec(text) ?? [];
  return decimal === undefined ? Number(whole) + Number(numerator) / Number(denominator) : Number(decimal);
};

const parse = (text: string): Length => {
  const fraction = INCHES_AS_FRACTION.exec(text);
  if (fraction) return { size: Number(fraction[1]) / Number(fraction[2]) / INCHES_PER_FOOT };

  const [, digits, rest = ''] = NUMBER.exec(text) ?? [];
  if (digits === undefined) return { size: Number.NaN };
  const number = Number(digits.replaceAll(' ', ''));
  // Taken from the text because the number may be -0: `-0'6"` must give -0.5, not 0.5.
  const sign = text.startsWith('-') ? -1 : 1;
  if (rest === '') return { size: number };
  if (INCHES.test(rest)) return { size: number / INCHES_PER_FOOT };

  // Must come before `FEET`, which would read `73 3/4"` as 73 feet and 3/4 inch instead of 73.75 /
  // 12 = 6.146 feet.
  const more = MORE_INCHES.exec(rest);
  if (more) return { size: (number + (sign * Number(more[1])) / Number(more[2])) / INCHES_PER_FOOT };

  const metres = METRES[METRIC.exec(rest)?.[1]?.toLowerCase() ?? ''];
  if (metres !== undefined) return { size: number * metres, isMetric: true };

  const [, separator, inches = ''] = FEET.exec(rest) ?? [];
  if (separator === undefined) return { size: Number.NaN };
  // `15'` is complete, but `15-` still lacks its inches.
  if (inches === '') return { size: separator.includes('-') ? Number.NaN : number };
  // `15'8 1/2"` gives 15 + 8.5 / 12 = 15.708. The sign makes the inches of a negative length count
  // downwards, too.
  return { size: number + (sign * inchesAfterFeet(inches)) / INCHES_PER_FOOT };
};

/** Treats a division by zero as invalid. */
const read = (text: unknown): Length => {
  const length = typeof text === 'string' ? parse(text.trim()) : undefined;
  return length && Number.isFinite(length.size) ? length : { size: Number.NaN };
};

export const feetIn = (text: unknown): number => {
  const { size, isMetric } = read(text);
  return isMetric ? size / METERS_PER_FOOT : size;
};

/**
 * A number without a unit counts as feet here, too: "10" gives 3.048. Invalid text and values that
 * aren't strings give NaN.
 */
export const metresIn = (text: unknown): number => {
  const { size, isMetric } = read(text);
  return isMetric ? size : size * METERS_PER_FOOT;
};
