/*
 * Answers a request with a file from the web folder, or with index.html when the address is a
 * route of the app. The file is settled first, then the caching headers, and only if the browser's
 * copy is outdated is the content read and compressed. Results are shared between requests through
 * one map, keyed by file, version and encoding.
 */
import { readFile, stat } from 'node:fs/promises';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { extname, join, normalize } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';

/** Serves the built web app. Files without a precompressed version (`.br`) are compressed once and cached. */

const TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.mjs': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.map': 'application/json; charset=utf-8',
  '.wasm': 'application/wasm',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.gif': 'image/gif',
  '.ico': 'image/x-icon',
  '.ttf': 'font/ttf',
  '.otf': 'font/otf',
  '.woff2': 'font/woff2',
};

/**
 * Types missing here, such as PNG, JPEG and WOFF2, are compressed formats already and would gain
 * little.
 */
const PACKED = new Set(['.html', '.js', '.mjs', '.css', '.json', '.map', '.wasm', '.svg', '.ttf', '.otf']);

/**
 * Brotli's default level is its slowest. Level 5 trades some size for a much shorter wait on the
 * first request.
 */
const packers: Record<string, (content: Buffer) => Promise<Buffer>> = {
  br: (content) => promisify(brotliCompress)(content, { params: { [constants.BROTLI_PARAM_QUALITY]: 5 } }),
  gzip: (content) => promisify(gzip)(content),
};

/**
 * Holds promises, not buffers, so requests that arrive during compression wait for the same work.
 */
const packed = new Map<string, Promise<Buffer>>();

/**
 * A folder or a missing path gives undefined instead of an error.
 */
const isFile = (path: string) =>
  stat(path).then(
    (found) => (found.isFile() ? found : undefined),
    () => undefined,
  );

/** Sends a file of the app. Other addresses are routes within the app and get its main page. */
export async function sendFile(
  request: IncomingMessage,
  response: ServerResponse,
  webRoot: string,
  path: string,
): Promise<void> {
  // With the leading slash, `normalize` resolves ".." at the root: "/../../x" becomes "/x" and
  // stays below webRoot.
  const asked = join(webRoot, normalize(`/${path}`));
  const wanted = (await isFile(asked)) ? asked : join(webRoot, 'index.html');
  const found = webRoot ? await isFile(wanted) : undefined;
  // A missing "/logo.png" gets 404, while "/orders/5" gets the main page. Otherwise a script or
  // picture that is gone would arrive as HTML.
  if (!found || (wanted !== asked && extname(path) && !path.endsWith('.html'))) {
    response.writeHead(404, { 'Content-Type': 'text/plain' }).end('Not found');
    return;
  }
  const type = extname(wanted);
  // Size and modification time stand for the content, so a rebuilt file gets a new tag.
  const tag = `"${found.size}-${found.mtimeMs}"`;
  // The content of files with a hash in their name never changes.
  const lasting = /[-.][0-9a-f]{16,}\./.test(wanted);
  response.setHeader('Content-Type', TYPES[type] ?? 'application/octet-stream');
  // `no-cache` lets browsers keep a copy but makes them ask each time, which the 304 below answers
  // cheaply.
  response.setHeader('Cache-Control', lasting ? 'public, max-age=31536000, immutable' : 'no-cache');
  response.setHeader('ETag', tag);
  if (request.headers['if-none-match'] === tag) {
    response.writeHead(304).end();
    return;
  }
  const accepted = String(request.headers['accept-encoding'] ?? '');
  // Brotli wins when both are accepted, whatever their order in the header.
  const encoding = PACKED.has(type) ? ['br', 'gzip'].find((name) => accepted.includes(name)) : undefined;
  if (encoding) {
    response.setHeader('Content-Encoding', encoding);
    // Keeps shared caches from handing a compressed copy to a client that can't read it.
    response.setHeader('Vary', 'Accept-Encoding');
  }
  const key = `${wanted} ${tag} ${encoding}`;
  const pack = () => readFile(wanted).then(packers[encoding ?? ''] ?? ((plain) => plain));
  // For Brotli the file's ready-made `.br` neighbour is tried first, and `pack` runs if it can't
  // be read.
  const content = packed.get(key) ?? (encoding === 'br' ? readFile(`${wanted}.br`).catch(pack) : pack());
  packed.set(key, content);
  response.end(await content);
}
