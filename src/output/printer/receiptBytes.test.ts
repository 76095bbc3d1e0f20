/*
 * Checks receipts on the bytes meant for the printer: markup is parsed, laid out for a number of
 * columns and encoded, then `printedText` reads the rows back. That reading skips style commands,
 * so the last test compares the bytes themselves.
 */
import { expect, test } from 'vitest';
import { receiptBytes } from './escpos';
import { parseMarkup, plain } from './markup';
import { printedText } from './printedText';

/**
 * Every row ends with a line break, so splitting leaves an empty text at the end, which is cut off
 * here.
 */
const rows = (markup: string, characters: number): string[] =>
  printedText(receiptBytes(parseMarkup(markup), { characters }))
    .split('\n')
    .slice(0, -1);

// Chinese characters take two columns, so 15 of them fill a row of 30. Big letters are twice as
// wide as well: "Invoice" takes 14 of 30 columns and gets 8 blanks before it.
test.each([
  ['[L]Total[R]12.50', 30, ['Total                    12.50']],
  ['[L]Total[R]12.50', 48, ['Total                                      12.50']],
  ['[L]LEFT[C]CENTER[R]RIGHT', 30, ['LEFT        CENTER       RIGHT']],
  ['[L]合计[R]12.50', 30, ['合计                     12.50']],
  ['[L][C]Customer Signature[R]', 30, ['      Customer Signature']],
  // One letter too long for narrow paper: blanks are trimmed.
  ['[L]Description[R]Qty  [R]Price[R]Amt(RM)', 30, ['Description Qty  Price Amt(RM)']],
  ['[L]Description[R]Qty  [R]Price[R]Amt(RM)', 48, ['Description        Qty         Price     Amt(RM)']],
  // A long cell uses its neighbour's blanks, then continues in the next row.
  ['[L]Green tea of the first harvest[R]9.00', 48, ['Green tea of the first harvest              9.00']],
  [
    '[L]Green tea of the first harvest[R]9.00',
    30,
    ['Green tea of the first harvest', '                          9.00'],
  ],
  [
    '[L]Green tea of the very first harvest[R]9.00',
    30,
    ['Green tea of the very first', 'harvest                   9.00'],
  ],
  ['[L]No. SO-KL-1-41[R]Date: 05/03/2026', 30, ['No. SO-KL-1-41', '              Date: 05/03/2026']],
  ['[L]第一次采收的上等绿茶和茉莉花茶礼盒', 30, ['第一次采收的上等绿茶和茉莉花茶', '礼盒']],
  ["[C]<font size='big'>Invoice</font>", 30, ['        Invoice']],
  ['[C]<font size="big">Invoice</font>', 30, ['        Invoice']],
  ["[C]<font size='big'>DELIVERY ON BEHALF</font>", 30, ['    DELIVERY ON', '         BEHALF']],
  ['[L]', 30, ['']],
  ['[L]Crème brûlée 🎉 ñandú', 30, ['Crème brulée ? nandú']],
])('lays out %s on %i columns', (markup, characters, expected) => {
  expect(rows(markup, characters).map((row) => row.trimEnd())).toEqual(expected);
});

// `plain` swaps the meaningful characters for private-use ones and parsing swaps them back. The
// width of 110 keeps the name on one row.
test('prints markup in a value literally', () => {
  const name = "<b>A[R]B</b> & Sons @total $& <img>@footer</img> [L]<font size='big'>";
  expect(rows(`[L]<b>${plain(name)}</b>`, 110)).toEqual([name]);
});

// Bold opens first and also closes first, so the tags overlap. Bold and size must both be reset
// between "A" (41) and "B" (42).
test('ends each style, whatever the order of the closing tags', () => {
  const bytes = receiptBytes(parseMarkup("[L]<b><font size='tall'>A</b></font>B"), { characters: 30 });
  const hex = Buffer.from(bytes).toString('hex');
  expect(hex).toContain('1b4501' + '1d2101' + '41' + '1b4500' + '1d2100' + '42');
});
