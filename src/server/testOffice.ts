import { deviceStore } from '@/platform/deviceStore';
import { storeRows } from '@/storage/access/preferenceRows';
import { openCompanyFile } from '@/storage/files/activeStore';
import { addLogin, companyFile } from '@/storage/files/companyList';
import type { Fault } from '../../backoffice/faults';
import type { Received } from '../../backoffice/office';
import { startBackOffice } from '../../backoffice/server';

/**
 * Starts the stand-in back office for tests. The app reads the server's address when it loads, so call this
 * first and load the tested modules with `await import(…)`.
 */
export const openTestOffice = async () => {
  const { url, close } = await startBackOffice({ port: 0, webRoot: '', large: false });
  process.env.EXPO_PUBLIC_BACK_OFFICE = url;
  const call = async (path: string, content?: unknown) => {
    const request = content === undefined ? {} : { method: 'POST', body: JSON.stringify(content) };
    return (await fetch(`${url}/${path}`, request)).json();
  };
  return {
    url,
    close,
    /** Makes the next matching requests fail. */
    misbehave: (...faults: Fault[]): Promise<unknown> => call('faults', faults),
    received: (kind: string): Promise<Received[]> => call(`received?kind=${kind}`),
    /** Adds or changes a row of a company with the current time. */
    change: (client: string, table: string, key: string | number, set: object): Promise<unknown> =>
      call('change', { client, table, key, set }),
    /** Returns the reply to an action. */
    ask: async (client: string, request: string, object: object) => {
      const body = new FormData();
      body.append('data', JSON.stringify({ request, client, object }));
      return (await fetch(`${url}/handler.php?action=${request}`, { method: 'POST', body })).json();
    },
    reset: (): Promise<unknown> => call('reset', {}),
  };
};

/** Ways in which the server fails to store a record or to confirm it. */
export const NOT_TAKEN: readonly Omit<Fault, 'match'>[] = [
  { do: 'dropBefore' },
  { do: 'dropAfter' },
  { do: 'refuse', key: 0, message: 'The month is closed' },
  { do: 'wrongId' },
  { do: 'invalidJson' },
];

/** Logs in a salesperson of a company. */
export const workFor = async (company: string, salesperson: string, customer = ''): Promise<void> => {
  const db = await openCompanyFile(companyFile(company));
  deviceStore.set('api', company);
  deviceStore.set('salesperson_id', salesperson);
  deviceStore.set('customer_code', customer);
  addLogin({
    lastLoginRecord: null,
    selectedDB: companyFile(company),
    salespersonID: salesperson,
    salespersonUserName: '',
    salespersonCompany: company,
    isLoggedIn: true,
  });
  const known = { api: company, salesperson_id: salesperson, customer_code: customer };
  const owner = Number(salesperson);
  const rows = Object.entries(known).map(([pref_key, pref_name]) => ({ pref_key, pref_name }));
  storeRows(db, owner, rows);
};
