import { withLists } from './entriesOf';
import { isNumeric } from './numbers';

/** Parses JSON. Returns `undefined` if it is invalid or just a number. */
export const parseJson = (text: unknown): unknown => {
  if (typeof text !== 'string' || text.trim() === '' || isNumeric(text)) return undefined;
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
};

const PHP_LIST = /\{\s*"\d+"\s*:/;

/** JSON with real lists in place of PHP lists such as {"1": …}. Other texts are returned as they are. */
export const jsonWithLists = (text: string): string =>
  (PHP_LIST.test(text) && JSON.stringify(withLists(parseJson(text)))) || text;
