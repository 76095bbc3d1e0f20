import { WEBVIEW_LINK } from '@/foundation/constants/endpoints';
import { uriEncode } from '@/foundation/helper/webAddresses';
import { type Answer, fetchReply, replyOr } from '../request';
import type { Shape } from '../shape';

/** Requests to the server's data pages. */

/** Parameters are sent in this order; undefined ones are left out. */
export type PageQuery = Readonly<Record<string, string | number | boolean | undefined>>;

const addressOf = (path: string, query: PageQuery): string => {
  const given = Object.entries(query).filter((entry): entry is [string, string | number | boolean] => {
    const [, value] = entry;
    return value !== undefined;
  });
  return `${WEBVIEW_LINK}${path}${given.length > 0 ? '?' : ''}${uriEncode(Object.fromEntries(given))}`;
};

// Some `wv_…` constants already contain the start of a query, for pages that are displayed.
const pathOf = (page: string): string => page.split('?', 1)[0] ?? page;

/** The address of a page for display. */
export const pageAddress = (page: string, query: PageQuery): string => addressOf(pathOf(page), query);

export const getPage = <Reply>(
  page: string,
  query: PageQuery,
  shape?: Shape<Reply>,
): Promise<Answer<Reply>> => {
  const path = pathOf(page);
  return fetchReply(path, addressOf(path, query), { shape });
};

/** Returns `null` if the request fails. */
export const readPage = <Reply>(
  page: string,
  query: PageQuery,
  shape?: Shape<Reply>,
): Promise<Reply | null> => replyOr(getPage(page, query, shape), null);

export const postPage = <Reply>(
  page: string,
  query: PageQuery,
  form?: Readonly<Record<string, string>>,
  shape?: Shape<Reply>,
): Promise<Answer<Reply>> => {
  const path = pathOf(page);
  return fetchReply(path, addressOf(path, query), { method: 'POST', form, shape });
};
