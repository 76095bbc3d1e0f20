/*
 * Checks where pages end for given row counts, including the shorter first page.
 */
import { expect, it } from 'vitest';
import { pageEnds, rowsOnPage } from './paging';

/**
 * Lines without members, one row each.
 */
const plain = (lines: number) => Array<number>(lines).fill(1);

it.each([
  ['the first page is one row shorter', plain(25), undefined, [12, 25]],
  ['remaining lines get a page', plain(26), undefined, [12, 25, 26]],
  ['the back office sets the number of rows', plain(12), '10', [10, 12]],
  ['members stay with their line', [1, 5, 1, 1], 3, [2, 4]],
  ['no lines give no page', [], undefined, []],
])('%s', (_, lines, setting, ends) => {
  // For rows 1, 5, 1, 1 and a limit of 3, the second line brings the count to 7 and ends the page;
  // the last two lines fit on the next.
  expect(pageEnds(lines, rowsOnPage(setting))).toEqual(ends);
});
