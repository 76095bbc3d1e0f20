/*
 * Reads stock takes and visits from the active company's database and records a customer's last
 * visit. The stock take readers limit their results to the active salesperson, while the visit
 * readers rely on the id the caller passes. If the database can't be opened, lists are empty and a
 * single stock take is undefined.
 */
import { noteLastVisit } from '@/outbox/kinds/visit';
import { withCompanyDB } from '@/storage/files/activeStore';
import { activeSalesperson } from '@/storage/files/companyList';
import { type Id, wholeNumber } from '@/storage/readers/wholeNumber';
import type { Row } from '@/storage/schema/tables';

/** Stock takes and visits. */

export { VALID_DOCS } from '@/fieldwork/roleRules';
export { typecolor, typename } from '@/visits/checkin/visitDocumentTypes';

type StockTake = Row<'saved_stock_take'>;
type Visit = Row<'check_in_table'>;

/** Records the last visit of a customer. */
export const insertLastCheckin = (visit: Parameters<typeof noteLastVisit>[1]): Promise<void> =>
  withCompanyDB((db) => noteLastVisit(db, visit), undefined);

/** The current user's unfinished stock take. */
export const getActiveStockItems = (): Promise<Row<'stock_take_cart'>[]> =>
  withCompanyDB((db) => db.from('stock_take_cart').where({ salesperson_id: activeSalesperson() }).all(), []);

/**
 * Stock takes marked as deleted stay in the table, so they have to be filtered out here.
 */
export const getSavedStocks = (): Promise<StockTake[]> =>
  withCompanyDB(
    (db) => db.from('saved_stock_take').where({ salesperson_id: activeSalesperson(), deleted: false }).all(),
    [],
  );

/** Includes stock takes marked as deleted. */
export const getSavedStockItemsById = (stockTakeId: Id): Promise<StockTake | undefined> =>
  withCompanyDB((db) => {
    const stockTake = db.get('saved_stock_take', wholeNumber(stockTakeId));
    // The lookup uses the id alone, so the owner is checked afterwards. Another salesperson's
    // stock take gives undefined, just like an unknown id.
    return stockTake?.salesperson_id === activeSalesperson() ? stockTake : undefined;
  }, undefined);

export const getCheckInListBySalespersonId = (salespersonId: Id): Promise<Visit[]> =>
  withCompanyDB(
    (db) =>
      db
        .from('check_in_table')
        .where({ salesperson_id: wholeNumber(salespersonId), status: 1 })
        .all(),
    [],
  );

/**
 * Filters by neither status nor salesperson, so it can return visits that the list above leaves
 * out.
 */
export const getCheckInByCheckInId = (check_in_id: string): Promise<Visit[]> =>
  withCompanyDB((db) => db.from('check_in_table').where({ check_in_id }).all(), []);
