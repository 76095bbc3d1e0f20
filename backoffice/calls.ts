import type { IncomingMessage } from 'node:http';
import { toEnglish } from './companyTexts';
import { type Language, languageOf } from './words';

/** A request with its form parsed. */
export interface Call {
  method: string;
  path: string;
  query: Record<string, string>;
  fields: Record<string, string>;
  body: Buffer;
  client: string;
  /** The user's language. */
  language: Language;
}

/** Large enough for several photos. */
const LARGEST = 64_000_000;

async function readBody(request: IncomingMessage): Promise<Buffer> {
  const parts: Buffer[] = [];
  let size = 0;
  for await (const part of request) {
    size += (part as Buffer).length;
    if (size > LARGEST) throw new Error('The request is too large');
    parts.push(part as Buffer);
  }
  return Buffer.concat(parts);
}

/** The fields of a form. Empty if it can't be parsed, for example because its type has no boundary. */
async function readForm(body: Buffer, type: string): Promise<Record<string, string>> {
  if (!/multipart\/form-data|x-www-form-urlencoded/.test(type)) return {};
  try {
    const form = await new Response(new Uint8Array(body), { headers: { 'Content-Type': type } }).formData();
    // The global types are React Native's, whose `FormData` can't be iterated.
    const fields = [...(form as unknown as Iterable<[name: string, value: unknown]>)];
    return Object.fromEntries(fields.map(([name, value]) => [name, String(value)]));
  } catch {
    return {};
  }
}

export async function readCall(request: IncomingMessage): Promise<Call> {
  const { pathname, searchParams } = new URL(request.url ?? '/', 'http://office.invalid');
  const body = await readBody(request);
  const language = languageOf(searchParams.get('lang') ?? request.headers['accept-language']);
  const fields = Object.entries(await readForm(body, request.headers['content-type'] ?? ''));
  return {
    method: request.method ?? 'GET',
    path: pathname,
    query: Object.fromEntries(searchParams),
    fields: Object.fromEntries(
      language === 'zh' ? fields.map(([name, text]) => [name, toEnglish(text)]) : fields,
    ),
    body,
    client: String(request.headers['x-client-comp'] ?? ''),
    language,
  };
}
