import { KINDS } from '@/outbox/kinds';
import { entryOf } from '@/outbox/outboxTable';
import { sendAndTell } from '@/outbox/send';
import { isEmpty } from '@/storage/engine/conditions';
import type { CompanyStore } from '@/storage/schema/tables';

/** Only cancelled at the office if it may have been sent. */
export const deleteStockTransfer = async (db: CompanyStore, id: string): Promise<void> => {
  const item = { kind: 'stockTransfer', id, as: 'cancelled' } as const;
  if (entryOf(db, item)?.sent_as) await sendAndTell(db, item);
  else db.write(() => KINDS.stockTransfer.remove(db, id));
};

/** Deletes transfers that have no lines left. */
export const deleteEmptyTransfers = async (db: CompanyStore): Promise<void> => {
  const empty = db.from('stock_transfer').where(isEmpty('details')).pick('st_id');
  await Promise.all(empty.map(({ st_id }) => deleteStockTransfer(db, st_id)));
};
