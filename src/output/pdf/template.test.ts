/*
 * Checks how templates are filled: placeholders, marks that hide a tag, escaping, and the order in
 * which sources count.
 */
import { describe, expect, it } from 'vitest';
import { html } from './html';
import { compile, fill, valuesOf } from './template';

const VALUES = valuesOf({
  address: 'Lot 5',
  address1: 'A<B & "C"\nKL',
  total: '$&',
  grand_total: 10,
  mail: '@total hidden &amp; <script>run()</script>',
  fax: '',
  row: html`<b>${'<i>'}</b>`,
  '0.note': 'first',
  'size (cm)': 7,
  always: { html: '', shows: true },
});

describe('compile', () => {
  // `fax` is known but empty, so its mark stays; `always` writes nothing either, but its `shows:
  // true` removes the mark.
  it.each([
    ['@address1|@address', 'A&lt;B &amp; &quot;C&quot;<br>KL|Lot 5'],
    ['RM@grand_total@total', 'RM10$&amp;'],
    ['@mail', '@total hidden &amp; &lt;script&gt;run()&lt;/script&gt;'],
    ['@row @0.note @size (cm)', '<b>&lt;i&gt;</b> first 7'],
    // Unknown keys
    ['RM@unknown. @1.note', 'RM. '],
    ['a@b.com <style>@page{} @media print{}</style>', 'a@b.com <style>@page{} @media print{}</style>'],
    // Only whole names match
    ['<p fax hidden><p own_total hidden>', '<p fax hidden><p own_total hidden>'],
    ['<p total hidden><p data-total hidden data-fax hidden>', '<p ><p  data-fax hidden>'],
    ['<p hidden data-total><p @0_note hidden><p data-0-note hidden>', '<p ><p ><p >'],
    ['<p always hidden>@always', '<p >'],
  ])('%s', (template, filled) => {
    expect(fill(template, VALUES).html).toBe(filled);
  });

  it('is compiled once for many rows, whose values take precedence over the document’s', () => {
    const document = valuesOf({ code: 'D', total: 5 });
    // Compiling needs only the keys, so `code` is empty here. Each row comes before the document,
    // hence "A" instead of "D", while `total` falls through to 5.
    const row = compile('@code @total;', valuesOf({ code: '' }), document);
    expect(['A', 'B'].map((code) => row(valuesOf({ code }), document).html)).toEqual(['A 5;', 'B 5;']);
  });
});
