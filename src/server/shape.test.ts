import { expect, it } from 'vitest';
import { amount, byKey, day, distinct, listOf, needed, optional, type Shape, shapeOf, text } from './shape';

const line = shapeOf({ code: text, price: amount });
const invoice = shapeOf({ code: text, date: day, lines: listOf(line), note: optional(text) });
const account = shapeOf({ invoices: needed(listOf(invoice)), total: amount });
const tea = { code: 'TEA', price: 1234.5 };

it.each<[what: string, shape: Shape<unknown>, reply: unknown, whole: unknown]>([
  ['missing members', invoice, { code: 'I1' }, { code: 'I1', date: '', lines: [], note: undefined }],
  ['null', account, { invoices: null, total: null }, { invoices: [], total: 0 }],
  ['numbers as texts', line, { code: 7, price: 'RM1,234.50' }, { code: '7', price: 1234.5 }],
  ['a date that is none', day, '0000-00-00 00:00:00', ''],
  ['what the app does not know', line, { ...tea, more: [1] }, { ...tea, more: [1] }],
  ['a list with numbers', listOf(line), { 1: tea, 3: tea }, [tea, tea]],
  ['false in place of a list', listOf(line), false, []],
  ['a sentence in place of a list', listOf(line), 'No record found', []],
  ['entries that are none', listOf(line), [null, tea, 'TEA', { error: 5 }], [tea]],
  ['an empty list in place of a record', byKey(line), [], {}],
  ['a record by code', byKey(line), { A: tea, B: null }, { A: tea }],
  ['an entry twice', distinct(listOf(line)), [tea, tea, { ...tea, price: 2 }], [tea, { ...tea, price: 2 }]],
  ['a part that can’t be read', invoice, { code: 'I1', lines: 'x' }, { code: 'I1', date: '', lines: [] }],
])('makes a reply with %s whole', (_what, shape, reply, whole) => {
  expect(shape(reply)).toEqual(whole);
});

it.each<[what: string, shape: Shape<unknown>, reply: unknown]>([
  ['another record', account, { error: 'Too many connections' }],
  ['a text', account, 'Too many connections'],
  ['a list that is none', account, { invoices: 'x', total: 5 }],
  ['a list without one readable entry', listOf(line), ['x', 5]],
])('takes %s for no answer rather than for an empty one', (_what, shape, reply) => {
  expect(() => shape(reply)).toThrow();
});
