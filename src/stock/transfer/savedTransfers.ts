import { takeFromCart } from '@/outbox/kinds/stockTransfer';
import { stopAutomaticSending } from '@/outbox/outboxTable';
import { type Standing, withStanding } from '@/outbox/standing';
import type { CompanyStore, Row } from '@/storage/schema/tables';

/** Transfers that have not been sent yet, grouped by destination. All users of the phone share them. */

export interface SavedTransfer
  extends Pick<Row<'stock_transfer'>, 'st_id' | 'st_date' | 'from_location' | 'to_location'> {
  readonly count: number;
  readonly standing: Standing | undefined;
}

export interface TransferGroup {
  readonly to: string;
  /** The source of the latest transfer. */
  readonly from: string;
  readonly transfers: readonly SavedTransfer[];
}

/** Opens a saved transfer for editing and removes its lines from the cart it was created in. */
export const editSaved = (db: CompanyStore, st_id: string): void =>
  db.write(() => {
    stopAutomaticSending(db, 'stockTransfer', st_id);
    takeFromCart(db, st_id);
  });

const isNumber = (code: string): boolean => /^(0|[1-9]\d*)$/.test(code);

/** Numeric destinations come first, the others in the order in which they were saved. */
const byNumber = ({ to: one }: TransferGroup, { to: other }: TransferGroup): number =>
  isNumber(one) && isNumber(other)
    ? Number(one) - Number(other)
    : Number(isNumber(other)) - Number(isNumber(one));

export const groupTransfers = (transfers: readonly SavedTransfer[]): TransferGroup[] => {
  const groups = new Map<string, TransferGroup>();
  for (const transfer of transfers) {
    const to = transfer.to_location ?? '';
    const before = groups.get(to)?.transfers ?? [];
    groups.set(to, { to, from: transfer.from_location ?? '', transfers: [...before, transfer] });
  }
  return [...groups.values()].sort(byNumber);
};

export const getDraftedStockTransfer = (db: CompanyStore): TransferGroup[] => {
  const saved = db
    .from('stock_transfer')
    .pick('st_id', 'st_date', 'from_location', 'to_location')
    .map((transfer) => {
      const { st_id } = transfer;
      return { ...transfer, count: db.from('stock_transfer_dtl').where({ st_id, cancel_status: 0 }).count() };
    })
    .filter(({ count }) => count > 0);
  return groupTransfers(withStanding(db, 'stockTransfer', saved, ({ st_id }) => st_id));
};
