import { axios_conf as rest } from '@/foundation/constants/endpoints';
import { currentDocumentType } from '@/foundation/state/currentDocumentType';
import { flags, isOn } from '@/foundation/state/flags';
import { untilNobodyTypes } from '@/foundation/state/typing';
import {
  v3db_insertCustomerSalesperson,
  v3db_insertMinimalCustomers,
} from '@/storage/access/writesOfCustomers';
import { companyDB } from '@/storage/files/companyDB';
import { activeCompany, activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore } from '@/storage/schema/tables';
import { NOT_MODIFIED } from '../request';
import { anyRecord, listOf, needed, shapeOf } from '../shape';
import { inSlices } from '../sync/slices';
import { watchWork } from '../watchWork';
import { onError, onResponse, type RestFields, v3api_http } from './client';

/**
 * The salesperson's customers, fetched each time that their list is opened. There may be ten thousand of
 * them, mostly the same as before, and somebody is looking for one meanwhile.
 */

const customers = shapeOf({ customer: needed(listOf(anyRecord)), salesperson: needed(listOf(anyRecord)) });

const NOTHING = { asked: '', text: '' };

/** What was stored last, as it came. */
let stored = NOTHING;

let stopWatching = (): void => {};

/** Until then the database has what came: others only add to it. */
const forgetWhenDeleted = (db: CompanyStore): void => {
  stopWatching();
  const stops = (['customer_table', 'salesperson_customer_table'] as const).map((table) =>
    db.onChange(table, ({ deleted }) => {
      if (deleted.length > 0) stored = NOTHING;
    }),
  );
  stopWatching = () => {
    for (const stop of stops) stop();
  };
};

const download = async (
  path: string,
  fields: RestFields,
  isWanted: () => boolean = () => true,
): Promise<boolean> => {
  const stillAtWork = watchWork();
  const isOfUse = () => stillAtWork() && isWanted();
  const asked = { salesperson_id: activeSalesperson(), ...fields };
  const coming = { asked: JSON.stringify([activeCompany(), path, asked]), text: '' };
  const answer = await v3api_http.get(path, asked, customers, (text) => {
    coming.text = text;
    return coming.asked === stored.asked && text === stored.text;
  });
  if (!answer.ok) return onError('Refresh customer', answer.error);
  if (!isOfUse()) return false;
  if (answer.reply === NOT_MODIFIED) return true;
  const data = onResponse(answer.reply);
  if (typeof data === 'boolean') return false;
  stored = NOTHING;
  const store = (slice: readonly unknown[]) => isOfUse() && v3db_insertMinimalCustomers(slice);
  await inSlices(data.customer, store, untilNobodyTypes);
  if (!isOfUse()) return false;
  const relate = (slice: unknown) => isOfUse() && v3db_insertCustomerSalesperson(slice);
  // Where customers are kept online, these take the place of the former ones: all at once.
  if (isOn(flags.app_cust_online_only)) relate(data.salesperson);
  else await inSlices(data.salesperson, relate, untilNobodyTypes);
  if (!isOfUse()) return false;
  stored = coming;
  forgetWhenDeleted(companyDB());
  return true;
};

export const v3api_getCustomerListBySalesman = (): Promise<boolean> =>
  download(rest.req_mbl_customer_bysalesman, {});

/**
 * The server decodes the text once more than usual. A late reply to a search that is no longer wanted is
 * not stored: where customers are kept online it would replace those that were found since.
 */
export const v3api_searchCustomerListBySalesman = (
  query: string,
  isWanted?: () => boolean,
): Promise<boolean> =>
  download(
    rest.req_mbl_customer_search,
    { query: encodeURIComponent(query), doc_type: currentDocumentType() },
    isWanted,
  );
