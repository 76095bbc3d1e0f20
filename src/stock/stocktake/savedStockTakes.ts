import { withStanding } from '@/outbox/standing';
import { among } from '@/storage/engine/conditions';
import { activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore } from '@/storage/schema/tables';

/** One's own drafts, each with how much is in it and where it stands. */
export const readSaved = (db: CompanyStore) => {
  const saved = db
    .from('saved_stock_take')
    .where({ salesperson_id: activeSalesperson(), deleted: false })
    .pick('st_id', 'cust_code', 'cust_company_name', 'created_date', 'updated_at', 'backoffice_informed');
  const ids = saved.map(({ st_id }) => st_id);
  const counts = new Map<number, number>();
  for (const { st_id } of db.from('saved_stocktake_items').where(among('st_id', ids)).pick('st_id')) {
    counts.set(st_id, (counts.get(st_id) ?? 0) + 1);
  }
  const counted = saved.map((take) => ({ ...take, count: counts.get(take.st_id) ?? 0 }));
  return withStanding(db, 'stockTake', counted, ({ st_id }) => String(st_id));
};

export type ListedStockTake = ReturnType<typeof readSaved>[number];
