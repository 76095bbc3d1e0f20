import {
  wv_GetSchedActivity,
  wv_InsertLocation,
  wv_ServiceReqLog,
  wv_ServiceRequest,
  wv_StockTakeArchive,
  wv_StockTakeHistory,
  wv_StockTemplate,
  wv_UpdateVisitSched,
} from '@/foundation/constants/endpoints';
import type { Amount } from '@/foundation/helper/numbers';
import type { ServerRecord } from '@/storage/access/toRow';
import { activeCompany, activeSalesperson } from '@/storage/files/companyList';
import { replyOr } from '../request';
import { getPage, postPage } from './client';

/** Stock takes, visits and service requests. A page that can't be read answers null. */

type Id = string | number;

export const getStockTakeArchive = (cust_code: string): Promise<readonly ServerRecord[] | null> =>
  replyOr(
    getPage(wv_StockTakeArchive, {
      client: activeCompany(),
      salesperson_id: activeSalesperson(),
      cust_code,
    }),
    null,
  );

export interface StockTakeOfItem extends ServerRecord {
  readonly created_date: string;
  readonly cust_company_name: string;
  readonly unit_uom: string;
  readonly current_quantity: Amount;
  readonly suggested_quantity: Amount;
}

export const searchStockTakePerItem = (
  item_code: string,
  cust_code: string,
): Promise<readonly StockTakeOfItem[] | null> =>
  replyOr(
    getPage(wv_StockTakeHistory, {
      client: activeCompany(),
      cust_code,
      item_code,
      salesperson: activeSalesperson(),
    }),
    null,
  );

export const getStockTemplate = (cust_code: string): Promise<unknown> =>
  replyOr(
    getPage(wv_StockTemplate, { client: activeCompany(), salesperson_id: activeSalesperson(), cust_code }),
    null,
  );

export const getVisitSchedActivity = (id: Id): Promise<unknown> =>
  replyOr(getPage(wv_GetSchedActivity, { client: activeCompany(), id }), null);

/** A visit that was sent sets its schedule to 2. */
export const updateVisitSchedStatus = (id: Id, status: Id): Promise<unknown> =>
  replyOr(getPage(wv_UpdateVisitSched, { client: activeCompany(), id, status }), null);

export const getServiceReqLog = (id: Id): Promise<unknown> =>
  replyOr(postPage(wv_ServiceReqLog, { client: activeCompany(), id }), null);

export const createOrUpdateServiceRequest = (fields: Readonly<Record<string, string>>): void => {
  postPage(wv_ServiceRequest, {}, { ...fields, client: activeCompany() });
};

export const sendUserLocation = (salesperson_id: Id, latitude: number, longitude: number): void => {
  postPage(wv_InsertLocation, { client: activeCompany(), latitude, longitude, salesperson_id });
};
