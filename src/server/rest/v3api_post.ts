import { axios_conf as rest } from '@/foundation/constants/endpoints';
import { ownPassword } from '@/storage/access/loginPasswords';
import type { ServerRecord } from '@/storage/access/toRow';
import { activeCompany, activeSalesperson, activeUsername } from '@/storage/files/companyList';
import { isReachable } from '../reachability';
import { isOne } from '../verdicts';
import { onError, type RestFields, unwrapped, v3api_http, wrapped } from './client';

/** New records for the back office. False stands for a failure. */

/** Records and lists travel as JSON; `none` stands for a missing value. */
const toForm = (fields: RestFields, none = 'null'): Record<string, string> =>
  Object.fromEntries(
    Object.entries(fields).map(([name, value]) => {
      if (value === null || value === undefined) return [name, none];
      return [name, typeof value === 'object' ? JSON.stringify(value) : String(value)];
    }),
  );

/**
 * The id under which the request was stored; null when there is nothing to send. `onRefused` hears the office's
 * refusal in words, and nothing when no readable answer came.
 */
export const v3api_createPurchaseReq = async (
  request: RestFields | null | undefined,
  company?: string,
  onRefused?: (reason: string) => void,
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
  const { result, message } = answer.reply;
  if (isOne(result)) return answer.reply.extraData?.doc_id || false;
  if (result !== undefined) onRefused?.(message || `Error ${result}`);
  return false;
};

/** The id of the knock-off. A list holds one record at most. */
export const v3api_createCreditNoteKnockoff = async (
  [record]: readonly RestFields[],
  company?: string,
): Promise<string | number | false> => {
  if (!record) return false;
  const answer = await v3api_http.post(rest.req_mbl_cnko, toForm(record), company);
  return answer.ok && isOne(answer.reply.result) && (answer.reply.cn_ko_id ?? false);
};

/** `data.session_id` names the page on which the payment is shared. */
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

/** The payload's `token` opens the payment pages. */
export const v3api_postAuth = async () => {
  const username = activeUsername();
  const password = (await ownPassword(activeCompany(), activeSalesperson())) ?? '';
  return unwrapped(v3api_http.post<{ readonly token?: string }>(rest.req_auth, { username, password }));
};

export const v3api_postSched = (fields: RestFields, company?: string) =>
  unwrapped(v3api_http.post(rest.req_checkin_sched, toForm(fields), company), 'Checkin Sched');

export const v3api_postSchedLog = (fields: RestFields) =>
  unwrapped(v3api_http.post(rest.req_checkin_sched_log, toForm(fields)), 'Checkin Sched Log');
