import { API_LINK, INVALID } from '@/foundation/constants/endpoints';
import { activeCompany } from '@/storage/files/companyList';
import { type Answer, ask, type Request } from '../request';
import type { Shape } from '../shape';

/** The action API: one address to which every action is posted, for a company that each request names. */

export interface ActionReply<Result = unknown, Api = Readonly<Record<string, unknown>>> {
  /** 1 or "1" when accepted; other values belong to the action. */
  readonly key?: string | number;
  readonly api?: Api;
  readonly result?: Result;
  /** For the user. */
  readonly message?: string;
}

/** What an action sends beside its name and company: mostly just the `object`. */
interface ActionMembers {
  readonly object?: unknown;
  readonly [name: string]: unknown;
}

interface How<Reply> extends Pick<Request, 'isWorthWaiting' | 'send'> {
  readonly shape?: Shape<Reply>;
}

/** Posts one form field to an action. A server that could not read it has failed to answer. */
export const postAction = async <Reply = ActionReply>(
  action: string,
  field: string,
  value: unknown,
  how: How<Reply> = {},
): Promise<Answer<Reply>> => {
  const answer = await ask<Reply>(action, API_LINK + action, {
    ...how,
    method: 'POST',
    form: { [field]: JSON.stringify(value) },
  });
  return answer.ok && answer.reply === INVALID ? { ok: false, error: INVALID } : answer;
};

/** Work that outlives a switch of company names the company that it began with. */
export const sendAction = <Reply = ActionReply>(
  action: string,
  members: ActionMembers = {},
  client = activeCompany(),
  how?: How<Reply>,
): Promise<Answer<Reply>> => postAction(action, 'data', { request: action, client, ...members }, how);
