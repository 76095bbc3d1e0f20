/*
 * Checks taxRateText against a small product map, with single goods and with packages.
 */
import { expect, test } from 'vitest';
import { taxRateText } from './taxRateText';

const PRODUCTS = new Map(
  Object.entries({ TEA: 6, MUG: 10, RICE: 0, SET: 8 }).map(([code, sst_amount]) => [code, { sst_amount }]),
);

const line = (product_code: string) => ({ product_code, parent: '', children: [] });
/**
 * SET has a rate of 8 in PRODUCTS, so "8%" would reveal that the package's own rate was used.
 */
const packageOf = (...codes: string[]) => ({
  ...{ product_code: 'SET', parent: 'PACKAGE' },
  children: codes.map((child_code) => ({ child_code })),
});

// The 0 of RICE is ignored, which leaves 6; TEA and MUG differ, 6 against 10, which gives no text.
test.each([
  ['6%', [line('TEA'), line('RICE')]],
  ['', [line('TEA'), line('MUG')]],
  ['6%', [packageOf('TEA', 'RICE')]],
  ['', [packageOf('TEA', 'MUG')]],
])('uses the tax rate of the goods, not that of their package: "%s"', (text, lines) => {
  expect(taxRateText(lines, PRODUCTS)).toBe(text);
});
