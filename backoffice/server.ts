import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { type Call, readCall } from './calls';
import { toChinese } from './companyTexts';
import { contractTask, perform } from './contract';
import { entryOf, type Table } from './data/table';
import type { Fault } from './faults';
import { companyOf, keep, type Office, openOffice } from './office';
import { picture } from './pictures';
import { receivedFile } from './receivedFile';
import { sendReply } from './sendReply';
import { webApplication } from './webApplication';
import { sendFile } from './webFiles';
import { POST_TRANSFER } from './webViews';

export { demoLogins } from './office';

/**
 * A stand-in back office for the app. It implements the server's whole API, stores what it receives and serves
 * the web app at the same address. Its own page is /office. For tests:
 *
 * - GET /received?kind=transfer_order&id=SO-1: returns received records, newest last. `leftOut` has the lines
 *   that a document lost without being cancelled
 * - POST /faults [{match, do, times, after, ms, key, message, reply}]: replaces the list of simulated faults
 * - POST /change {client, table, key, set}: changes or adds a row as of now, also "device_locked" of a login
 * - POST /reset: restores the initial state
 *
 * For manual tests, "REFUSE 5" in the note of a record makes the office refuse it with that key.
 */

interface BackOfficeOptions {
  /** 0 selects a free port. */
  port: number;
  /** The folder of the built web app. */
  webRoot: string;
  /** Uses a company with 30,000 products, 200,000 special prices and 10,000 customers. */
  large: boolean;
  /** Makes the server reachable from other devices in the network. */
  forPhones?: boolean;
}

const CORS = {
  'Access-Control-Allow-Origin': '*',
  'Access-Control-Allow-Methods': 'GET, POST, PUT, OPTIONS',
  'Access-Control-Allow-Headers': 'Authorization, X-Client-Comp, Accept, Content-Type, If-None-Match',
  'Access-Control-Expose-Headers': 'ETag',
  'Access-Control-Max-Age': '600',
};

/** Calls that tests use to inspect and control the office. */
function control(office: Office, large: boolean, { method, path, query, body }: Call): unknown {
  const sent = () => JSON.parse(body.toString() || 'null');
  switch (`${method} ${path}`) {
    case 'GET /received':
      return office.received.filter(
        (entry) => (!query.kind || entry.kind === query.kind) && (!query.id || entry.id === query.id),
      );
    case 'GET /faults':
      return office.faults;
    case 'POST /faults':
      office.faults = sent() as Fault[];
      return office.faults;
    case 'POST /change': {
      const { client, table, key, set } = sent();
      const tables = (companyOf(office, client)?.tables ?? {}) as Record<string, Table>;
      return entryOf(tables, table)?.change(key, set) ?? { message: 'No such company or table' };
    }
    case 'POST /reset':
      Object.assign(office, openOffice(large));
      return { message: 'As new' };
  }
}

async function respond(
  office: Office,
  options: BackOfficeOptions,
  request: IncomingMessage,
  response: ServerResponse,
): Promise<void> {
  for (const [name, value] of Object.entries(CORS)) response.setHeader(name, value);
  if (request.method === 'OPTIONS') {
    response.writeHead(204).end();
    return;
  }
  const call = await readCall(request);
  const send = (type: string, text: string) => sendReply(request, response, type, text);

  const task = contractTask(office, call);
  if (task) {
    const answer = await perform(office, task);
    if (answer === undefined) request.socket.destroy();
    else if (typeof answer === 'string' && answer.startsWith('<')) await send('text/html', answer);
    else {
      const json = JSON.stringify(answer);
      await send('application/json', call.language === 'zh' ? toChinese(json) : json);
    }
    return;
  }
  const controlled = control(office, options.large, call);
  if (controlled !== undefined) {
    await send('application/json', JSON.stringify(controlled));
    return;
  }
  const { path, query } = call;
  if (path.startsWith('/images/') || path.startsWith('/tiles/')) {
    // All map tiles use the same picture.
    const name = path.startsWith('/tiles/') ? 'tile-map' : decodeURIComponent(path.slice('/images/'.length));
    response
      .writeHead(200, { 'Content-Type': 'image/png', 'Cache-Control': 'max-age=86400' })
      .end(picture(name));
  } else if (path.startsWith('/files/')) {
    const [, , kind = '', name = ''] = path.split('/').map(decodeURIComponent);
    response
      .writeHead(200, { 'Content-Type': 'application/pdf', 'Cache-Control': 'no-store' })
      .end(receivedFile(office, kind, name.replace(/\.pdf$/, '')));
  } else if (path === '/post-transfer.js') {
    await send('text/javascript', POST_TRANSFER);
  } else if (path === '/autosyncLog.php') {
    keep(office, 'autosyncLog', query.client ?? '', query.sync_type, query);
    await send('application/json', '1');
  } else if (path === '/signed') {
    keep(office, 'signature', call.fields.client ?? '', call.fields.order_id, call.fields);
    await send('application/json', '1');
  } else if (path.startsWith('/paid/')) {
    office.paidOnline.add(decodeURIComponent(path.slice('/paid/'.length)));
    await send('application/json', '1');
  } else {
    const page = webApplication(office, call);
    if (page) await send('text/html', page);
    else await sendFile(request, response, options.webRoot, decodeURIComponent(path));
  }
}

export async function startBackOffice(
  options: BackOfficeOptions,
): Promise<{ url: string; close: () => Promise<void> }> {
  const office = openOffice(options.large);
  const server = createServer((request, response) => {
    respond(office, options, request, response).catch((error) => {
      console.error(`Back office: ${request.method} ${request.url}`, error);
      if (!response.headersSent) response.writeHead(500).end('The back office failed');
    });
  });
  // Browsers silently retry a call when a reused connection is closed, so each call gets its own connection.
  server.maxRequestsPerSocket = 1;
  await new Promise<void>((resolve, reject) => {
    server.once('error', reject);
    server.listen({ port: options.port, host: options.forPhones ? undefined : 'localhost' }, resolve);
  });
  const { port } = server.address() as AddressInfo;
  const close = () =>
    new Promise<void>((resolve) => {
      server.close(() => resolve());
      server.closeAllConnections();
    });
  return { url: `http://localhost:${port}`, close };
}
