/*
 * Reads the earlier stock takes of an item for one customer, and reports visit statuses and
 * positions to the server. The company is the active one, though a status update can name another.
 * Only the stock takes pass through a shape, which converts each row before callers see it.
 */
import {
  wv_InsertLocation,
  wv_StockTakeHistory,
  wv_UpdateVisitSched,
} from '@/foundation/constants/endpoints';
import { activeCompany, activeSalesperson } from '@/storage/files/companyList';
import { amount, day, listOf, type Shaped, shapeOf, text } from '../shape';
import { postPage, readPage } from './client';

/** Stock takes and visits. Functions return `null` if a request fails. */

type Id = string | number;

const stockTakeOfItem = shapeOf({
  created_date: day,
  cust_company_name: text,
  unit_uom: text,
  current_quantity: amount,
  suggested_quantity: amount,
  shelf_location: text,
  expiry_date: day,
  suggest_return: amount,
  suggest_transfer: amount,
  foc_qty: amount,
  req_markdown: amount,
  markdown_price: amount,
  sp_remark: text,
});

/**
 * Derived from the shape, so a field added there appears here too.
 */
export type StockTakeOfItem = Shaped<typeof stockTakeOfItem>;

export const searchStockTakePerItem = (
  item_code: string,
  cust_code: string,
): Promise<readonly StockTakeOfItem[] | null> =>
  readPage(
    wv_StockTakeHistory,
    { client: activeCompany(), cust_code, item_code, salesperson: activeSalesperson() },
    listOf(stockTakeOfItem),
  );

/** After a visit was sent, its schedule gets status 2. */
export const updateVisitSchedStatus = (id: Id, status: Id, client = activeCompany()): Promise<unknown> =>
  readPage(wv_UpdateVisitSched, { client, id, status });

/**
 * Returns nothing, so callers can neither wait for the position to be sent nor learn whether that
 * succeeded.
 */
export const sendUserLocation = (salesperson_id: Id, latitude: number, longitude: number): void => {
  postPage(wv_InsertLocation, { client: activeCompany(), latitude, longitude, salesperson_id });
};
