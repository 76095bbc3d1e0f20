import { axios_conf as rest } from '@/foundation/constants/endpoints';
import { currentDocumentType } from '@/foundation/state/currentDocumentType';
import { flags, isOn } from '@/foundation/state/flags';
import { untilNobodyTypes } from '@/foundation/state/typing';
import { followCodes } from '@/storage/access/formerCodes';
import { storedTag, storeTagged } from '@/storage/access/taggedList';
import {
  v3db_insertCustomerSalesperson,
  v3db_insertMinimalCustomers,
} from '@/storage/access/writesOfCustomers';
import { withCompanyDB } from '@/storage/files/activeStore';
import { activeSalesperson } from '@/storage/files/companyList';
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

const refresh = async (
  db: CompanyStore,
  path: string,
  fields: RestFields,
  isWanted: () => boolean,
): Promise<boolean> => {
  const stillAtWork = watchWork();
  const isOfUse = () => stillAtWork() && isWanted();
  const asked = { salesperson_id: activeSalesperson(), ...fields };
  const isOnlyOnline = isOn(flags.app_cust_online_only);
  const request = JSON.stringify([path, asked, isOnlyOnline]);
  const answer = await v3api_http.get(path, asked, customers, storedTag(db, request));
  if (!answer.ok) return onError('Refresh customer', answer.error);
  if (!isOfUse()) return false;
  if (answer.reply === NOT_MODIFIED) return true;
  const data = onResponse(answer.reply);
  if (typeof data === 'boolean') return data;
  const { part, finish } = storeTagged(db, request, answer.tag ?? '');
  const store = (slice: unknown) => part(() => isOfUse() && v3db_insertMinimalCustomers(slice));
  await inSlices(data.customer, store, untilNobodyTypes);
  const relate = (slice: unknown) => part(() => isOfUse() && v3db_insertCustomerSalesperson(slice));
  // With online customers only, this replaces all relations, so it must be stored at once.
  if (isOnlyOnline) relate(data.salesperson);
  else await inSlices(data.salesperson, relate, untilNobodyTypes);
  if (!isOfUse()) return false;
  finish();
  return true;
};

const download = (path: string, fields: RestFields, isWanted: () => boolean = () => true): Promise<boolean> =>
  withCompanyDB((db) => {
    const applyCodes = followCodes(db);
    return refresh(db, path, fields, isWanted).finally(applyCodes);
  }, false);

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
