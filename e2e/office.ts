import { moduleRows } from '../backoffice/data/settings';
import type { Fault } from '../backoffice/faults';

interface Requests {
  // biome-ignore lint/suspicious/noExplicitAny: the records have many types
  get(path: string): Promise<{ json(): Promise<any> }>;
  post(path: string, options: { data: unknown }): Promise<unknown>;
}

/** Inspects and controls the stand-in back office. */
export const officeAt = (request: Requests) => {
  const change = (table: string, key: string | number, set: object, client = 'serimaju') =>
    request.post('/change', { data: { client, table, key, set } });
  return {
    /** The records received of one kind, or all of them, newest last. */
    received: async (kind = '') => (await request.get(`/received?kind=${kind}`)).json(),
    /** Replaces the simulated faults. Without arguments, all calls succeed again. */
    misbehave: (...faults: Fault[]) => request.post('/faults', { data: faults }),
    /** Changes or adds a row of a table. */
    change,
    /** Changes feature switches of the company. */
    set: async (switches: Readonly<Record<string, unknown>>, client?: string): Promise<void> => {
      for (const row of moduleRows(switches)) await change('settings', row.module, row, client);
    },
  };
};

export type Office = ReturnType<typeof officeAt>;
