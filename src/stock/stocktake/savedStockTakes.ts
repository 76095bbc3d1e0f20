/*
 * Lists the active salesperson's stock takes that aren't marked as deleted, adds the number of
 * item rows to each and passes the result to the outbox for its standing.
 */
import { withStanding } from '@/outbox/standing';
import { activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore } from '@/storage/schema/tables';

/** The user's drafts, with their size and transfer state. */
export const readSaved = (db: CompanyStore) => {
  const saved = db
    .from('saved_stock_take')
    .where({ salesperson_id: activeSalesperson(), deleted: false })
    .pick('st_id', 'cust_code', 'cust_company_name', 'created_date', 'updated_at')
    .map((take) => {
      const { st_id } = take;
      return { ...take, count: db.from('saved_stocktake_items').where({ st_id }).count() };
    });
  // The outbox identifies a stock take by its id as text, the same form that is used for sending.
  return withStanding(db, 'stockTake', saved, ({ st_id }) => String(st_id));
};

export type ListedStockTake = ReturnType<typeof readSaved>[number];
