import { config } from '@/config';
import { axios_conf } from '@/foundation/constants/endpoints';
import { SHOW_BTM_MSG } from '@/foundation/constants/events';
import { EventBus } from '@/foundation/state/EventBus';
import { activeCompany } from '@/storage/files/companyList';
import { isOne } from '../replyFlags';
import { type Answer, fetchReply, type Request } from '../request';
import { anyRecord, type Shape } from '../shape';
import { type CallTitle, titleText } from './callTitles';

/** Client for the REST API: headers, encoding and replies. */

export type RestFields = Readonly<Record<string, unknown>>;

export interface RestReply<Data = unknown, Message = string> {
  /** 1 or "1" if the call succeeded. */
  readonly result?: string | number;
  readonly extraData?: Data;
  /** Message for the user; reports return their summary here. */
  readonly message?: Message;
  /** Id of a stored knock-off. */
  readonly cn_ko_id?: string | number;
}

/** The reply's data, `true` if it has none, or `false` if the call was refused. */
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

/** The server counts the fields, so an undefined value must leave an empty one. */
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

/** Shows the error in the message bar if the call has a title. Returns false, the result of a failed call. */
export const onError = (title: CallTitle | undefined, message: string): false => {
  if (title) EventBus.emit(SHOW_BTM_MSG, `${titleText(title)}: ${message}`);
  return false;
};

type PendingReply<Data, Message = string> = Promise<Answer<RestReply<Data, Message>>>;

/** Only successful calls return data, and not all of them do. */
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
  fetchReply(path.split('?', 1)[0] ?? path, axios_conf.base_url + path, {
    ...request,
    strict: true,
    shape: replyOf(data),
  });

/** Calls use the active company by default. Pass `company` for work that may continue after a switch. */
export const v3api_http = {
  get: <Data, Message = string>(
    path: string,
    fields?: RestFields,
    data?: Shape<Data>,
    storedTag?: string,
    signal?: AbortSignal,
  ): PendingReply<Data, Message> =>
    call(
      fields ? restGetUrl(path, fields) : path,
      { headers: restFormConfig(activeCompany()), storedTag, signal },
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

/** Returns the reply's data, or false if the call failed. Errors are shown only if there is a title. */
export const unwrapped = async <Data>(
  asked: PendingReply<Data>,
  title?: CallTitle,
): Promise<Unwrapped<Data>> => {
  const answer = await asked;
  return answer.ok ? onResponse(answer.reply) : onError(title, answer.error);
};

/** Like `unwrapped`, with the server's message. */
export const wrapped = async <Data, Message>(
  asked: PendingReply<Data, Message>,
): Promise<Wrapped<Data, Message> | false> => {
  const answer = await asked;
  return answer.ok && onResponse(answer.reply, true);
};
