/*
 * Builds the HTML of pages shown inside the app from small functions that return strings: parts
 * and rows go into cards, and cards or an empty notice go into a full page. Plain values are
 * escaped at the point where they enter the markup, whereas arguments that hold finished HTML are
 * inserted unchanged, so callers must not mix the two up. Links between pages carry the company,
 * the language and, for a customer, the customer code, so that the next page can be built from its
 * address alone.
 */
import { readFileSync } from 'node:fs';
import type { Company } from './data/company';
import type { Office } from './office';
import { escapeHtml } from './printouts';
import { type Language, say } from './words';

/** Styles for pages shown inside the app, matching its cards, colours and sizes. */

const STYLE = `
  * { box-sizing: border-box }
  body { font: 16px/22px Roboto, sans-serif; max-width: 760px; margin: 0 auto; padding: 0 8px 16px; color: #303030;
    background: #f4f5f7; overflow-wrap: anywhere }
  h1 { font-size: 24px; line-height: 32px; margin: 24px 4px 0 }
  h2 { font-size: 18px; line-height: 24px; font-weight: 600; margin: 0 }
  .card { display: block; margin-top: 8px; padding: 10px 12px; background: white; border: 1px solid #d9dee3;
    border-radius: 8px; color: inherit; text-decoration: none }
  .card > * + * { margin-top: 4px }
  .spread { display: flex; justify-content: space-between; gap: 8px }
  .quiet, .fact { font-size: 13px; line-height: 18px; color: #59636e }
  .facts { display: flex; flex-wrap: wrap; column-gap: 16px }
  .fact { display: flex; align-items: center; gap: 4px }
  .fact svg { width: 16px; height: 16px; fill: #59636e; flex: none }
  .standing { font-size: 13px; line-height: 24px; font-weight: 600 }
  .good { color: #17603a } .draft { color: #8f5300 } .bad { color: #c9330c }
  .amount { font-weight: 700; white-space: nowrap }
  .row { padding: 10px 0; border-top: 1px solid #d9dee3 }
  .row p { display: flex; justify-content: space-between; align-items: center; gap: 8px; margin: 0 }
  button { display: block; width: 100%; min-height: 48px; margin-top: 8px; font: inherit; font-weight: 700; color: white;
    background: #0b66d6; border: 0; border-radius: 8px }
  button + button { color: #0b66d6; background: white; border: 1px solid #d9dee3 }
  summary { font-weight: 600; color: #0b66d6; cursor: pointer } pre { font-size: 13px; white-space: pre-wrap; margin: 8px 0 0 }
  .back { display: flex; align-items: center; min-height: 48px; margin-bottom: -8px; padding: 0 4px; font-weight: 600;
    color: #0b66d6; text-decoration: none }
  .empty { padding: 32px; text-align: center; color: #59636e }
  .empty h2 { font-size: 16px; line-height: 22px; color: #303030 } .empty p { margin: 4px 0 }
  .empty h2:first-child { margin-top: 64px } .empty img { height: 150px; margin-bottom: 10px }`;

/**
 * The title is plain text and gets escaped here. The body is inserted as it is, so it must be
 * finished HTML whose values were escaped earlier.
 */
export const screenPage = (title: string, body: string) =>
  `<!doctype html><html><head><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>${escapeHtml(title)}</title><style>${STYLE}</style></head><body>${body}</body></html>`;

/**
 * SVG path data, drawn in card on a grid of 24 by 24 units. A new icon has to use the same grid,
 * and its key becomes a valid icon name in Fact.
 */
const ICONS = {
  date: 'M17 12h-5v5h5v-5zM16 1v2H8V1H6v2H5a2 2 0 0 0-2 2v14a2 2 0 0 0 2 2h14a2 2 0 0 0 2-2V5a2 2 0 0 0-2-2h-1V1h-2zm3 18H5V8h14v11z',
  person: 'M12 12a4 4 0 1 0 0-8 4 4 0 0 0 0 8zm0 2c-2.7 0-8 1.3-8 4v2h16v-2c0-2.7-5.3-4-8-4z',
  place:
    'M12 2a7 7 0 0 0-7 7c0 5.3 7 13 7 13s7-7.7 7-13a7 7 0 0 0-7-7zm0 9.5a2.5 2.5 0 1 1 0-5 2.5 2.5 0 0 1 0 5z',
  goods:
    'M21 8 12 3 3 8v8l9 5 9-5V8zm-9-2.7L17.5 8 12 11 6.500 8 12 5.300zM5 9.700l6 3.300v5.300l-6-3.300V9.700zm8 8.600V13l6-3.300V15l-6 3.300z',
} as const;

/**
 * An icon with its text. card leaves out facts whose text is empty, null or 0, so callers can pass
 * optional values without checking them.
 */
export type Fact = [icon: keyof typeof ICONS, text: unknown];

