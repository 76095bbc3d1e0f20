/*
 * Passes incomplete, oddly typed and unrelated replies through shapes built from the module's
 * functions. The first table holds replies that must be normalised, with empty values for what is
 * missing. The second holds replies that must throw, so that an error from the server isn't taken
 * for an empty result.
 */
import { expect, it } from 'vitest';
import { amount, byKey, day, distinct, listOf, needed, optional, type Shape, shapeOf, text } from './shape';

const line = shapeOf({ code: text, price: amount });
const invoice = shapeOf({ code: text, date: day, lines: listOf(line), note: optional(text) });
/**
 * Without `needed`, unreadable invoices would be read again as `undefined` and become []. With it,
 * { invoices: 'x', total: 5 } makes the whole account throw.
 */
const account = shapeOf({ invoices: needed(listOf(invoice)), total: amount });
const tea = { code: 'TEA', price: 1234.5 };

it.each<[what: string, shape: Shape<unknown>, reply: unknown, whole: unknown]>([
  ['missing members', invoice, { code: 'I1' }, { code: 'I1', date: '', lines: [], note: undefined }],
  ['null', account, { invoices: null, total: null }, { invoices: [], total: 0 }],
  ['numbers as texts', line, { code: 7, price: 'RM1,234.50' }, { code: '7', price: 1234.5 }],
  ['an empty database date', day, '0000-00-00 00:00:00', ''],
  ['unknown members', line, { ...tea, more: [1] }, { ...tea, more: [1] }],
  ['a list with numbers', listOf(line), { 1: tea, 3: tea }, [tea, tea]],
  ['false in place of a list', listOf(line), false, []],
  ['a sentence in place of a list', listOf(line), 'No record found', []],
  ['invalid entries', listOf(line), [null, tea, 'TEA', { error: 5 }], [tea]],
  ['an empty list in place of a record', byKey(line), [], {}],
  ['a record by code', byKey(line), { A: tea, B: null }, { A: tea }],
  [
    'duplicate entries',
    distinct(listOf(line)),
    [tea, tea, { ...tea, price: 2 }],
    [tea, { ...tea, price: 2 }],
  ],
  ['an unreadable part', invoice, { code: 'I1', lines: 'x' }, { code: 'I1', date: '', lines: [] }],
])('normalises a reply with %s', (_what, shape, reply, whole) => {
  // `toEqual` ignores members that are `undefined`, which is why the last row can leave out
  // `note`.
  expect(shape(reply)).toEqual(whole);
});

it.each<[what: string, shape: Shape<unknown>, reply: unknown]>([
  ['another record', account, { error: 'Too many connections' }],
  ['a text', account, 'Too many connections'],
  ['an invalid list', account, { invoices: 'x', total: 5 }],
  ['a list without valid entries', listOf(line), ['x', 5]],
])('rejects %s instead of treating it as empty', (_what, shape, reply) => {
  expect(() => shape(reply)).toThrow();
});
