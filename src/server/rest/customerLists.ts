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
 * Downloads the salesperson's customers each time the list is opened. There may be ten thousand, mostly
 * unchanged, and the user may be searching at the same time.
 */

const customers = shapeOf({ customer: needed(listOf(anyRecord)), salesperson: needed(listOf(anyRecord)) });

const NOTHING = { asked: '', text: '' };

/** The last stored reply. */
let stored = NOTHING;

let stopWatching = (): void => {};

/** Others only add customers. Only a deletion makes it necessary to store the same reply again. */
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
  // With online customers only, this replaces all relations, so it must be stored at once.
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
 * The query is encoded twice because the server decodes it twice. If `isWanted` returns false, the reply
 * isn't stored: with online customers only, it would replace the results of a newer search.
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
