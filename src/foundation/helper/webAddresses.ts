export const uriEncode = (record: Readonly<Record<string, string | number | boolean>>): string =>
  Object.entries(record)
    .map(([key, value]) => `${key}=${encodeURIComponent(value)}`)
    .join('&');

/** Finds the video id in a query parameter, in the path or at the end of a short link. */
export const youtubeVideoId = (link: string): string => {
  const named = /(?:[?&]vi?=|\/(?:vi?|embed|u\/\w+)\/)([^#&?]*)/.exec(link);
  return (named ?? /([^/#&?]*)(?:[#&?].*)?$/.exec(link))?.[1] ?? '';
};

export const btoa = (text: string): string => globalThis.btoa(text);

/** Whether both addresses have the same origin; false if one is invalid. */
export const isOnServerOf = (address: string, known: string): boolean => {
  try {
    return new URL(address).origin === new URL(known).origin;
  } catch {
    return false;
  }
};
