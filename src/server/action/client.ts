import { API_LINK, INVALID } from '@/foundation/constants/endpoints';
import { activeCompany } from '@/storage/files/companyList';
import { type Answer, fetchReply, type Request } from '../request';
import type { Shape } from '../shape';

/** Client for the action API. All actions are posted to one address, and each request names its company. */

export interface ActionReply<Result = unknown, Api = Readonly<Record<string, unknown>>> {
  /** 1 or "1" if accepted; other values depend on the action. */
  readonly key?: string | number;
  readonly api?: Api;
  readonly result?: Result;
  /** Message for the user. */
  readonly message?: string;
}

/** Members sent besides the action's name and company, usually only `object`. */
interface ActionMembers {
  readonly object?: unknown;
  readonly [name: string]: unknown;
}

interface How<Reply> extends Pick<Request, 'isWorthWaiting' | 'send' | 'signal'> {
  readonly shape?: Shape<Reply>;
}

/** Posts one form field to an action. `INVALID` replies count as failures. */
export const postAction = async <Reply = ActionReply>(
  action: string,
  field: string,
  value: unknown,
  how: How<Reply> = {},
): Promise<Answer<Reply>> => {
  const answer = await fetchReply<Reply>(action, API_LINK + action, {
    ...how,
    method: 'POST',
    form: { [field]: JSON.stringify(value) },
  });
  return answer.ok && answer.reply === INVALID ? { ok: false, error: INVALID } : answer;
};

/** Pass `client` for work that may continue after the user switches companies. */
export const sendAction = <Reply = ActionReply>(
  action: string,
  members: ActionMembers = {},
  client = activeCompany(),
  how?: How<Reply>,
): Promise<Answer<Reply>> => postAction(action, 'data', { request: action, client, ...members }, how);
