import { deviceStore } from '@/platform/deviceStore';
import { storeRows } from '@/storage/access/preferenceRows';
import { openCompanyFile } from '@/storage/files/activeStore';
import { addLogin, companyFile } from '@/storage/files/companyList';
import type { Fault } from '../../backoffice/faults';
import type { Received } from '../../backoffice/office';
import { startBackOffice } from '../../backoffice/server';

/**
 * The stand-in back office for tests. The app reads its addresses when it loads, so a test starts the
 * office first and imports what it tries with `await import(…)`.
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
    /** How the next calls go wrong. */
    misbehave: (...faults: Fault[]): Promise<unknown> => call('faults', faults),
    received: (kind: string): Promise<Received[]> => call(`received?kind=${kind}`),
    /** Changes a row of a company, or adds it, as of now. */
    change: (client: string, table: string, key: string | number, set: object): Promise<unknown> =>
      call('change', { client, table, key, set }),
    /** What an action answers. */
    ask: async (client: string, request: string, object: object) => {
      const body = new FormData();
      body.append('data', JSON.stringify({ request, client, object }));
      return (await fetch(`${url}/handler.php?action=${request}`, { method: 'POST', body })).json();
    },
    reset: (): Promise<unknown> => call('reset', {}),
  };
};

/** How the office fails to take a record, or to say that it has it. */
export const NOT_TAKEN: readonly Omit<Fault, 'match'>[] = [
  { do: 'dropBefore' },
  { do: 'dropAfter' },
  { do: 'refuse', key: 0, message: 'The month is closed' },
  { do: 'wrongId' },
  { do: 'invalidJson' },
];

/** Puts a salesperson to work for a company, as the login does. */
export const workFor = async (company: string, salesperson: string, customer = ''): Promise<void> => {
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
  const db = await openCompanyFile(companyFile(company));
  const known = { api: company, salesperson_id: salesperson, customer_code: customer };
  const owner = Number(salesperson);
  const rows = Object.entries(known).map(([pref_key, pref_name]) => ({ pref_key, pref_name }));
  storeRows(db, owner, rows);
};
