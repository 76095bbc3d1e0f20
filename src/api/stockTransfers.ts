/*
 * Saves, lists, deletes and empties stock transfers in the company's database, and builds the
 * record for the server. Each function hands `withCompanyDB` a fallback next to the work itself:
 * "0", an empty list or undefined. The record for the server is read by number from storage, so a
 * transfer has to be saved before it can be built.
 */
import { NO, YES, type YesNo } from '@/foundation/constants/values';
import { type PlainCopy, plainCopy } from '@/foundation/helper/records';
import { KINDS } from '@/outbox/kinds';
import { getStockTransferDataForAPI as wireRecord } from '@/outbox/kinds/stockTransfer';
import { clearStockTransferCart as clearCart } from '@/stock/transfer/transferData';
import { withCompanyDB } from '@/storage/files/activeStore';
import { activeSalesperson } from '@/storage/files/companyList';
import type { Draft, Row } from '@/storage/schema/tables';
import { tidied } from './tidied';

/** Saved stock transfers. */

interface TransferToSave extends Omit<Draft<'stock_transfer'>, 'details'> {
  /**
   * Ties the header to its lines: saving copies it to each line and uses it to find the lines
   * being replaced.
   */
  readonly st_id: string;
  readonly details: readonly Draft<'stock_transfer_dtl'>[];
}

/** Saves a transfer with its lines, or replaces the stored one. */
export const draftStockTransfer = ({ details, ...header }: TransferToSave): Promise<YesNo> =>
  withCompanyDB<YesNo>((db) => {
    const { st_id } = header;
    // `st_id` is spread last, so the header's number wins over one that a line brings along.
    const lines = details.map((line) => tidied('stock_transfer_dtl', { ...line, st_id }));
    const isSaved = db.attempt(() => {
      // Removes the stored lines first, so that a line dropped from the transfer doesn't stay
      // behind under the same number.
      db.from('stock_transfer_dtl').where({ st_id }).delete();
      db.upsert('stock_transfer', { ...tidied('stock_transfer', header), details: lines });
    });
    return isSaved ? YES : NO;
  }, NO);

/** All saved transfers, of all users. */
export const getDraftedStockTransfer = (): Promise<PlainCopy<Row<'stock_transfer'>>[]> =>
  withCompanyDB((db) => plainCopy(db.from('stock_transfer').all()), []);

/** Empties the current user's cart. */
export const clearStockTransferCart = (): Promise<void> =>
  withCompanyDB((db) => clearCart(db, activeSalesperson()), undefined);

/** Deletes a transfer on the device only. */
export const deleteStockTransfer = (st_id: string): Promise<void> =>
  withCompanyDB((db) => db.write(() => KINDS.stockTransfer.remove(db, st_id)), undefined);

/**
 * Follows the builder's result type, without the empty result that the function below replaces
 * with "0".
 */
export type StockTransferAPIObj = NonNullable<ReturnType<typeof wireRecord>>;

/** "0" if the transfer isn't stored. */
export const getStockTransferDataForAPI = (st_id = ''): Promise<StockTransferAPIObj | typeof NO> =>
  withCompanyDB<StockTransferAPIObj | typeof NO>((db) => wireRecord(db, st_id) ?? NO, NO);
