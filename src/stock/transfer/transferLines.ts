import { randomId } from '@/foundation/helper/ids';
import { activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore, Draft } from '@/storage/schema/tables';

/** Lines of the stock transfer that is being entered. */

export interface NewTransferLine
  extends Omit<Draft<'stock_transfer_cart'>, 'random_id' | 'salesperson_id' | 'sub_total'> {
  readonly quantity: number;
}

/** What can be moved: some of it, and no more than can be counted. */
export const isTransferable = (quantity: number): boolean => Number.isFinite(quantity) && quantity > 0;

/** Lines without a quantity are left out. */
export const addTransferLines = (db: CompanyStore, lines: readonly NewTransferLine[]): void =>
  db.upsert(
    'stock_transfer_cart',
    lines
      .filter(({ quantity }) => isTransferable(quantity))
      .map((line) => ({
        ...line,
        random_id: String(randomId()),
        sub_total: line.quantity * (line.unit_price ?? 0),
        salesperson_id: activeSalesperson(),
      })),
  );
