/*
 * Checks the text helpers, the conversion of HTML to text and the search for video ids, mostly as
 * tables of calls and results.
 */
import { expect, test } from 'vitest';
import { convertHTMLtoTEXT, stripHTML } from './html';
import {
  joinedTexts,
  removeOurLastChar,
  replaceInfinite,
  replaceSpecialChar,
  stripUnwantedString,
} from './text';
import { youtubeVideoId } from './webAddresses';

// "$&" must come out as typed, although `replace` gives it a meaning in replacement strings. "("
// is no valid expression and is searched for literally. "Sugar Bhd." keeps its full stop because
// just one is removed from the end, the separator's; a closing "/" stays.
test.each<[() => unknown, unknown]>([
  [() => replaceInfinite('@a and @a', '@a', '$&'), '$& and $&'],
  [() => replaceInfinite('1 (2) 1', '(', '['), '1 [2) 1'],
  [() => replaceInfinite(121, '1', 3), '323'],
  [() => replaceSpecialChar('A-1 [x]/\\y|z'), 'A1xyz'],
  [() => removeOurLastChar('Milk. '), 'Milk'],
  [() => removeOurLastChar('Milk'), 'Milk'],
  [() => joinedTexts([1, ' Sugar 1kg ', '']), '1 . Sugar 1kg'],
  [() => joinedTexts([1, 'Sugar Bhd.'], '.', '', true), '1 . SUGAR BHD.'],
  [() => joinedTexts(['a', 'b'], '/'), 'a / b /'],
  [() => stripUnwantedString(' Size:L|Colour: |Deliver:10:30<>'), 'Size : LDeliver : 10:30'],
  [() => stripUnwantedString(' plain: text '), 'plain: text'],
  [() => stripHTML(' <b>2 kg</b> rice<br'), '2 kg rice'],
])('%s gives %j', (made, expected) => {
  expect(made()).toEqual(expected);
});

// The id may follow the host directly, come after other folders or be the `v` parameter; query and
// fragment must not stick to it.
test.each(['/AbC-1', '/AbC-1?t=9', '/v/AbC-1', '/embed/AbC-1#x', '/u/1/AbC-1', '/watch?a=1&v=AbC-1&b=2'])(
  'youtubeVideoId finds the id in %s',
  (path) => {
    expect(youtubeVideoId(`https://video.example${path}`)).toBe('AbC-1');
  },
);

test('convertHTMLtoTEXT converts HTML in linear time', () => {
  // Covers dropped styles, entities, line breaks in both spellings and a link, whose address ends
  // up in brackets behind its text.
  const html =
    '<style>p {}</style>Rice &amp; oil<BR /><br> \n<p class="x">Ask <a class="y" href="https://a.b/c">us</a>&nbsp;<b>now</b></p>  &lt;3';
  expect(convertHTMLtoTEXT(html)).toBe('Rice & oil\n\nAsk us (https://a.b/c) now <3');
  // Regular expressions with backtracking took minutes for each of these.
  for (const beginning of ['<a href=', '<script>', '<']) {
    // These openings are never closed. The input has up to 800,000 characters, so the limit also
    // shows that the output hardly outgrows it.
    expect(convertHTMLtoTEXT(beginning.repeat(100_000)).length).toBeLessThan(900_000);
  }
});
