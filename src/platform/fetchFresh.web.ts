/** Sends a request to the server, never to a cache. Rejects with a `TypeError` if there is no connection. */
export const fetchFresh = (address: string, request: RequestInit): Promise<Response> =>
  fetch(address, { ...request, cache: 'no-store' });
