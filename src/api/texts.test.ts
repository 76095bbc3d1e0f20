/*
 * Checks the text helpers with a table of calls and expected results, and invalid Base64 in a test
 * of its own. The calls are wrapped in functions, so they run inside the test and an exception
 * fails just its own row.
 */
import { expect, test } from 'vitest';
import { btoa } from '@/foundation/helper/webAddresses';
import {
  atob,
  getDefinitionBlock,
  htmlSafe,
  iOSPrintText,
  parseURL,
  printableText,
  sanitize,
  trim,
} from './texts';

// For 'center', 'Total' in a width of 10 leaves 5 blanks; 2 go on each side, so the result is 9
// wide.
test.each<[() => unknown, unknown]>([
  [() => sanitize("“5%”\n\\'\t"), '\\"5\\%\\"\\n\\\\\'\\t'],
  [() => trim('1,2,,,', ','), '1,2'],
  [() => getDefinitionBlock('x #start_def{ a{b} }#end_def y'), 'a{b} '],
  [() => getDefinitionBlock('x'), false],
  [() => htmlSafe('<i>No#1\\2</i>'), 'No 1 2'],
  [() => printableText('Total', 'center', 10), '  Total  '],
  [() => printableText('Total', 'right', 8), '   Total'],
  [() => printableText('0123456789', 'center', 8), '0123456789'],
  [() => printableText(['Total', '9.00'], 'space', 12), 'Total   9.00'],
  [() => printableText(['Total', '9.00'], 'space', 5), 'Total9.00'],
  [() => iOSPrintText('x', 'right', true), { opts: { alignment: 'right', textSize: 'bold' }, text: 'x' }],
  [() => parseURL('https://a.b/c?d=1&name=x+y%26z#top', 'name'), 'x y&z'],
  [() => parseURL('https://a.b/c?surname=1', 'name'), 'https://a.b/c?surname=1'],
  [() => parseURL('https://a.b/c?off=5%', 'off'), '5%'],
  [() => atob(btoa('VT\u00E9')), 'VT\u00E9'],
])('%s gives %j', (made, expected) => {
  expect(made()).toEqual(expected);
});

// 'abcde' has 5 characters, and 5 % 4 is 1, a length that Base64 can't have.
test('atob rejects invalid Base64', () => {
  expect(() => atob('abcde')).toThrow('not correctly encoded');
});
