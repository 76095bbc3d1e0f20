/*
 * Saves a document with its lines, then runs what depends on the stored rows: stock, the question
 * about empty lines, the order count and the flush. The storing itself is passed as a callback, so
 * it runs inside the database write and its result decides whether the later steps happen.
 */
import { NO, YES } from '@/foundation/constants/flags';
import { alertWithCustomButton } from '@/foundation/helper/alerts';
import { currentDocument } from '@/foundation/state/currentDocument';
import { flags, isOn } from '@/foundation/state/flags';
import { flush } from '@/platform/sqlite';
import { adjustWarehouseStock } from '@/server/writers/runningStock';
import { countNumberOfOrders } from '@/storage/access/savedCounts';
import { withActiveDB } from '@/storage/files/activeStore';
import { documentLines } from '@/storage/readers/arrangedLines';
import type { CompanyStore } from '@/storage/schema/tables';
import { removeLines } from './documentLines';
import type { OrderItemObj, OrderObj } from './records';
import { storeDocument } from './storeDocument';

const EMPTY_LINES = '@items items found with ZERO quantity. Do you want to delete the items?';

/** Lines without quantity may have been forgotten. A document of nothing else is meant so. */
const offerToDropEmptyLines = async (db: CompanyStore, order_id: string): Promise<void> => {
  if (!isOn(flags.app_del_zero_items)) return;
  const lines = documentLines(db, order_id);
  // A line with zero quantity that carries free items or members is not empty and stays.
  const empty = lines.filter((line) => line.quantity === 0 && line.children.length === 0);
  // With 2 empty lines out of 5 the question reads "2 items found"; with 0 or 5 out of 5 nobody is
  // asked.
  if (empty.length === 0 || empty.length === lines.length) return;
  const message = EMPTY_LINES.replace('@items', String(empty.length));
  if ((await alertWithCustomButton(message, 'NO', 'YES')) === 'second') {
    removeLines(
      db,
      order_id,
      empty.map((line) => line.order_item_id),
    );
  }
};

/** Does one save, whole or not at all, and answers when it can't be lost any more. */
export const saveWhole = async (
  db: CompanyStore,
  document: Pick<OrderObj, 'order_id' | 'warehouse'>,
  save: () => boolean,
): Promise<typeof YES | typeof NO> => {
  // Each step is awaited inside the try, so a rejection is logged and becomes NO instead of
  // reaching the caller.
  try {
    if (!db.write(save)) return NO;
    await adjustWarehouseStock(document);
    // The answer may delete lines, so this precedes the count and the flush, and YES waits for
    // both.
    await offerToDropEmptyLines(db, document.order_id);
    await countNumberOfOrders();
    await flush();
    return YES;
  } catch (error) {
    console.warn('[VTv2] saving a document', error);
    return NO;
  }
};

/** Saves a document of the current type, or a stored one again. */
export const insertOrder = (
  document: OrderObj,
  lines: readonly OrderItemObj[],
  makeDeliveryOrder = false,
): Promise<typeof YES | typeof NO> =>
  withActiveDB<typeof YES | typeof NO>((db) => {
    const type = currentDocument.doc() ?? '';
    const save = () => storeDocument(db, { document, lines, type, makeDeliveryOrder });
    return saveWhole(db, document, save);
  }, NO);
