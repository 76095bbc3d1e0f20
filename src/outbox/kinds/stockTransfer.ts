import { getFormattedDateTime } from '@/foundation/helper/dateTexts';
import { transferStockTransferToAPI } from '@/server/action/transfers';
import type { CompanyStore, Row } from '@/storage/schema/tables';
import { type Item, type Kind, replyTo, storedIn } from '../kind';

/** Goods that move from one location to another. */

const wireLine = ({
  random_id,
  st_id,
  note,
  serial_no,
  cancel_status,
  ...line
}: Row<'stock_transfer_dtl'>) => ({
  st_code: st_id,
  ...line,
  salesperson_remark: note,
  cancel_status,
  serial_no,
});

const wireRecord = (db: CompanyStore, { id, as }: Item) => {
  const stored = db.get('stock_transfer', id);
  return (
    stored && {
      st_code: stored.st_id,
      st_date: getFormattedDateTime(stored.st_date),
      cust_code: stored.cust_code,
      from_location: stored.from_location,
      to_location: stored.to_location,
      total: 0,
      note: '',
      st_status: 1,
      cancel_status: as === 'cancelled' ? 1 : 0,
      salesperson_id: stored.salesperson_id,
      details: stored.details.map(wireLine),
    }
  );
};

export const stockTransfer: Kind = {
  ...storedIn('stock_transfer', 'st_id', 'salesperson_id'),
  wireRecord,
  post: (record: { readonly st_code: string }, options) =>
    replyTo(record.st_code, (onRefused) => transferStockTransferToAPI(record, { ...options, onRefused })),
};
