import { entryOf } from '@/outbox/entries';
import { KINDS } from '@/outbox/kinds';
import { sendAndTell } from '@/outbox/send';
import { isEmpty } from '@/storage/engine/conditions';
import type { CompanyStore } from '@/storage/schema/tables';

/** The office hears of it only if it may have got it. */
export const deleteStockTransfer = async (db: CompanyStore, id: string): Promise<void> => {
  const item = { kind: 'stockTransfer', id, as: 'cancelled' } as const;
  if (entryOf(db, item)?.sent_as) await sendAndTell(db, item);
  else db.write(() => KINDS.stockTransfer.remove(db, id));
};

/** Those whose lines were all deleted: there is nothing to move. */
export const deleteEmptyTransfers = async (db: CompanyStore): Promise<void> => {
  const empty = db.from('stock_transfer').where(isEmpty('details')).pick('st_id');
  await Promise.all(empty.map(({ st_id }) => deleteStockTransfer(db, st_id)));
};
