/*
 * Tables of inputs and expected results pin down how lengths are parsed into feet or metres,
 * formatted with units, and multiplied by a number of pieces. Parsing and formatting are reached
 * through `LengthUnits`, while the piece calculation is imported directly.
 */
import { describe, expect, it } from 'vitest';
import { inPieces } from '@/foundation/length/unitLength';
import { LengthUnits } from './LengthUnits';

const { PRS, FMT } = LengthUnits;

describe('parsing a length', () => {
  it.each([
    ['15', 15],
    ['1e2', 100],
    ['.5', 0.5],
    ['15\'8"', 15 + 8 / 12],
    ['15\' 8" ', 15 + 8 / 12],
    ["15'8", 15 + 8 / 12],
    ['15 8', 15 + 8 / 12],
    ['15-8', 15 + 8 / 12],
    ['15 - 8', 15 + 8 / 12],
    ['15ft8in', 15 + 8 / 12],
    ['15 FT 8 in', 15 + 8 / 12],
    ['15\' 8.5"', 15 + 8.5 / 12],
    ['5\' 1/2"', 5 + 0.5 / 12],
    ['15\' 8 1/2"', 15 + 8.5 / 12],
    ['73 3/4"', 73.75 / 12],
    ['73 3/4', 73 + 0.75 / 12],
    ['5 1/2 in', 5 + 0.5 / 12],
    ['3/4"', 0.0625],
    ['12"', 1],
    ['12 in', 1],
    ['12IN', 1],
    ['6740mm', 6.74 / 0.3048],
    ['6740 MM', 6.74 / 0.3048],
    ['2KM', 2000 / 0.3048],
    ['1.5m', 1.5 / 0.3048],
    ["15'", 15],
    ['15ft', 15],
    ['-15\'8"', -15 - 8 / 12],
    ['- 15 3/4"', -15.75 / 12],
  ])('parses %s', (text, feet) => {
    expect(PRS.F(text)).toBeCloseTo(feet, 9);
    expect(PRS.M(text)).toBeCloseTo(feet * PRS.METERS_PER_FOOT, 9);
  });

  // Unreadable input gives NaN instead of an exception. That covers a space before the unit, a
  // zero denominator, a number that overflows like 1e999, and values that aren't text.
  it.each([
    ...['', '  ', 'mm', '15-', '15 -', "15 '", '5 "', '3/4', '3/4 in', "15' 8 IN", '1,5', '15\'"', '5 ym'],
    ...['1/0"', '5 1/0"', "5' 1/0", '1e999', 15, undefined],
  ])('rejects %s', (text) => {
    expect(PRS.F(text)).toBeNaN();
    expect(PRS.M(text)).toBeNaN();
  });

  it("doesn't change lengths in metres", () => {
    // `toBe` demands the exact number, which a detour through feet and back could miss in the last
    // digits.
    expect(PRS.M('6.74m')).toBe(6.74);
  });
});

describe('formatting a length', () => {
  const { FEET, M, MM } = FMT;
  // Rounding carries over: 5.999 ft is 5 ft 11.988 in, which at one decimal would be 12.0 in and
  // so becomes 6' 0".
  it.each([
    [FEET.to.M(2)(10), '3.05 m'],
    [FEET.as.CM(1)(1), '30.5 cm'],
    [M.to.KM(3, 'km')(1500), '1.5km'],
    [M.to.M(2)(1.005), '1.01 m'],
    [M.to.FEET.DEC(2)(1), '3.28 ft'],
    [FEET.to.FT.IN.DEC()(15.5), '15\' 6"'],
    [FEET.to.FEET.IN.DEC(1)(5.999), '6\' 0"'],
    [FEET.to.FEET.IN.DEC()(-0.5), '-0\' 6"'],
    [FEET.to.FEET.IN.FRAC(16)(15.6875), '15\' 8 1/4"'],
    [FEET.to.FEET.IN.FRAC(0)(15.6875), '15\' 8 1/4"'],
    [FEET.to.FEET.IN.FRAC(12)(15.6875), '15\' 8 3/12"'],
    [FEET.to.FEET.IN.FRAC(4)(-1.9999), '-2\' 0"'],
    [FEET.to.FEET.INCHES.FRACTIONAL(8, ['ft ', 'in'])(2.25), '2ft 3in'],
    [FEET.to.FEET.IN.DEC(0, 'ft')(2), '2\' 0"'],
    [MM.to.F.IN.FRAC()(6740), '22\' 1 3/8"'],
    [MM.to.M(2)(Number.NaN), Number.NaN],
  ])('returns %s', (text, expected) => {
    expect(text).toBe(expected);
  });
});

// Readable text wins over `converted`: 15'8" times 4 is 62.67, whatever 47.00 says. With
// unreadable text or `ignore`, `converted` is returned as given.
it.each([
  [{ formatted: '15\'8"', converted: '47.00' }, 4, '62.67'],
  [{ formatted: '6740mm' }, 2, '44.23'],
  [{ formatted: '12"' }, 3, '3.00'],
  [{}, 3, undefined],
  [{ formatted: 'by the roll', converted: '30.00' }, 3, '30.00'],
  [{ formatted: '10', converted: 20, base: 10, ignore: true }, 3, 20],
])('calculates the length of %o for %d pieces: %s', (length, pieces, converted) => {
  expect(inPieces(length, pieces).converted).toBe(converted);
});
