import type { IncomingMessage } from 'node:http';
import { type Language, languageOf } from './words';

/** A call with its form read. */
export interface Call {
  method: string;
  path: string;
  query: Record<string, string>;
  fields: Record<string, string>;
  body: Buffer;
  client: string;
  /** Of the reader. */
  language: Language;
}

/** Several photos of a phone fit in. */
const LARGEST = 64_000_000;

async function readBody(request: IncomingMessage): Promise<Buffer> {
  const parts: Buffer[] = [];
  let size = 0;
  for await (const part of request) {
    size += (part as Buffer).length;
    if (size > LARGEST) throw new Error('Too much was sent at once');
    parts.push(part as Buffer);
  }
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

export async function readCall(request: IncomingMessage): Promise<Call> {
  const { pathname, searchParams } = new URL(request.url ?? '/', 'http://office.invalid');
  const body = await readBody(request);
  return {
    method: request.method ?? 'GET',
    path: pathname,
    query: Object.fromEntries(searchParams),
    fields: await readForm(body, request.headers['content-type'] ?? ''),
    body,
    client: String(request.headers['x-client-comp'] ?? ''),
    language: languageOf(searchParams.get('lang') ?? request.headers['accept-language']),
  };
}
