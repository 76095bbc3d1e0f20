/*
 * Checks how photos move between titled groups and how emptied groups vanish. Each group is
 * written as a string whose characters are the photos' file names, so a whole arrangement fits in
 * one object literal.
 */
import { expect, test } from 'vitest';
import { movedTo, type Section, withoutPhotos } from './sections';

const photo = (upload_filename: string) => ({ upload_filename });
/**
 * `{ '-': 'xy' }` becomes one section with the photos x and y. Sections follow the order of the
 * keys, so the tests compare their order, too.
 */
const from = (sections: Record<string, string>): Section<ReturnType<typeof photo>>[] =>
  Object.entries(sections).map(([title, names]) => ({ title, photos: [...names].map(photo) }));

test.each([
  ['an existing type', { A: 'a', '-': 'xyz' }, 'xz', 'A', { A: 'axz', '-': 'y' }],
  ['a new type, at the end', { '-': 'xy', B: 'b' }, 'x', 'C', { '-': 'y', B: 'b', C: 'x' }],
  ['the section that they are already in', { '-': 'xy', B: 'b' }, 'xy', '-', { '-': 'xy', B: 'b' }],
  ['another type and remove the empty section', { '-': 'x', B: 'b' }, 'x', 'B', { B: 'bx' }],
])('moves photos to %s', (_, before, selected, title, after) => {
  expect(movedTo(from(before), new Set(selected), title)).toEqual(from(after));
});

test('removes a section without photos', () => {
  expect(withoutPhotos(from({ A: 'a', B: 'b' }), new Set('a'))).toEqual(from({ B: 'b' }));
});
