import { config } from '@/config';
import { axios_conf } from '@/foundation/constants/endpoints';
import { SHOW_BTM_MSG } from '@/foundation/constants/events';
import { EventBus } from '@/foundation/state/EventBus';
import { activeCompany } from '@/storage/files/companyList';
import { type Answer, ask, type Request } from '../request';
import { anyRecord, type Shape } from '../shape';
import { isOne } from '../verdicts';

/** The REST API: its headers, its way to write fields, and its replies. */

export type RestFields = Readonly<Record<string, unknown>>;

export interface RestReply<Data = unknown, Message = string> {
  /** 1 or "1" when the call succeeded. */
  readonly result?: string | number;
  readonly extraData?: Data;
  /** For the user; reports put their summary here. */
  readonly message?: Message;
  /** The id of a stored knock-off. */
  readonly cn_ko_id?: string | number;
}

/** What a call brought: its payload, true when it has none, false when it was refused. */
export type Unwrapped<Data> = Data | boolean;

interface Wrapped<Data, Message = string> {
  readonly data: Unwrapped<Data>;
  readonly message?: Message;
}

export const restFormConfig = (company: string): Record<string, string> => ({
  Authorization: `Bearer ${config.restToken}`,
  [axios_conf.xHeaderClient]: company,
});

export const restPutConfig = (company: string): Record<string, string> => ({
  ...restFormConfig(company),
  'Content-Type': 'application/x-www-form-urlencoded',
});

const sentText = (value: unknown): string =>
  typeof value === 'object' && value !== null ? JSON.stringify(value) : String(value);

/** The server counts the items: an absent value leaves its place empty. */
export const restUrlEncode = (fields: RestFields): string =>
  Object.entries(fields)
    .map(([name, value]) => (value === undefined ? '' : `${name}=${encodeURIComponent(sentText(value))}`))
    .join('&');

export const restGetUrl = (path: string, fields: RestFields): string => `${path}?${restUrlEncode(fields)}`;

export function onResponse<Data, Message>(
  reply: RestReply<Data, Message>,
  wrapped: true,
): Wrapped<Data, Message>;
export function onResponse<Data>(reply: RestReply<Data, unknown>, wrapped?: false): Unwrapped<Data>;
export function onResponse(reply: RestReply<unknown, unknown>, wrapped = false): unknown {
  const data = isOne(reply.result) && (reply.extraData || true);
  return wrapped ? { data, message: reply.message } : data;
}

/** Tells a failure on the bottom message bar; `show` false keeps it quiet. Answers false, the value of a failed call. */
export const onError = (title: string, message: string, show = true): false => {
  if (show) EventBus.emit(SHOW_BTM_MSG, `${title}: ${message}`);
  return false;
};

type PendingReply<Data, Message = string> = Promise<Answer<RestReply<Data, Message>>>;

/** Only a call that succeeded has a payload, and not all of them have one. */
const replyOf =
  <Data, Message>(data: Shape<Data>): Shape<RestReply<Data, Message>> =>
  (part) => {
    const reply = anyRecord(part) as RestReply<Data, Message>;
    return isOne(reply.result) && reply.extraData ? { ...reply, extraData: data(reply.extraData) } : reply;
  };

const asItIs = <Data>(data: unknown) => data as Data;

const call = <Data, Message>(
  path: string,
  request: Request,
  data: Shape<Data> = asItIs,
): PendingReply<Data, Message> =>
  ask(path.split('?', 1)[0] ?? path, axios_conf.base_url + path, {
    ...request,
    strict: true,
    shape: replyOf(data),
  });

/** A call speaks for the company whose database is open; what outlives a switch names the one that it began with. */
export const v3api_http = {
  get: <Data, Message = string>(
    path: string,
    fields?: RestFields,
    data?: Shape<Data>,
    isUnchanged?: Request['isUnchanged'],
  ): PendingReply<Data, Message> =>
    call(
      fields ? restGetUrl(path, fields) : path,
      { headers: restFormConfig(activeCompany()), isUnchanged },
      data,
    ),
  post: <Data, Message = string>(
    path: string,
    form: Readonly<Record<string, string>>,
    company = activeCompany(),
  ): PendingReply<Data, Message> => call(path, { method: 'POST', headers: restFormConfig(company), form }),
  put: <Data, Message = string>(
    path: string,
    fields: RestFields,
    company = activeCompany(),
  ): PendingReply<Data, Message> =>
    call(path, {
      method: 'PUT',
      headers: restPutConfig(company),
      body: restUrlEncode(fields),
    }),
};

/** What a call brought; false when it failed, which is told under the title, if there is one. */
export const unwrapped = async <Data>(asked: PendingReply<Data>, title = ''): Promise<Unwrapped<Data>> => {
  const answer = await asked;
  return answer.ok ? onResponse(answer.reply) : onError(title, answer.error, title !== '');
};

/** The same with the server's message. */
export const wrapped = async <Data, Message>(
  asked: PendingReply<Data, Message>,
): Promise<Wrapped<Data, Message> | false> => {
  const answer = await asked;
  return answer.ok && onResponse(answer.reply, true);
};
