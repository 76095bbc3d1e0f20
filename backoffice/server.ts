import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { setTimeout as wait } from 'node:timers/promises';
import { answerAction, readRequest } from './actions';
import type { Row, Table } from './data/table';
import { type Fault, takeFault } from './faults';
import { answerMap } from './maps';
import { companyOf, keep, type Office, openOffice } from './office';
import { answerPage } from './pages';
import { picture } from './pictures';
import { answerRest } from './rest';
import { sendFile } from './webFiles';
import { answerView, deliverySchedule, officePage, onlinePayment } from './webViews';

export { demoLogins } from './office';

/**
 * A small back office to try and test the app against. It speaks the server's whole contract, keeps what it
 * receives and serves the web app under the same address.
 */

export interface BackOfficeOptions {
  /** 0 takes any free port. */
  port: number;
  /** The folder of the built web app. */
  webRoot: string;
  /** A company with 30,000 products, 200,000 special prices and 10,000 customers. */
  large: boolean;
}

const CORS = {
  'Access-Control-Allow-Origin': '*',
  'Access-Control-Allow-Methods': 'GET, POST, PUT, OPTIONS',
  'Access-Control-Allow-Headers': 'Authorization, X-Client-Comp, Accept, Content-Type',
  'Access-Control-Max-Age': '600',
};

/** A call with its form read. */
interface Call {
  method: string;
  path: string;
  query: Record<string, string>;
  fields: Record<string, string>;
  body: Buffer;
  client: string;
}

async function readBody(request: IncomingMessage): Promise<Buffer> {
  const parts: Buffer[] = [];
  for await (const part of request) parts.push(part as Buffer);
  return Buffer.concat(parts);
}

/** The fields of a form; none when it can't be read, as when its type names no boundary. */
async function readForm(body: Buffer, type: string): Promise<Record<string, string>> {
  if (!/multipart\/form-data|x-www-form-urlencoded/.test(type)) return {};
  try {
    const form = await new Response(new Uint8Array(body), { headers: { 'Content-Type': type } }).formData();
    // The types are the phone's, whose forms can't be read.
    const fields = [...(form as unknown as Iterable<[name: string, value: unknown]>)];
    return Object.fromEntries(fields.map(([name, value]) => [name, String(value)]));
  } catch {
    return {};
  }
}

async function readCall(request: IncomingMessage): Promise<Call> {
  const { pathname, searchParams } = new URL(request.url ?? '/', 'http://office.invalid');
  const body = await readBody(request);
  return {
    method: request.method ?? 'GET',
    path: pathname,
    query: Object.fromEntries(searchParams),
    fields: await readForm(body, request.headers['content-type'] ?? ''),
    body,
    client: String(request.headers['x-client-comp'] ?? ''),
  };
}

const ID_FIELDS = [
  'order_id',
  'payment_id',
  'st_id',
  'st_code',
  'check_in_id',
  'consign_id',
  'doc_id',
  'cn_ko_id',
  'filename',
];

const idsIn = (record: Row | undefined) =>
  ID_FIELDS.flatMap((field) => (record?.[field] === undefined ? [] : [String(record[field])]));

/** A call of the contract: the names that a fault can be meant for, and its answer. */
interface Task {
  names: string[];
  ids: string[];
  answer: () => unknown;
}

function contractTask(office: Office, call: Call): Task | undefined {
  const { method, path, query, fields } = call;
  if (path === '/handler.php') {
    const name = query.action ?? '';
    const ids = idsIn(readRequest(fields)?.object as Row | undefined);
    return { names: [name], ids, answer: () => answerAction(office, name, fields) };
  }
  if (path.startsWith('/webview/app/')) {
    const page = path.slice('/webview/app/'.length);
    const name = page.replace(/\.php$/, '');
    const company = companyOf(office, query.client || fields.client);
    const answer = () => {
      if (!company) return '0';
      return (
        answerPage(name, { office, company, query, fields }) ?? answerView(name, { office, company, query })
      );
    };
    return { names: [page, name], ids: idsIn(fields), answer };
  }
  if (path.startsWith('/v1/')) {
    const name = path.slice('/v1/'.length);
    const company = companyOf(office, call.client);
    const request = method === 'GET' ? query : fields;
    const answer = () =>
      company
        ? answerRest(`${method} ${name}`, { office, company, fields: request })
        : { result: 0, message: 'Unknown company' };
    return { names: [name, `${method} ${name}`], ids: idsIn(request), answer };
  }
}

