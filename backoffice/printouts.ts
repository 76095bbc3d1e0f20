/*
 * Builds complete HTML pages from a title, column titles and rows of values. sheet puts the
 * letterhead and table together and htmlPage adds the frame. Values are escaped on their way into
 * a cell unless they are wrapped as Markup.
 */
import type { Company } from './data/company';
import { amountOf } from './words';

/** Printed pages of text and tables. */

export const escapeHtml = (value: unknown) =>
  String(value ?? '')
    .replaceAll('&', '&amp;')
    .replaceAll('<', '&lt;')
    .replaceAll('"', '&quot;');

const STYLE = `
  body { font: 15px/1.45 system-ui, sans-serif; margin: 16px; color: #1c2733 }
  h1 { font-size: 20px; margin: 0 0 4px } p { margin: 4px 0 12px; color: #5a6875 }
  table { border-collapse: collapse; width: 100%; margin: 12px 0 }
  th, td { text-align: left; padding: 8px 6px; border-bottom: 1px solid #dde3e9; vertical-align: top }
  td { overflow-wrap: anywhere }
  td.number, th.number { text-align: right; white-space: nowrap }
  @media screen and (max-width: 400px) { body { font-size: 12.5px; margin: 12px } th, td { padding: 8px 2px; min-width: 3.2em } }`;

/**
 * Only the title is escaped here. The body is inserted as it is, so its text must be escaped
 * before.
 */
const htmlPage = (title: string, body: string) =>
  `<!doctype html><html><head><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>${escapeHtml(title)}</title><style>${STYLE}</style></head><body>${body}</body></html>`;

/** HTML for table cells that contain more than text. */
class Markup {
  constructor(
    readonly html: string,
    readonly style = '',
  ) {}
}

/**
 * The class name `number` must match STYLE, which aligns such cells to the right.
 */
export const money = (amount: unknown) => new Markup(amountOf(amount), 'number');

/**
 * Markup is written without escaping, so it must never be built from raw text.
 */
const cell = (tag: string, value: unknown) =>
  value instanceof Markup
    ? `<${tag} class="${value.style}">${value.html}</${tag}>`
    : `<${tag}>${escapeHtml(value)}</${tag}>`;

/** Titles are aligned like the cells below them. */
const head = (title: string, below: unknown) =>
  below instanceof Markup ? new Markup(escapeHtml(title), below.style) : title;

/**
 * The first row decides how each title is aligned, so a column should hold one kind of value.
 * Without rows the titles stay plain text.
 */
const htmlTable = (titles: string[], rows: unknown[][]) =>
  `<table><tr>${titles.map((title, place) => cell('th', head(title, rows[0]?.[place]))).join('')}</tr>${rows
    .map((row) => `<tr>${row.map((value) => cell('td', value)).join('')}</tr>`)
    .join('')}</table>`;

/** A printed page with the company's letterhead. */
export const sheet = (company: Company, title: string, titles: string[], rows: unknown[][], closing = '') =>
  htmlPage(
    title,
    `<h1>${escapeHtml(company.name)}</h1><p>${escapeHtml(company.details.address)}, ${escapeHtml(
      `${company.details.zipcode} ${company.details.city}`,
    )}</p><h1>${escapeHtml(title)}</h1>${htmlTable(titles, rows)}<p>${escapeHtml(closing)}</p>`,
  );
