/** A head of its own, not the `<header>` of a page. */
const HEAD = /<head\b[^>]*>/i;

/** The whole A4 page, with a margin in points. It is shown by a browser that would run its scripts. */
export const pdfPage = (html: string, margin: number): string => {
  const settings = `<meta http-equiv="Content-Security-Policy" content="script-src 'none'"><style>@page { size: A4; margin: ${margin}pt }</style>`;
  return HEAD.test(html)
    ? html.replace(HEAD, (head) => head + settings)
    : `<!DOCTYPE html><html><head>${settings}</head><body>${html}</body></html>`;
};
