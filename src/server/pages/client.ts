import { WEBVIEW_LINK } from '@/foundation/constants/endpoints';
import { uriEncode } from '@/foundation/helper/webAddresses';
import { type Answer, ask, replyOr } from '../request';
import type { Shape } from '../shape';

/** The server pages that answer with data. */

/** In the order in which they are sent; what is undefined is left out. */
export type PageQuery = Readonly<Record<string, string | number | boolean | undefined>>;

const addressOf = (path: string, query: PageQuery): string => {
  const given = Object.entries(query).filter((entry): entry is [string, string | number | boolean] => {
    const [, value] = entry;
    return value !== undefined;
  });
  return `${WEBVIEW_LINK}${path}${given.length > 0 ? '?' : ''}${uriEncode(Object.fromEntries(given))}`;
};

// The constants (`wv_…`) also hold the start of a query, for the pages that are shown to the user.
const pathOf = (page: string): string => page.split('?', 1)[0] ?? page;

/** The address of a page that is shown to the user. */
export const pageAddress = (page: string, query: PageQuery): string => addressOf(pathOf(page), query);

export const getPage = <Reply>(
  page: string,
  query: PageQuery,
  shape?: Shape<Reply>,
): Promise<Answer<Reply>> => {
  const path = pathOf(page);
  return ask(path, addressOf(path, query), { shape });
};

/** What a page says; null when it can't be read. */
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
  return ask(path, addressOf(path, query), { method: 'POST', form, shape });
};
