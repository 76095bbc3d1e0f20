import { alertWithCustomButton } from '@/foundation/helper/alerts';
import { flags, isOn } from '@/foundation/state/flags';
import { withCount } from '@/foundation/texts/withCount';
import { report } from '@/platform/report';
import { flush } from '@/platform/sqlite';
import { adjustWarehouseStock } from '@/server/writers/runningStock';
import { documentLines } from '@/storage/readers/arrangedLines';
import type { CompanyStore } from '@/storage/schema/tables';
import { removeLines } from './lines/documentLines';
import type { OrderObj } from './records';

const EMPTY_LINES = '@items items found with ZERO quantity. Do you want to delete the items?';

/** Lines without quantity may have been forgotten. A document of nothing else is meant so. */
const offerToDropEmptyLines = async (db: CompanyStore, order_id: string): Promise<void> => {
  if (!isOn(flags.app_del_zero_items)) return;
  const lines = documentLines(db, order_id);
  const empty = lines.filter((line) => line.quantity === 0 && line.children.length === 0);
  if (empty.length === 0 || empty.length === lines.length) return;
  const message = withCount(EMPTY_LINES, 'items', empty.length);
  if ((await alertWithCustomButton(message, 'NO', 'YES')) === 'second') {
    removeLines(
      db,
      order_id,
      empty.map((line) => line.order_item_id),
    );
  }
};

/**
 * Does one save, whole or not at all. Answers the number that was saved when it is stored for good,
 * nothing when it failed.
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
    await offerToDropEmptyLines(db, order_id);
    // When the browser can't keep it the window says so; the document is here and can be sent.
    await flush().catch(() => {});
    return order_id;
  } catch (error) {
    report(error, 'saving a document');
    return undefined;
  }
};
