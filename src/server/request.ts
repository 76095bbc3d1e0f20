import { currentLanguage } from '@/foundation/state/currentLanguage';
import { downloadProgress } from '@/foundation/state/downloadProgress';
import { ownTexts } from '@/foundation/texts/ownTexts';
import { fetchFresh } from '@/platform/fetchFresh';
import { messageOf } from '@/platform/messageOf';
import { readText } from '@/platform/readText';
import { report } from '@/platform/report';
import { isRecord } from '@/storage/access/toRow';
import { repliesResumed } from './delayReplies';
import { parseReply } from './parseReply';
import { cachedReply, cacheReply } from './replyCache';
import { type Shape, Unreadable } from './shape';

/** Sends requests. Each one returns a result within a time limit and never throws. */

export type Answer<Reply> =
  | {
      readonly ok: true;
      readonly reply: Reply;
      /** Number of characters received. */
      readonly size: number;
      readonly tag?: string | undefined;
    }
  | { readonly ok: false; readonly error: string };

export interface Request {
  readonly method?: 'GET' | 'POST' | 'PUT';
  readonly headers?: Readonly<Record<string, string>>;
  /** Sent as a multipart form. */
  readonly form?: Readonly<Record<string, string>>;
  readonly body?: string;
  /** Treats HTTP errors as failures, even if the body is valid. Refusals of what was sent are replies. */
  readonly strict?: boolean;
  /**
   * The tag of the reply whose data is stored; "" if there is none. An unchanged reply is neither sent nor
   * parsed again: `NOT_MODIFIED` is returned.
   */
  readonly storedTag?: string;
  /** Replaces the default way to send the request and read the reply. */
  readonly send?: (address: string, request: Request, signal: AbortSignal) => Promise<Begun>;
  /** Ends the request when it is aborted. */
  readonly signal?: AbortSignal | undefined;
  /** Called if no reply has started after a while. Return false to stop waiting. */
  readonly isWorthWaiting?: () => Promise<boolean>;
}

export const NOT_MODIFIED = {};

/** For the start of a reply. */
const TIME_LIMIT = 60_000;
/** After this time `isWorthWaiting` is called. */
const LONG_WAIT = 10_000;
/** For the rest of a reply. Large pages take long on a slow connection. */
const READING_LIMIT = 300_000;
/** Minimum upload speed in characters per second. Large requests such as photos get more time. */
const SLOWEST_UPLOAD = 20_000;

const uploadTime = (request: Request): number => {
  const sent = [...Object.values(request.form ?? {}), request.body ?? ''];
  return (sent.reduce((total, text) => total + text.length, 0) / SLOWEST_UPLOAD) * 1000;
};

/** Rejects and aborts the work after the time limit, even if the work ignores the signal. */
export const withinTime = <Result>(
  limit: number,
  work: Promise<Result>,
  stop: AbortController,
): Promise<Result> =>
  new Promise((resolve, reject) => {
    const timer = setTimeout(() => {
      reject(new Error('Request timed out'));
      stop.abort();
    }, limit);
    work.then(resolve, reject).finally(() => clearTimeout(timer));
  });

// `fetch` sets the content type, because only it knows the form's boundary.
const toForm = (fields: Readonly<Record<string, string>>): FormData => {
  const form = new FormData();
  for (const [name, value] of Object.entries(fields)) form.append(name, value);
  return form;
};

/** A reply that has started to arrive. */
export interface Begun {
  readonly ok: boolean;
  readonly status: number;
  readonly read: () => Promise<Received>;
}

export interface Received {
  readonly reply: unknown;
  /** In characters or bytes. */
  readonly size: number;
  readonly tag?: string;
}

const text = ownTexts({
  en: { trouble: 'The office had a problem (status @status). Please try again later.' },
  zh: { trouble: '公司后台出现问题（状态 @status），请稍后重试。' },
});

const trouble = ({ status }: { readonly status: number }): Error => new Error(text('trouble', { status }));

export const orUnreadable = (parsed: Promise<unknown>, response: Response): Promise<unknown> =>
  parsed.catch(() => {
    throw trouble(response);
  });

/** Resolves when the reply starts. */
export const fetchAnswer = (address: string, request: Request, signal: AbortSignal): Promise<Response> => {
  const { method = 'GET', headers, form, body = form && toForm(form) } = request;
  return fetchFresh(address, {
    method,
    headers: { Accept: 'application/json', 'Accept-Language': currentLanguage.getLang(), ...headers },
    body,
    signal,
  });
};

const HAS_NOT_CHANGED = 304;

/** Begins the tags of replies that the server sent without one. They are never sent to it. */
const OWN_TAG = 'own ';

