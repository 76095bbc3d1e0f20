import { KEY_STOCK_TRANSFER_ID } from '@/foundation/constants/keys';
import { randomId, stockTransferId } from '@/foundation/helper/ids';
import { trimTrailingDecimal } from '@/foundation/helper/moneyTexts';
import { unlessFull } from '@/platform/unlessFull';
import { prefText } from '@/storage/access/preferenceRows';
import { releaseNumber, reservedNumber } from '@/storage/access/reservedNumber';
import { among, not } from '@/storage/engine/conditions';
import type { CompanyStore, Draft, Row } from '@/storage/schema/tables';

/** A stock transfer is entered in a cart, one per user, and saved as a whole. */

export type TransferLine = Omit<Row<'stock_transfer_dtl'>, 'st_id' | 'cancel_status'>;

/** The saved transfer with this id, or the user's cart. */
export interface WhichTransfer {
  readonly owner: number;
  readonly st_id?: string;
}

const cartOf = (db: CompanyStore, salesperson_id: number) =>
  db.from('stock_transfer_cart').where({ salesperson_id });

export const readTransferLines = (db: CompanyStore, { owner, st_id }: WhichTransfer): TransferLine[] =>
  st_id === undefined
    ? cartOf(db, owner).all()
    : db.from('stock_transfer_dtl').where({ st_id, cancel_status: 0 }).all();

/** The line that takes more of a product. One with a serial number can't, because it would lose it to the next. */
export const openLineOf = (lines: readonly TransferLine[], code: string): TransferLine | undefined =>
  lines.find(({ product_code, serial_no }) => product_code === code && !serial_no);

export interface NewTransferLine
  extends Omit<Draft<'stock_transfer_cart'>, 'random_id' | 'salesperson_id' | 'sub_total'> {
  readonly quantity: number;
}

/** The quantity must be positive and finite. */
export const isTransferable = ({ quantity }: Pick<NewTransferLine, 'quantity'>): boolean =>
  Number.isFinite(quantity) && quantity > 0;

/** Rounded, since 24 × 5.20 gives 124.80000000000001. */
export const transferAmount = ({
  quantity,
  unit_price,
}: Pick<NewTransferLine, 'quantity' | 'unit_price'>): number =>
  trimTrailingDecimal(quantity * (unit_price ?? 0));

/** Skips lines without a quantity. Does nothing if the saved transfer has been deleted. */
export const addLines = (
  db: CompanyStore,
  { owner, st_id }: WhichTransfer,
  lines: readonly NewTransferLine[],
): void =>
  db.write(() => {
    const added = lines.filter(isTransferable).map((line) => ({
      note: '',
      serial_no: '',
      ...line,
      random_id: String(randomId()),
      sub_total: transferAmount(line),
    }));
    if (st_id === undefined) {
      const ofOwner = added.map((line) => ({ ...line, salesperson_id: owner }));
      db.upsert('stock_transfer_cart', ofOwner);
      return;
    }
    const saved = db.get('stock_transfer', st_id);
    if (!saved) return;
    const details = [...saved.details, ...added.map((line) => ({ ...line, st_id }))];
    db.upsert('stock_transfer', { st_id, details });
  });

const lineOf = (db: CompanyStore, { st_id }: WhichTransfer, random_id: string) => {
  const entered = db.from('stock_transfer_cart').where({ random_id });
  // Printing may have emptied the cart since the line was opened.
  const isEntered = st_id === undefined && entered.exists();
  return isEntered ? entered : db.from('stock_transfer_dtl').where({ random_id });
};

export const changeLine = (
  db: CompanyStore,
  which: WhichTransfer,
  random_id: string,
  change: Partial<Omit<TransferLine, 'random_id'>>,
): void => {
  lineOf(db, which, random_id).update(change);
};

export const deleteLine = (db: CompanyStore, which: WhichTransfer, random_id: string): void => {
  lineOf(db, which, random_id).delete();
};

export interface Places {
  /** Warehouse codes. */
  readonly from: string;
  readonly to: string;
}

/**
 * Saves the user's cart. Until the cart is emptied, saving again overwrites the same transfer, so that
 * deleted lines disappear from it.
 */
export const draftStockTransfer = (db: CompanyStore, owner: number, { from, to }: Places): string =>
  db.write(() => {
    const make = () => stockTransferId(owner);
    const st_id = reservedNumber(db, owner, KEY_STOCK_TRANSFER_ID, make, 'stock_transfer');
    const lines = cartOf(db, owner).all();
    db.from('stock_transfer_dtl').where({ st_id }).delete();
    db.upsert('stock_transfer', {
      st_id,
      st_date: new Date(),
      cust_code: '',
      from_location: from,
      to_location: to,
      salesperson_id: owner,
      details: lines.map(({ salesperson_id, ...line }) => ({
        ...line,
        st_id,
        from_location: from,
        to_location: to,
        cancel_status: 0,
      })),
    });
    return st_id;
  });

/**
 * Applies to a saved transfer what was changed in the cart since. It stays as it is if none of its lines are left
 * there. Added lines belong to the next transfer.
 */
export const takeCorrections = (db: CompanyStore, st_id: string): void =>
  unlessFull(() =>
    db.write(() => {
      const saved = db.from('stock_transfer_dtl').where({ st_id });
      const ids = saved.pick('random_id').map(({ random_id }) => random_id);
      const left = db.from('stock_transfer_cart').where(among('random_id', ids)).all();
      if (left.length === 0) return;
      const idsLeft = left.map(({ random_id }) => random_id);
      saved.where(not(among('random_id', idsLeft))).delete();
      for (const { random_id, salesperson_id, from_location, to_location, ...line } of left) {
        saved.where({ random_id }).update(line);
      }
    }),
  );

export const clearStockTransferCart = (db: CompanyStore, owner: number): void =>
  db.write(() => {
    cartOf(db, owner).delete();
    const number = prefText(db, owner, KEY_STOCK_TRANSFER_ID);
    if (number) releaseNumber(db, KEY_STOCK_TRANSFER_ID, number);
  });
