import type { IncomingMessage, ServerResponse } from 'node:http';
import { promisify } from 'node:util';
import { gzip } from 'node:zlib';

const WORTH_PACKING = 1000;

/** Addresses in the data stand for wherever this office is reached. */
const atThisAddress = (text: string, request: IncomingMessage) =>
  text.replaceAll('http://office.invalid', `http://${request.headers.host}`);

/** Sends a text, packed when the caller can unpack it, as the real office does. */
export async function sendReply(
  request: IncomingMessage,
  response: ServerResponse,
  type: string,
  text: string,
): Promise<void> {
  const content = Buffer.from(atThisAddress(text, request));
  const isPacked =
    content.length > WORTH_PACKING && /\bgzip\b/.test(String(request.headers['accept-encoding'] ?? ''));
  response.writeHead(200, {
    'Content-Type': `${type}; charset=utf-8`,
    'Cache-Control': 'no-store',
    Vary: 'Accept-Encoding',
    ...(isPacked ? { 'Content-Encoding': 'gzip' } : {}),
  });
  response.end(isPacked ? await promisify(gzip)(content, { level: 1 }) : content);
}
