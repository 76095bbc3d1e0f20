/*
 * Builds one set of converters per source unit, with nested keys that name the target unit and the
 * style. `from` receives the length of the source unit in metres, and its converters scale by the
 * ratio of both units before they round and add a suffix. The styles in feet share one conversion
 * to feet, and `written` guards them all against lengths that aren't finite. Alias keys point to
 * the same objects.
 */
import { INCHES_PER_FOOT, METERS_PER_FOOT } from '@/foundation/length/parseLength';
import { roundedHalfUp } from '@/foundation/length/roundedHalfUp';

/**
 * Converts lengths to text in another unit. For example, `formatLength.MM.to.FEET.IN.FRAC(16)(6740)` returns
 * 22' 1 3/8".
 */

/** Texts after the feet and after the inches. */
type Marks = readonly [string, string];

/** Returns `NaN` if the length isn't a finite number. */
type LengthWriter = (length: number) => string | number;

const USUAL_MARKS: Marks = ["' ", '"'];
const USUAL_DENOMINATOR = 16;

const written =
  (write: (length: number) => string): LengthWriter =>
  (length) =>
    Number.isFinite(length) ? write(length) : Number.NaN;

const isMarks = (marks: unknown): marks is Marks =>
  Array.isArray(marks) && marks.length === 2 && marks.every((mark) => typeof mark === 'string');

/** Without trailing zeros. */
const decimal = (value: number, digits: number): string => String(Number(roundedHalfUp(value, digits)));

const feetAndInches = (feet: number, inches: string, isNegative: boolean, marks: unknown): string => {
  // Anything other than a pair of strings is ignored in favour of the usual marks.
  const [footMark, inchMark] = isMarks(marks) ? marks : USUAL_MARKS;
  return `${isNegative ? '-' : ''}${feet}${footMark}${inches}${inchMark}`;
};

const decimalInches =
  (digits = 0, marks?: unknown) =>
  (length: number): string => {
    // The sign is removed first and put back as text. So -5.5 feet gives 5 feet and 6 inches with
    // a minus in front, where rounding down would give -6 feet.
    const feet = Math.trunc(Math.abs(length));
    // Rounding can reach a full foot: 5.99 feet leaves 11.88 inches, which becomes 12 without
    // decimals. The check below then writes 6' 0" instead of 5' 12".
    const inches = decimal(INCHES_PER_FOOT * (Math.abs(length) - feet), digits);
    return Number(inches) === INCHES_PER_FOOT
      ? feetAndInches(feet + 1, '0', length < 0, marks)
      : feetAndInches(feet, inches, length < 0, marks);
  };

/**
 * Halves both numbers while they are even, so 6/16 becomes 3/8.
 */
const reduced = (numerator: number, denominator: number): string =>
  numerator % 2 === 0 && denominator % 2 === 0
    ? reduced(numerator / 2, denominator / 2)
    : `${numerator}/${denominator}`;

const fractionalInches =
  (denominator = USUAL_DENOMINATOR, marks?: unknown) =>
  (length: number): string => {
    // Zero, negative and infinite denominators fall back to sixteenths, which also avoids a
    // division by zero below.
    const parts = Number.isFinite(denominator) && denominator >= 1 ? denominator : USUAL_DENOMINATOR;
    // Rounding in fractions of an inch first avoids a carry later.
    const all = Math.round(Math.abs(length) * INCHES_PER_FOOT * parts);
    // For 6740 mm in sixteenths, `all` is 4246. That is 265 inches with 6 sixteenths left, and 265
    // inches are 22 feet and 1 inch.
    const inches = Math.floor(all / parts);
    const rest = all - inches * parts;
    const fraction = rest === 0 ? '' : ` ${reduced(rest, parts)}`;
    const feet = Math.floor(inches / INCHES_PER_FOOT);
    return feetAndInches(feet, `${inches % INCHES_PER_FOOT}${fraction}`, length < 0, marks);
  };

const from = (metres: number) => {
  // A suffix of '' gives the bare number, as the default mark applies only when the argument is
  // left out or undefined.
  const metric =
    (unit: number, mark: string) =>
    (digits = 0, suffix = mark) =>
      written((length) => `${decimal(length * (metres / unit), digits)}${suffix}`);
  const inFeet = (write: (feet: number) => string) =>
    written((length) => write(length * (metres / METERS_PER_FOOT)));

  const DEC = (digits = 0, suffix = ' ft') => inFeet((feet) => `${decimal(feet, digits)}${suffix}`);
  const inchesDEC = (digits?: number, marks?: unknown) => inFeet(decimalInches(digits, marks));
  const FRAC = (denominator?: number, marks?: unknown) => inFeet(fractionalInches(denominator, marks));
  const IN = { DEC: inchesDEC, DECIMAL: inchesDEC, FRAC, FRACTIONAL: FRAC };
  const FEET = { DEC, DECIMAL: DEC, IN, INCHES: IN };
  const M = metric(1, ' m');
  const to = {
    M,
    METERS: M,
    KM: metric(1000, ' km'),
    CM: metric(0.01, ' cm'),
    MM: metric(0.001, ' mm'),
    FEET,
    FT: FEET,
    F: FEET,
  };
  return { to, as: to };
};

/**
 * From feet to feet the factor is exactly 1, so the conversion itself adds no error.
 */
const fromFeet = from(METERS_PER_FOOT);
const fromMetres = from(1);

export const formatLength = {
  FEET: fromFeet,
  FT: fromFeet,
  F: fromFeet,
  METERS: fromMetres,
  M: fromMetres,
  KM: from(1000),
  CM: from(0.01),
  MM: from(0.001),
};
