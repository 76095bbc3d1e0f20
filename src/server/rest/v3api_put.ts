import { axios_conf as rest } from '@/foundation/constants/endpoints';
import { replyOr } from '../request';
import { type RestFields, unwrapped, v3api_http } from './client';

/** Changes records on the server. Functions show an error and return false if they fail. */

export const v3api_putModule = (config: string, data: unknown) =>
  unwrapped(v3api_http.put(rest.req_module_setting, { config, data }), 'Module');

export const v3api_putSched = (fields: RestFields, company?: string) =>
  unwrapped(v3api_http.put(rest.req_checkin_sched, fields, company), 'Schedule Info');

/** Returns the server's answer without showing an error, or null if there is none. */
export const reportSched = (fields: RestFields, company: string): Promise<unknown> =>
  replyOr(v3api_http.put(rest.req_checkin_sched, fields, company), null);
