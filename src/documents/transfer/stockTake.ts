import { transferStockTakeToAPI } from '@/server/action/transfers';
import { withActiveDB } from '@/storage/files/activeStore';
import { withoutOwnKeys } from '@/storage/schema/ownKey';

/** Sends the stock take that a document was made from; it goes when the server has taken it. */
export const transferStockDataByDocumentId = (doc_ref_id: string): Promise<void> =>
  withActiveDB(async (db) => {
    const stored = db.from('saved_stock_take').where({ doc_ref_id }).first();
    if (!stored) return;
    const { st_id } = stored;
    if ((await transferStockTakeToAPI(withoutOwnKeys(stored))) !== st_id) return;
    db.from('saved_stock_take').where({ st_id }).delete();
  }, undefined);
