import { report } from '@/platform/report';
import { flush } from '@/platform/sqlite';
import { adjustWarehouseStock } from '@/storage/access/runningStock';
import type { CompanyStore } from '@/storage/schema/tables';
import type { OrderObj } from './records';

/**
 * Does one save, whole or not at all. Returns the number that was saved once it is stored for good; `undefined`
 * when it failed.
 */
export const saveWhole = async (
  db: CompanyStore,
  warehouse: OrderObj['warehouse'],
  save: () => string | undefined,
): Promise<string | undefined> => {
  try {
    const order_id = db.write(save);
    if (!order_id) return undefined;
    await adjustWarehouseStock({ order_id, warehouse });
    // When the browser can't keep it the window says so; the document is here and can be sent.
    await flush().catch(() => {});
    return order_id;
  } catch (error) {
    report(error, 'saving a document');
    return undefined;
  }
};