const send = async (address: string, request: Request, signal: AbortSignal): Promise<Begun> => {
  const { method = 'GET', headers, storedTag } = request;
  const asked = JSON.stringify([address, headers]);
  const last = method === 'GET' ? cachedReply(asked) : undefined;
  const known = storedTag || last?.tag;
  const condition = known && !known.startsWith(OWN_TAG) && { 'If-None-Match': known };
  const response = await fetchAnswer(address, { ...request, headers: { ...headers, ...condition } }, signal);
  const isKnown = Boolean(condition) && response.status === HAS_NOT_CHANGED;
  const read = async (): Promise<Received> => {
    if (isKnown && known === storedTag) return { reply: NOT_MODIFIED, size: 0 };
    const text = isKnown && last ? last.text : await readText(response);
    const size = isKnown ? 0 : text.length;
    const ownTag = () => (text === last?.text ? last.tag : `${OWN_TAG}${Date.now()}`);
    const tag = response.headers.get('ETag') ?? (storedTag === undefined ? undefined : ownTag());
    if (method === 'GET' && response.ok && tag) cacheReply(asked, { tag, text });
    if (tag && tag === storedTag) return { reply: NOT_MODIFIED, size };
    return { reply: await orUnreadable(parseReply(text), response), size, tag };
  };
  return { ok: response.ok || isKnown, status: response.status, read };
};

/**
 * Error text for the user. Connection errors have different, technical messages in each JavaScript engine.
 */
const toldError = (failure: unknown): string => {
  const { internet_req, err_msg } = currentLanguage.language();
  if (failure instanceof Unreadable) return err_msg;
  return failure instanceof TypeError ? internet_req : messageOf(failure);
};

/** Waits for the reply to start. */
const begin = async (sending: Promise<Begun>, request: Request, stop: AbortController): Promise<Begun> => {
  const { isWorthWaiting } = request;
  const upload = uploadTime(request);
  let isWaiting = true;
  const timer = setTimeout(async () => {
    if (isWorthWaiting && !(await isWorthWaiting()) && isWaiting) stop.abort();
  }, LONG_WAIT + upload);
  return withinTime(TIME_LIMIT + upload, sending, stop).finally(() => {
    isWaiting = false;
    clearTimeout(timer);
  });
};

let reading = 0;

/** Whether a reply is being received. */
export const isReading = (): boolean => reading > 0;

const readWhole = async (answer: Begun, stop: AbortController): Promise<Received> => {
  reading += 1;
  try {
    return await withinTime(READING_LIMIT, answer.read(), stop);
  } finally {
    reading -= 1;
  }
};

/** The server reads and refuses a record with such a status, and says why. */
const isRefusal = ({ method = 'GET' }: Request, { status }: Begun, { reply }: Received): boolean =>
  method !== 'GET' && status < 500 && isRecord(reply) && reply.result !== undefined;

const receive = async (address: string, request: Request, stop: AbortController): Promise<Received> => {
  const answer = await begin((request.send ?? send)(address, request, stop.signal), request, stop);
  const received = await readWhole(answer, stop);
  if (request.strict && !answer.ok && !isRefusal(request, answer, received)) throw trouble(answer);
  return received;
};

/** `name` identifies the request in the log, because addresses can contain keys and personal data. */
export const fetchReply = async <Reply>(
  name: string,
  address: string,
  request: Request & { readonly shape?: Shape<Reply> } = {},
): Promise<Answer<Reply>> => {
  const stop = new AbortController();
  if (request.signal?.aborted) stop.abort();
  request.signal?.addEventListener('abort', () => stop.abort());
  try {
    const { reply, size, tag } = await receive(address, request, stop).finally(repliesResumed);
    // Callers read members of the reply, which would throw for `null`.
    const whole = reply ?? '';
    const isShaped = request.shape && reply !== NOT_MODIFIED;
    return { ok: true, reply: isShaped ? request.shape(whole) : (whole as Reply), size, tag };
  } catch (failure) {
    report(failure, name);
    return { ok: false, error: toldError(failure) };
  }
};

/** Returns the reply, or `none` if the request failed. */
export const replyOr = async <Reply, None>(
  asked: Promise<Answer<Reply>>,
  none: None,
): Promise<Reply | None> => {
  const answer = await asked;
  return answer.ok ? answer.reply : none;
};

/** Adds the size of the reply to the download progress. */
export const counted = async <Reply>(asked: Promise<Answer<Reply>>): Promise<Answer<Reply>> => {
  const answer = await asked;
  if (answer.ok) downloadProgress.download(`${answer.size} bytes`);
  return answer;
};
