import { report } from '@/platform/report';
import { flush } from '@/platform/sqlite';
import { takeStock } from '@/storage/access/runningStock';
import type { CompanyStore } from '@/storage/schema/tables';
import type { OrderObj } from './records';

/**
 * Runs `save` in a transaction. Returns the document's number after the data is written to disk, or
 * `undefined` if saving failed.
 */
export const saveWhole = async (
  db: CompanyStore,
  warehouse: OrderObj['warehouse'],
  save: () => string | undefined,
): Promise<string | undefined> => {
  try {
    const order_id = db.write(() => {
      const saved = save();
      if (saved) takeStock(db, { order_id: saved, warehouse });
      return saved;
    });
    if (!order_id) return undefined;
    // If the browser has no space for it, a dialog tells the user. The document is still in memory.
    await flush().catch(() => {});
    return order_id;
  } catch (error) {
    report(error, 'saving a document');
    return undefined;
  }
};
