/*
 * Checks that a bare fragment, one starting with `<header>` and a full document each get the
 * script ban inside their `<head>`.
 */
import { expect, test } from 'vitest';
import { pdfPage } from './pdfPage';

test.each([
  '<p>Text</p>',
  '<header>Shop</header><script>steal()</script>',
  '<html><head lang="en"><title>Shop</title></head><body><header>Shop</header></body></html>',
])('scripts are blocked in %s', (html) => {
  const [head = ''] = /<head[\s>].*<\/head>/.exec(pdfPage(html, 28)) ?? [];
  expect(head).toContain("script-src 'none'");
});
