import { messageOf } from './messageOf';

/** Browsers reject with a `TypeError` if there is no connection. Phones have an error of their own. */
export const asTypeError = (error: unknown): never => {
  throw new TypeError(messageOf(error));
};

/**
 * Sends a request to the server, never to a cache. Rejects with a `TypeError` if there is no connection. The
 * phone's `fetch` ignores the option `cache`, so iOS could return an earlier reply.
 */
export const fetchFresh = (address: string, request: RequestInit): Promise<Response> =>
  fetch(address, { ...request, headers: { ...request.headers, 'Cache-Control': 'no-cache' } }).catch(
    asTypeError,
  );
