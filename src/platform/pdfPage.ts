/** Must not match `<header>`. */
const HEAD = /<head\b[^>]*>/i;

/**
 * Adds the page size and margin (in points), and blocks scripts, as the page is rendered by a browser engine.
 */
export const pdfPage = (html: string, margin: number): string => {
  const settings = `<meta http-equiv="Content-Security-Policy" content="script-src 'none'"><style>@page { size: A4; margin: ${margin}pt }</style>`;
  return HEAD.test(html)
    ? html.replace(HEAD, (head) => head + settings)
    : `<!DOCTYPE html><html><head>${settings}</head><body>${html}</body></html>`;
};