/** The answer to a call of the contract, faults included; nothing when the connection is to be cut. */
async function perform(office: Office, { names, ids, answer }: Task): Promise<unknown> {
  const fault = takeFault(office.faults, [...names, ...ids]);
  switch (fault?.do) {
    case 'dropBefore':
      return undefined;
    case 'invalidJson':
      return 'Invalid json format';
    case 'refuse':
      return { key: fault.key ?? 0, result: 0, message: fault.message ?? 'Refused' };
    case 'delay':
      await wait(fault.ms ?? 1000);
      break;
    case 'dropAfter':
      answer();
      return undefined;
    case 'wrongId': {
      const text = JSON.stringify(answer());
      return JSON.parse(ids.reduce((answered, id) => answered.replaceAll(id, `${id}9`), text));
    }
  }
  return answer() ?? '0';
}

/** How tests look in and interfere. */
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
      const tables = companyOf(office, client)?.tables as Record<string, Table> | undefined;
      return tables?.[table]?.change(key, set) ?? { message: 'No such company or table' };
    }
    case 'POST /reset':
      Object.assign(office, openOffice(large));
      return { message: 'As new' };
  }
}

/** Pages of the office's web application. */
function webApplication(office: Office, { path, query }: Call): string | undefined {
  const [name, ...rest] = path.slice(1).split('/').map(decodeURIComponent);
  switch (name) {
    case 'office':
      return officePage(office);
    case 'delivery_schedule':
      return deliverySchedule(office);
    case 'payment_create':
      return onlinePayment(rest[0] ?? '', rest[1] ?? '', rest[3] ?? '');
    case 'payment_share':
      return onlinePayment('', (rest[0] ?? '').replace(/^pay-/, ''), '');
    case 'share':
      return `<h1>${Buffer.from(query.code ?? '', 'base64').toString()}</h1>`;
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
  /** Addresses in the data stand for wherever this office is reached. */
  const send = (type: string, text: string) =>
    response
      .writeHead(200, { 'Content-Type': `${type}; charset=utf-8`, 'Cache-Control': 'no-store' })
      .end(text.replaceAll('http://office.invalid', `http://${request.headers.host}`));

  const task = contractTask(office, call);
  if (task) {
    const answer = await perform(office, task);
    if (answer === undefined) request.socket.destroy();
    else if (typeof answer === 'string' && answer.startsWith('<')) send('text/html', answer);
    else send('application/json', JSON.stringify(answer));
    return;
  }
  const controlled = control(office, options.large, call);
  if (controlled !== undefined) {
    send('application/json', JSON.stringify(controlled));
    return;
  }
  const { path, query } = call;
  if (path.startsWith('/images/')) {
    const name = decodeURIComponent(path.slice('/images/'.length));
    response
      .writeHead(200, { 'Content-Type': 'image/png', 'Cache-Control': 'max-age=86400' })
      .end(picture(name));
  } else if (path.startsWith('/mapbox/') || path.startsWith('/google/')) {
    send('application/json', JSON.stringify(answerMap(path, query)));
  } else if (path === '/autosyncLog.php') {
    keep(office, 'autosyncLog', query.client ?? '', query.sync_type, query);
    send('application/json', '1');
  } else if (path.startsWith('/paid/')) {
    office.paidOnline.add(decodeURIComponent(path.slice('/paid/'.length)));
    send('application/json', '1');
  } else {
    const page = webApplication(office, call);
    if (page) send('text/html', page);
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
  await new Promise<void>((resolve, reject) => {
    server.once('error', reject);
    server.listen(options.port, resolve);
  });
  const { port } = server.address() as AddressInfo;
  const close = () =>
    new Promise<void>((resolve) => {
      server.close(() => resolve());
      server.closeAllConnections();
    });
  return { url: `http://localhost:${port}`, close };
}
