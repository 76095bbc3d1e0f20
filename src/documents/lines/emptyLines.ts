/*
 * Finds the lines without quantity in a saved document, asks once about all of them and, on yes,
 * takes them out. Whether the document has an outbox entry decides between marking the lines and
 * deleting them.
 */
import { ask } from '@/foundation/messages';
import { flags, isOn } from '@/foundation/state/flags';
import { withCount } from '@/foundation/texts/withCount';
import { documentLines } from '@/storage/readers/arrangedLines';
import type { CompanyStore } from '@/storage/schema/tables';
import { renewMadeFrom } from '../referenceDocuments';
import { markLineDeleted, mayBeAtServer, removeLines } from './documentLines';

const EMPTY_LINES = '@items items found with ZERO quantity. Do you want to delete the items?';

/** Asks about lines without quantity, unless the document has no other lines. */
export const offerToRemoveEmptyLines = async (db: CompanyStore, order_id: string): Promise<void> => {
  if (!isOn(flags.app_del_zero_items)) return;
  const lines = documentLines(db, order_id);
  // Lines that carry free items or members are kept, even at zero quantity.
  const empty = lines.filter((line) => line.quantity === 0 && line.children.length === 0);
  if (empty.length === 0 || empty.length === lines.length) return;
  const message = withCount(EMPTY_LINES, 'items', empty.length);
  if (!(await ask(message, { yes: 'YES', no: 'NO' }))) return;
  const ids = empty.map((line) => line.order_item_id);
  // Opened after the answer, so no write is held while the user decides.
  db.write(() => {
    if (mayBeAtServer(db, order_id)) for (const id of ids) markLineDeleted(db, id);
    else removeLines(db, order_id, ids);
    renewMadeFrom(db, order_id);
  });
};
