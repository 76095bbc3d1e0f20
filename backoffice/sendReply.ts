import { createHash } from 'node:crypto';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { promisify } from 'node:util';
import { gzip } from 'node:zlib';

const WORTH_PACKING = 1000;

/** Replaces the placeholder host in the data with the address of this server. */
const atThisAddress = (text: string, request: IncomingMessage) =>
  text.replaceAll('http://office.invalid', `http://${request.headers.host}`);

/** Sends a text, compressed if the client supports it, or 304 if the client already has it. */
export async function sendReply(
  request: IncomingMessage,
  response: ServerResponse,
  type: string,
  text: string,
): Promise<void> {
  const content = Buffer.from(atThisAddress(text, request));
  response.setHeader('Cache-Control', 'no-store');
  response.setHeader('Vary', 'Accept-Encoding');
  if (request.method === 'GET') {
    const tag = `W/"${createHash('sha1').update(content).digest('base64url')}"`;
    response.setHeader('ETag', tag);
    if (request.headers['if-none-match'] === tag) {
      response.writeHead(304).end();
      return;
    }
  }
  const isPacked =
    content.length > WORTH_PACKING && /\bgzip\b/.test(String(request.headers['accept-encoding'] ?? ''));
  response.writeHead(200, {
    'Content-Type': `${type}; charset=utf-8`,
    ...(isPacked ? { 'Content-Encoding': 'gzip' } : {}),
  });
  response.end(isPacked ? await promisify(gzip)(content, { level: 1 }) : content);
}
