/*
 * Checks the formula parser through its three entry points: `evaluate` for numbers, `assigned` for
 * successive assignments and `holds` for conditions. Invalid input must give undefined, unchanged
 * values or false, not an exception.
 */
import { expect, test } from 'vitest';
import { assigned, evaluate, holds } from './formula';

const values = { quantityVal: 3, unitPrice: 12.5, total: 0 };

// "8 - 4 - 2" is 2 only if read from the left; from the right it would be 6. "constructor" fails
// because only the values' own names count, and the choice that yields "" fails because a text
// isn't a number.
test.each([
  ['2 + 3 * 4', 14],
  ['(2+3)*-4', -20],
  ['10 / 4 - .5', 2],
  ['8 - 4 - 2', 2],
  ['8/4/2', 1],
  ['quantityVal*unitPrice', 37.5],
  ['0.1+0.2', 0.3],
  ['2--3', 5],
  ['', undefined],
  ['2 +', undefined],
  ['(2+3', undefined],
  ['2 3', undefined],
  ['1.2.3', undefined],
  ['5 / (quantityVal - 3)', undefined],
  ['price * 2', undefined],
  ['constructor', undefined],
  ['toString()', undefined],
  ['unitPrice ** 2', undefined],
  ['"a"', undefined],
  ['unitPrice >= 12 ? total : 10', 0],
  ['unitPrice > 20 ? 1 : unitPrice > 10 ? 2 : 3', 2],
  ['total == 0 ? "" : 5', undefined],
  ['total == 0 ? 5', undefined],
])('%s is %s', (text, result) => {
  expect(evaluate(text, values)).toBe(result);
});

// Both signs make the parser call itself, so its nesting limit must stop it long before 50,000
// levels.
test.each(['(', '-'])('rejects a formula that starts with thousands of "%s" instead of crashing', (sign) => {
  expect(evaluate(`${sign.repeat(50_000)}1${')'.repeat(sign === '(' ? 50_000 : 0)}`, values)).toBeUndefined();
});

// Later parts see earlier results: 12.5 * 2 gives 25, then 3 + 25 gives 28.
test.each([
  [
    'unitPrice = unitPrice * 2; quantityVal = quantityVal + unitPrice',
    { ...values, unitPrice: 25, quantityVal: 28 },
  ],
  ['\nunitPrice = 5\n', { ...values, unitPrice: 5 }],
  // If one part is invalid, none is applied.
  ['unitPrice = 5; quantityVal = 1 / 0', values],
  ['unitPrice = 5; hidden = 1', values],
  ['unitPrice == 5', values],
  ['unitPrice = alert(1)', values],
])('%j gives %j', (text, result) => {
  expect(assigned(text, values)).toEqual(result);
});

// Unquoted `yes` is an unknown name, and an unknown name invalidates the whole condition, even
// after a true left side of `||`.
test.each([
  ['closed = "Yes"', true],
  ["closed != 'yes' || metres > 3", true],
  ['metres < 3 && closed = "yes"', false],
  ['!(metres * 2 >= 10)', true],
  ['metres', true],
  ['empty', false],
  ['empty < 3', false],
  ['closed = yes', false],
  ['metres > 3 || unknown', false],
  ['alert(1)', false],
])('%s is met: %s', (text, result) => {
  expect(holds(text, { closed: 'yes', metres: '4', empty: '' })).toBe(result);
});
