import { expect, test } from 'vitest';
import { JString, jstring } from './JString';

test.each([undefined, null, 'null', 'undefined', '', '  '])('%j counts as empty', (value) => {
  expect(jstring(value).isValid()).toBe(false);
  expect(jstring(value).safe()).toBe('');
});

test('the wrapper keeps its initial text after chained changes', () => {
  const name = jstring('red pipe');
  expect(name.removeSpecialChar().fcUpperCase().str).toBe('Redpipe');
  expect(name.split(' ')).toEqual(['red', 'pipe']);
  expect(name.rollback().str).toBe('red pipe');
  expect(name).toBeInstanceOf(JString);
});

test.each<[() => unknown, unknown]>([
  [() => jstring(12).str, '12'],
  [() => jstring(0).isValid(), true],
  [() => jstring({ a: 1 }).isValid(), false],
  [() => jstring('a-b c').removeSpecialChar().str, 'abc'],
  [() => jstring(' ab, ').removeLastChar(',').str, 'ab'],
  [() => jstring('xyz').ctrim('x').str, 'yz'],
  [() => jstring('xyz').removeFirstChar('y').str, 'xyz'],
  [() => jstring('abc').lastUpperCase().str, 'abC'],
  [() => jstring('Price @total').replaceInfinity('@total', '$&').str, 'Price $&'],
  [() => jstring('@a').replaceInHtml('@a', ' <b>#1</b>\n2 ').str, '1<br>2'],
  [() => jstring('@a@b').replaceInfinityArr(['@a', '@b'], 0).str, '00'],
  [() => jstring('5').isJson(), false],
  [() => jstring(' 0 ').isJson(), false],
  [() => jstring('{"a"').isJson(), false],
  [() => jstring('-5').toJson(), -5],
  [() => jstring('[1,2]').toJson(), [1, 2]],
  [() => jstring(1234.5).inCurrency(), 'RM1,234.50'],
  [() => jstring('A-1').searchCaseInsensitive('a-1'), true],
  [() => jstring('Pipe (red)').searchCaseInsensitive('('), true],
  [() => jstring('125').searchDeep('1.5'), false],
  [() => jstring('Red pipe').searchTokens(['PIPE', 'blue']), true],
  [() => jstring('Red pipe').searchTokens(['PIPE', 'blue'], true), false],
  [() => jstring('Red pipe').searchTokens([], true), false],
  [() => jstring('Abba').occurrenceOf('a', true), 2],
  [() => jstring('abab').occurrenceOf('ab'), 0],
  [() => jstring(' Card Instalment').isEqual('card instalment.'), true],
  [() => jstring('Bank (M) Bhd.').isEqual('Bank (M) Bhd.'), true],
  [() => jstring('').isEqual(null), true],
  [() => jstring('').isEqualDeep(''), false],
  [() => jstring('abcde').isPassword(), true],
  [() => jstring('abc;de').isPassword(), false],
])('%s gives %j', (made, expected) => {
  expect(made()).toEqual(expected);
});

test.each([
  ['Ali.Tan@shop.com.my', true],
  ['"a b"@[10.0.0.1]', true],
  ['ali@shop', false],
  ['ali tan@shop.com', false],
  ['ali.@shop.com', false],
  ['a@b@shop.com', false],
  ['@shop.com', false],
  ['', false],
])('%s is an e-mail address: %s', (address, expected) => {
  expect(jstring(address).isEmail()).toBe(expected);
});
