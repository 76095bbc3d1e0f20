import { axios_conf as rest } from '@/foundation/constants/endpoints';
import { type RestFields, unwrapped, v3api_http } from './client';

/** Changes records on the server. Functions show an error and return false if they fail. */

export const v3api_putModule = (config: string, data: unknown) =>
  unwrapped(v3api_http.put(rest.req_module_setting, { config, data }), 'Module');

export const v3api_putSched = (fields: RestFields, company?: string) =>
  unwrapped(v3api_http.put(rest.req_checkin_sched, fields, company), 'Schedule Info');

/** Returns whether the server received the report. Its verdict is ignored. */
export const reportSched = async (fields: RestFields, company: string): Promise<boolean> =>
  (await v3api_http.put(rest.req_checkin_sched, fields, company)).ok;
