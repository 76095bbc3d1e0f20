/*
 * Puts a caching proxy in front of a back office, both on free ports. `ask` passes a request on
 * and buffers the whole reply, and the server answers from `kept` where the same request was seen
 * before. The address goes to the parent process as a message once the server listens, so this is
 * meant to be forked with a message channel.
 */
import { createServer, type IncomingHttpHeaders, request as send } from 'node:http';
import type { AddressInfo } from 'node:net';
import { buffer } from 'node:stream/consumers';
import { startBackOffice } from '../backoffice/server';

/**
 * The stand-in back office with the large company. It runs in a separate process, so that its work isn't
 * measured. Long replies are cached, so that a second download is only limited by the connection.
 */

interface Reply {
  readonly status: number;
  readonly headers: IncomingHttpHeaders;
  readonly content: Buffer;
}

const LONG = 20_000;
const kept = new Map<string, Reply>();

const start = async (): Promise<void> => {
  const { url } = await startBackOffice({ port: 0, webRoot: process.argv[2] ?? '', large: true });

  const ask = (path = '/', method = 'GET', headers: IncomingHttpHeaders = {}, body = Buffer.alloc(0)) =>
    new Promise<Reply>((resolve, reject) => {
      const sent = send(new URL(path, url), { method, headers }, async (answer) => {
        const content = await buffer(answer);
        resolve({ status: answer.statusCode ?? 500, headers: answer.headers, content });
      });
      sent.on('error', reject).end(body);
    });

  const server = createServer(async (request, response) => {
    const body = await buffer(request);
    const { 'content-type': type = '' } = request.headers;
    // Clients choose a new multipart boundary for each form, so the same form would otherwise not
    // match its kept key. Latin-1 turns each byte into one character, also in binary content.
    const text = body.toString('latin1').replaceAll(/boundary=(.+)/.exec(type)?.[1] ?? '\0', '');
    const key = `${request.method} ${request.url} ${text}`;
    const reply = kept.get(key) ?? (await ask(request.url, request.method, request.headers, body));
    if (reply.content.length > LONG) kept.set(key, reply);
    // The reply was buffered whole, so the framing of the inner connection no longer applies and
    // Node sets its own.
    const { connection: _, 'transfer-encoding': __, ...headers } = reply.headers;
    // Without the first test, a reply and a request that both lack a tag would compare as equal
    // and give an empty 304.
    const isKnown = headers.etag !== undefined && headers.etag === request.headers['if-none-match'];
    if (isKnown) response.writeHead(304, { ...headers, 'content-length': 0 }).end();
    else response.writeHead(reply.status, headers).end(reply.content);
  });
  server.listen(0, 'localhost', () => {
    const { port } = server.address() as AddressInfo;
    process.send?.(`http://localhost:${port}`);
  });
};

start();
