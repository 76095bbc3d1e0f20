/** Web addresses and texts that travel in them. */

export const uriEncode = (record: Readonly<Record<string, string | number | boolean>>): string =>
  Object.entries(record)
    .map(([key, value]) => `${key}=${encodeURIComponent(value)}`)
    .join('&');

/** The value of a query parameter, or the address itself when it has none. */
export const parseURL = (address = '', name = ''): string => {
  const [, query] = address.split('#')[0]?.split('?') ?? [];
  return new URLSearchParams(query).get(name) || address;
};

/** The id in a link to a video: a parameter, a part of the path, or the end of a short link. */
export const youtubeVideoId = (link: string): string => {
  const named = /(?:[?&]vi?=|\/(?:vi?|embed|u\/\w+)\/)([^#&?]*)/.exec(link);
  return (named ?? /([^/#&?]*)(?:[#&?].*)?$/.exec(link))?.[1] ?? '';
};

export const atob = (text: string): string => {
  if (text.replace(/=+$/, '').length % 4 === 1) {
    throw new Error("'atob' failed: The string to be decoded is not correctly encoded.");
  }
  return globalThis.atob(text);
};

export const btoa = (text: string): string => globalThis.btoa(text);

/** Whether an address belongs to the same server; false for one that can't be read. */
export const isOnServerOf = (address: string, known: string): boolean => {
  try {
    return new URL(address).origin === new URL(known).origin;
  } catch {
    return false;
  }
};
