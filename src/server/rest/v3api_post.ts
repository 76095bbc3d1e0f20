import { axios_conf as rest } from '@/foundation/constants/endpoints';
import { ownPassword } from '@/storage/access/loginPasswords';
import type { ServerRecord } from '@/storage/access/toRow';
import { activeCompany, activeSalesperson, activeUsername } from '@/storage/files/companyList';
import { isReachable } from '../reachability';
import { isOne } from '../replyFlags';
import { onError, type RestFields, type RestReply, unwrapped, v3api_http, wrapped } from './client';

/** Creates records on the server. Functions return false if they fail. */

/** Objects and lists are sent as JSON; `none` replaces missing values. */
const toForm = (fields: RestFields, none = 'null'): Record<string, string> =>
  Object.fromEntries(
    Object.entries(fields).map(([name, value]) => {
      if (value === null || value === undefined) return [name, none];
      return [name, typeof value === 'object' ? JSON.stringify(value) : String(value)];
    }),
  );

/** Called with the reason if the server refuses a record, but not if there is no valid reply. */
type OnRefused = (reason: string) => void;

const refusedBy = ({ result, message }: RestReply, onRefused: OnRefused = () => {}): false => {
  if (result !== undefined) onRefused(message || `Error ${result}`);
  return false;
};

/** Returns the id of the stored request, or `null` if there is nothing to send. */
export const v3api_createPurchaseReq = async (
  request: RestFields | null | undefined,
  company?: string,
  onRefused?: OnRefused,
): Promise<string | false | null> => {
  if (!request || Object.keys(request).length === 0) return null;
  isReachable();
  const form = toForm(request, '0');
  const answer = await v3api_http.post<{ readonly doc_id?: string }>(
    rest.req_mbl_purchase_req,
    form,
    company,
  );
  if (!answer.ok) return onError('Purchase req.', answer.error);
  const { result, extraData } = answer.reply;
  return isOne(result) ? extraData?.doc_id || false : refusedBy(answer.reply, onRefused);
};

/**
 * Returns the id of the knock-off, or `true` if the server accepts it without naming one. Only the first
 * record of the list is sent.
 */
export const v3api_createCreditNoteKnockoff = async (
  [record]: readonly RestFields[],
  company?: string,
  onRefused?: OnRefused,
): Promise<string | number | boolean> => {
  if (!record) return false;
  const answer = await v3api_http.post(rest.req_mbl_cnko, toForm(record), company);
  if (!answer.ok) return false;
  const { result, cn_ko_id } = answer.reply;
  return isOne(result) ? (cn_ko_id ?? true) : refusedBy(answer.reply, onRefused);
};

/** `data.session_id` identifies the page for sharing the payment. */
export const v3api_createPaymentShareLink = (token: string, payment_id: string) =>
  wrapped(
    v3api_http.post<{ readonly session_id?: string }>(rest.req_web_payment_share, { token, payment_id }),
  );

interface CreatedCustomer {
  readonly cms_customer?: ServerRecord;
  readonly cms_customer_salesperson?: ServerRecord;
}

export const v3api_createCustomer = (fields: RestFields) =>
  wrapped(v3api_http.post<CreatedCustomer>(rest.req_mbl_customer, toForm(fields)));

/** `token` in the result gives access to the payment pages. */
export const v3api_postAuth = async () => {
  const username = activeUsername();
  const password = (await ownPassword(activeCompany(), activeSalesperson())) ?? '';
  return unwrapped(v3api_http.post<{ readonly token?: string }>(rest.req_auth, { username, password }));
};

export const v3api_postSched = (fields: RestFields, company?: string) =>
  unwrapped(v3api_http.post(rest.req_checkin_sched, toForm(fields), company), 'Checkin Sched');

export const v3api_postSchedLog = (fields: RestFields) =>
  unwrapped(v3api_http.post(rest.req_checkin_sched_log, toForm(fields)), 'Checkin Sched Log');
