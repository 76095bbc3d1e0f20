/*
 * Checks which required custom fields are reported as missing, when a single text is asked for
 * instead, and how the entered values are stored as a remark.
 */
import { expect, it } from 'vitest';
import { askedOnVisits, missingFields, remarkOf } from './visitFields';

const result = {
  code: 'result',
  name: 'Result',
  type: 'Select',
  required: 1,
  options: { a: { name: 'Sold', value: '1' } },
};
/**
 * The 'none' group is required but has no options, and the cases below expect that it is never
 * reported.
 */
const setting = [
  result,
  { code: 'none', name: 'Nothing to choose', type: 'check', required: 1, options: [] },
  {
    code: 'shelf',
    name: 'Shelf',
    type: 'input',
    required: 1,
    options: [
      { name: 'Metres', value: 'metres', required: 1, formula: 'result = "Closed"' },
      // Some offices send numeric texts as numbers.
      { name: 'Colour', value: 'colour', required: 1, formula: 1 },
    ],
  },
];
const chosen = (value: string) => ({ code: 'result', title: 'Result', type: 'select', selected: 0, value });
const metres = (value: string) => ({
  ...{ code: 'shelf', title: 'Shelf', type: 'input', selected: 0, value },
  item: { value: 'metres' },
});

// An empty value counts as missing, so `metres('')` still reports Shelf. With 'Closed' the formula
// of Metres holds, and Shelf is no longer reported although nothing was entered for it.
it.each([
  [[], ['Result', 'Shelf']],
  [[chosen('Sold')], ['Shelf']],
  [[chosen('Sold'), metres('')], ['Shelf']],
  [[chosen('Sold'), metres('4')], []],
  [[chosen('Closed')], []],
])('with %j entered, reports as missing: %j', (fields, names) => {
  expect(missingFields(askedOnVisits(setting), fields).map(({ name }) => name)).toEqual(names);
});

it('asks for one text, or none, without custom fields', () => {
  // Passing `undefined` would not test that case, since the default parameter would read the flag
  // instead.
  expect([askedOnVisits('0'), askedOnVisits(null)]).toEqual(['one text', 'one text']);
  expect(askedOnVisits({ 1: result })).toMatchObject([{ code: 'result' }]);
  expect(remarkOf([], 'ask again')).toBe('ASK AGAIN');
  expect(JSON.parse(remarkOf([chosen('Sold'), metres('4')], ''))).toMatchObject({
    obj: [{ value: 'Sold' }, { value: '4' }],
    str: 'Result: Sold\nShelf: 4',
  });
});
