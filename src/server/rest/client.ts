import { config } from '@/config';
import { axios_conf } from '@/foundation/constants/endpoints';
import { SHOW_BTM_MSG } from '@/foundation/constants/events';
import { readNumber } from '@/foundation/helper/numbers';
import { EventBus } from '@/foundation/state/EventBus';
import { heldProfile } from '@/storage/files/heldStore';
import { type Answer, ask } from '../request';

/** The REST API: its headers, its way to write fields, and its replies. */

export type RestFields = Readonly<Record<string, unknown>>;

export interface RestReply<Data = unknown> {
  /** 1 or "1" when the call succeeded. */
  readonly result?: string | number;
  readonly extraData?: Data;
  /** For the user. */
  readonly message?: string;
}

/** What a call brought: its payload, true when it has none, false when it was refused. */
export type Unwrapped<Data> = Data | boolean;

export interface Wrapped<Data> {
  readonly data: Unwrapped<Data>;
  readonly message?: string;
}

export const restFormConfig = (company: string): Record<string, string> => ({
  Authorization: `Bearer ${config.restToken}`,
  [axios_conf.xHeaderClient]: company,
});

export const restPutConfig = (company: string): Record<string, string> => ({
  ...restFormConfig(company),
  'Content-Type': 'application/x-www-form-urlencoded',
});

const asText = (value: unknown): string =>
  typeof value === 'object' && value !== null ? JSON.stringify(value) : String(value);

/** The server counts the items: an absent value leaves its place empty. */
export const restUrlEncode = (fields: RestFields): string =>
  Object.entries(fields)
    .map(([name, value]) => (value === undefined ? '' : `${name}=${encodeURIComponent(asText(value))}`))
    .join('&');

export const restGetUrl = (path: string, fields: RestFields): string => `${path}?${restUrlEncode(fields)}`;

const accepted = (reply: RestReply): boolean => Math.trunc(readNumber(reply.result)) === 1;

export function onResponse<Data>(reply: RestReply<Data>, wrapped: true): Wrapped<Data>;
export function onResponse<Data>(reply: RestReply<Data>, wrapped?: false): Unwrapped<Data>;
export function onResponse<Data>(reply: RestReply<Data>, wrapped = false): unknown {
  const data = accepted(reply) && (reply.extraData || true);
  return wrapped ? { data, message: reply.message } : data;
}

/** Tells a failure on the bottom message bar; `show` false keeps it quiet. Answers false, the value of a failed call. */
export const onError = (title: string, message: string, show = true): false => {
  if (show) EventBus.emit(SHOW_BTM_MSG, `${title}: ${message}`);
  return false;
};

const call = <Data>(path: string, request: Parameters<typeof ask>[2]): Promise<Answer<RestReply<Data>>> =>
  ask(path.split('?', 1)[0] ?? path, axios_conf.base_url + path, { ...request, strict: true });

/** Each call speaks for the company whose database is open. */
export const v3api_http = {
  /** `address` is a path with its query. */
  get: <Data>(address: string) => call<Data>(address, { headers: restFormConfig(heldProfile().client) }),
  post: <Data>(path: string, form: Readonly<Record<string, string>>) =>
    call<Data>(path, { method: 'POST', headers: restFormConfig(heldProfile().client), form }),
  put: <Data>(path: string, fields: RestFields) =>
    call<Data>(path, {
      method: 'PUT',
      headers: restPutConfig(heldProfile().client),
      body: restUrlEncode(fields),
    }),
};
