/*
 * Tests how entries for a company's own fields are added, replaced and removed, which required
 * groups are then missing, and how an entry is matched to an option. The groups cover the three
 * types: a single choice, ticks and texts.
 */
import { expect, it } from 'vitest';
import { enteredAt, missingGroups, type UdfFields, type UdfGroup, withEntered } from './udf';

const option = (value: string, required = false) => ({ name: `Option ${value}`, value, required });
const driver: UdfGroup = {
  code: 'D',
  name: 'Driver',
  type: 'select',
  required: 1,
  options: [option('a'), option('b')],
};
const parts: UdfGroup = { ...driver, code: 'P', name: 'Parts', type: 'check', required: '1' };
/**
 * Only the first text is required, so filling in the second one alone still leaves the group
 * missing.
 */
const texts: UdfGroup = {
  ...driver,
  code: 'T',
  name: 'Texts',
  type: 'input',
  options: [option('a', true), option('b')],
};

/**
 * An empty text is kept as it is; only an omitted one falls back to the option's name.
 */
const entry = ({ code, type, options }: UdfGroup, selected: number, text?: string): UdfFields => {
  const item = options?.[selected];
  return { code, item, selected, type, value: text ?? item?.name ?? '' };
};

it.each([
  ['replaces the previous choice', [entry(driver, 0), entry(driver, 1)], ['Option b'], []],
  ['allows several ticks', [entry(parts, 0), entry(parts, 1)], ['Option a', 'Option b'], []],
  ['removes a tick at the second tap', [entry(parts, 0), entry(parts, 0)], [], ['Parts']],
  [
    'removes a tick from an option that was renamed',
    [entry(parts, 0, 'Old'), entry(parts, 0)],
    [],
    ['Parts'],
  ],
  ['replaces a text', [entry(texts, 0, '47'), entry(texts, 0, '4711')], ['4711'], []],
  ['reports a cleared text as missing', [entry(texts, 0, '4'), entry(texts, 0, '')], [''], ['Texts']],
  ['reports an empty text as missing when another is filled', [entry(texts, 1, '4')], ['4'], ['Texts']],
])('%s', (_what, entered, values, missing) => {
  // Starts with an entry of an unrelated group, which must survive each step; hence the leading
  // 'Option a' in the expected values.
  const fields = entered.reduce(withEntered, [entry({ ...driver, code: 'X' }, 0)]);
  expect(fields.map(({ value }) => value)).toEqual(['Option a', ...values]);
  // All three groups are required, so the untouched ones would be reported too if they weren't
  // left out.
  const groups = [driver, parts, texts].filter(({ code }) => code === entered[0]?.code);
  expect(missingGroups(groups, fields).map(({ name }) => name)).toEqual(missing);
});

it('finds a chosen option by its value after the company has reordered them', () => {
  // The entry was made at place 0, but its option 'a' is now at place 1 and must be found there.
  const reordered = { ...driver, options: [option('c'), option('a'), option('b')] };
  const chosen = [0, 1, 2].map((place) => enteredAt([entry(driver, 0)], reordered, place)?.value);
  expect(chosen).toEqual([undefined, 'Option a', undefined]);
  // Options without a value must still match their entry.
  const unnamed = { ...driver, options: [{ name: 'A' }, { name: 'B' }] };
  expect(enteredAt([entry(unnamed, 1)], unnamed, 1)?.value).toBe('B');
});