export interface Card {
  number?: unknown;
  /** Shown opposite the number. */
  aside?: unknown;
  title: unknown;
  facts?: Fact[];
  text?: unknown;
  /**
   * Shown at the bottom left of the card, opposite the amount.
   */
  standing?: Standing;
  amount?: string;
  /** The address of the details page. */
  address?: string;
  /** Additional HTML. */
  more?: string;
}

export interface Standing {
  /**
   * Used directly as a class name, so each tone needs a rule of the same name in STYLE.
   */
  tone: 'good' | 'draft' | 'bad';
  text: string;
}

/**
 * Returns nothing for a falsy text, which keeps empty elements and their spacing out of a card.
 * The number 0 is dropped as well, while the text '0' is kept.
 */
const part = (tag: string, style: string, text: unknown) =>
  text ? `<${tag} class="${style}">${escapeHtml(text)}</${tag}>` : '';

/**
 * Puts two pieces of HTML at opposite ends of a line. If the left one is empty, an empty span
 * takes its place, because a single child would otherwise move to the left edge.
 */
const spread = (left: string, right: string) =>
  left || right ? `<div class="spread">${left || '<span></span>'}${right}</div>` : '';

export function card({ number, aside, title, facts = [], text, standing, amount, address, more = '' }: Card) {
  // Empty facts are removed before the icons are added, so no icon stands without a text, and the
  // whole block disappears if none remain.
  const shown = facts
    .filter(([, fact]) => fact)
    .map(
      ([icon, fact]) =>
        `<span class="fact"><svg viewBox="0 0 24 24"><path d="${ICONS[icon]}"/></svg>${escapeHtml(fact)}</span>`,
    );
  const content = [
    spread(part('span', 'quiet', number), part('span', 'quiet', aside)),
    part('h2', '', title),
    shown.length ? `<div class="facts">${shown.join('')}</div>` : '',
    part('div', '', text),
    spread(
      standing ? part('span', `standing ${standing.tone}`, standing.text) : '',
      part('span', 'amount', amount),
    ),
    more,
  ].join('');
  // With an address the whole card is one link, otherwise a plain block. The address is escaped
  // here because its & signs stand in an attribute, so callers pass it unescaped.
  return address
    ? `<a class="card" href="${escapeHtml(address)}">${content}</a>`
    : `<div class="card">${content}</div>`;
}

/** A line of a card: the name above its details, with the amount opposite. */
export const row = (name: unknown, details: unknown, amount = '') =>
  `<div class="row">${escapeHtml(name)}<p>${part('span', 'quiet', details)}${part('span', 'amount', amount)}</p></div>`;

/** Shown instead of the content, for example when a record is missing. */
export const emptyPage = (text: string, why: string, picture = '') =>
  `<div class="empty">${picture}<h2>${escapeHtml(text)}</h2><p>${escapeHtml(why)}</p></div>`;

/**
 * Read once when the module loads and embedded in the page, so phones need no further request for
 * it. The path is relative to the working directory, and a missing file stops the module from
 * loading.
 */
const BOX = `<img src="data:image/png;base64,${readFileSync('assets/nodata.png', 'base64')}" alt="">`;

/** Shown when there are no cards, like the app's own empty lists. */
export const emptyList = (text: string, why: string) => emptyPage(text, why, BOX);

export interface PageCall {
  office: Office;
  company: Company;
  query: Record<string, string>;
  language: Language;
}

/** Links include the language, because phones only send it with the first page. */
export const detailsAddress = ({ company, language, query }: PageCall, page: string, id: unknown) => {
  // A customer code in the current address is passed on. backToOrders needs it on the details page
  // to decide whether to show its link. URLSearchParams encodes the values, so an id may contain
  // characters such as / or &.
  const given = { id: String(id), client: company.code, lang: language };
  return `${page}?${new URLSearchParams(query.cust_code ? { ...given, cust_code: query.cust_code } : given)}`;
};

/** Leads from a customer's order back to the list. Salespeople have a button for that in the app. */
export const backToOrders = ({ company, language, query }: PageCall): string => {
  // No customer code means that a salesperson is looking, so there is no link.
  if (!query.cust_code) return '';
  const list = { doc: 'sales', client: company.code, lang: language, cust_code: query.cust_code };
  const address = `s_order_view.php?${new URLSearchParams(list)}`;
  return `<a class="back" href="${escapeHtml(address)}">‹ ${say(language, 'All orders')}</a>`;
};

export const notFound = ({ language }: PageCall): string =>
  screenPage(
    say(language, 'Document not found'),
    emptyPage(say(language, 'Document not found'), say(language, 'It may have been deleted at the office.')),
  );

/** Embeds data for the app in a hidden element, escaped so that it is still valid JSON when read as HTML. */
export const dataElement = (id: string, data: unknown) => {
  const json = JSON.stringify(data).replace(/[<>&]/g, (sign) => `\\u00${sign.charCodeAt(0).toString(16)}`);
  return `<div id="${id}" hidden>${json}</div>`;
};
