/**
 * What a browser may load for the app. Only the app's own scripts can run, none from the back office. The
 * policy is added to builds only, because the development server needs more.
 */
const POLICY = [
  "default-src 'self'",
  "script-src 'self' 'wasm-unsafe-eval'",
  "style-src 'self' 'unsafe-inline'",
  "font-src 'self' data:",
  'img-src * data: blob:',
  'media-src * blob:',
  'connect-src * data: blob:',
  'frame-src * blob:',
  "object-src 'none'",
  "base-uri 'none'",
  "form-action 'self'",
].join('; ');

const CHARSET = '<meta charset="utf-8" />';

export const withContentPolicy = (page: string): string => {
  if (!page.includes(CHARSET))
    throw new Error('The page has no charset element to insert the content policy after');
  return page.replace(
    CHARSET,
    `${CHARSET}\n    <meta http-equiv="Content-Security-Policy" content="${POLICY}" />`,
  );
};
