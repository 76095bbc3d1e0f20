import { axios_conf as rest } from '@/foundation/constants/endpoints';
import { type RestFields, unwrapped, v3api_http } from './client';

/** Changes at the back office. False stands for a failure, which is told to the user. */

export const v3api_putModule = (config: string, data: unknown) =>
  unwrapped(v3api_http.put(rest.req_module_setting, { config, data }), 'Module');

export const v3api_putSched = (fields: RestFields, company?: string) =>
  unwrapped(v3api_http.put(rest.req_checkin_sched, fields, company), 'Schedule Info');

/** Whether the office heard it: what it thinks of a report is told to nobody. */
export const reportSched = async (fields: RestFields, company: string): Promise<boolean> =>
  (await v3api_http.put(rest.req_checkin_sched, fields, company)).ok;
