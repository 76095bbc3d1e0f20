import {
  wv_InsertLocation,
  wv_StockTakeHistory,
  wv_UpdateVisitSched,
} from '@/foundation/constants/endpoints';
import type { Amount } from '@/foundation/helper/numbers';
import type { ServerRecord } from '@/storage/access/toRow';
import { activeCompany, activeSalesperson } from '@/storage/files/companyList';
import { postPage, readPage } from './client';

/** Stock takes and visits. A page that can't be read answers null. */

type Id = string | number;

export interface StockTakeOfItem extends ServerRecord {
  readonly created_date: string;
  readonly cust_company_name: string;
  readonly unit_uom: string;
  readonly current_quantity: Amount;
  readonly suggested_quantity: Amount;
  readonly shelf_location?: string | null;
  readonly expiry_date?: string | null;
  readonly suggest_return?: Amount;
  readonly suggest_transfer?: Amount;
  readonly foc_qty?: Amount;
  readonly req_markdown?: Amount;
  readonly markdown_price?: Amount;
  readonly sp_remark?: string | null;
}

export const searchStockTakePerItem = (
  item_code: string,
  cust_code: string,
): Promise<readonly StockTakeOfItem[] | null> =>
  readPage(wv_StockTakeHistory, {
    client: activeCompany(),
    cust_code,
    item_code,
    salesperson: activeSalesperson(),
  });

/** A visit that was sent sets its schedule to 2. */
export const updateVisitSchedStatus = (id: Id, status: Id): Promise<unknown> =>
  readPage(wv_UpdateVisitSched, { client: activeCompany(), id, status });

export const sendUserLocation = (salesperson_id: Id, latitude: number, longitude: number): void => {
  postPage(wv_InsertLocation, { client: activeCompany(), latitude, longitude, salesperson_id });
};
