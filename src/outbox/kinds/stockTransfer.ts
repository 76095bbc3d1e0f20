/*
 * Converts saved stock transfers to the server's format, posts them and clears up after them.
 * `getStockTransferDataForAPI` builds the header and maps each line with `wireLine`, and `post`
 * then identifies the record by its `st_code`, which is the stored `st_id`. The cart is a separate
 * table, tied to the saved lines by `random_id`.
 */
import { KEY_STOCK_TRANSFER_ID } from '@/foundation/constants/keys';
import { getFormattedDateTime } from '@/foundation/helper/dateTexts';
import { transferStockTransferToAPI } from '@/server/action/transfers';
import { releaseNumber } from '@/storage/access/reservedNumber';
import { among } from '@/storage/engine/conditions';
import type { CompanyStore, Row } from '@/storage/schema/tables';
import { type Kind, replyTo, storedIn } from '../kind';

/** Transfers of goods between locations. */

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

/** A saved transfer in the server's format, also used for its PDF. */
export const getStockTransferDataForAPI = (db: CompanyStore, id: string, isCancelled = false) => {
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
      cancel_status: isCancelled ? 1 : 0,
      salesperson_id: stored.salesperson_id,
      details: stored.details.map(wireLine),
    }
  );
};

/** Removes the saved lines from the cart. Lines added since then stay for the next transfer. */
export const takeFromCart = (db: CompanyStore, id: string): void => {
  const sent = db.from('stock_transfer_dtl').where({ st_id: id }).pick('random_id');
  const ids = sent.map(({ random_id }) => random_id);
  db.from('stock_transfer_cart').where(among('random_id', ids)).delete();
  releaseNumber(db, KEY_STOCK_TRANSFER_ID, id);
};

export const stockTransfer: Kind = {
  ...storedIn('stock_transfer', 'st_id', 'salesperson_id'),
  // Drafts and finals produce the same record, with `st_status` 1; only a cancellation differs, in
  // `cancel_status`.
  wireRecord: (db, { id, as }) => getStockTransferDataForAPI(db, id, as === 'cancelled'),
  remove: (db, id) => {
    // Must come before the lines are deleted, or no cart rows would be found.
    takeFromCart(db, id);
    db.from('stock_transfer_dtl').where({ st_id: id }).delete();
    db.from('stock_transfer').where({ st_id: id }).delete();
  },
  post: (record: { readonly st_code: string }, options) =>
    replyTo(record.st_code, (onRefused) => transferStockTransferToAPI(record, { ...options, onRefused })),
};
