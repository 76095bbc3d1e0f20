import { moduleRows } from '../backoffice/data/settings';
import type { Fault } from '../backoffice/faults';

interface Requests {
  // biome-ignore lint/suspicious/noExplicitAny: each kind of record has its own form
  get(path: string): Promise<{ json(): Promise<any> }>;
  post(path: string, options: { data: unknown }): Promise<unknown>;
}

/** The stand-in back office, as roads look into it and interfere. */
export const officeAt = (request: Requests) => {
  const change = (table: string, key: string | number, set: object, client = 'serimaju') =>
    request.post('/change', { data: { client, table, key, set } });
  return {
    /** What has arrived of one kind, or of all, newest last. */
    received: async (kind = '') => (await request.get(`/received?kind=${kind}`)).json(),
    /** What goes wrong from now on; without any fault all goes well again. */
    misbehave: (...faults: Fault[]) => request.post('/faults', { data: faults }),
    /** Changes a row of a table, or adds it. */
    change,
    /** Sets switches of the company. */
    set: async (switches: Readonly<Record<string, unknown>>, client?: string): Promise<void> => {
      for (const row of moduleRows(switches)) await change('settings', row.module, row, client);
    },
  };
};

export type Office = ReturnType<typeof officeAt>;
