import { linesOfTake } from '@/fieldwork/shelfEntries';
import { randomId } from '@/foundation/helper/ids';
import { asNumber } from '@/storage/access/toRow';
import { withCompanyDB } from '@/storage/files/activeStore';
import type { CompanyStore, Row } from '@/storage/schema/tables';

/** Saved stock takes. */

type Line = Omit<Row<'stock_take_cart'>, 'own_key'>;

interface StockTakeContext {
  readonly cust_code: string;
  readonly cust_name: string;
  /** The lines of the count in progress, or of a saved stock take. */
  readonly stockItems: readonly Line[];
  /** The saved stock take, if it is one. */
  readonly editStock?: Partial<Pick<Row<'saved_stock_take'>, 'st_id' | 'created_date'>>;
  readonly salespersonId: number | string;
}

/** The record that the server receives. */
export interface StockTakeTransferObj
  extends Pick<Row<'saved_stock_take'>, 'st_id' | 'cust_code' | 'cust_company_name' | 'salesperson_id'> {
  readonly created_date: Date | string;
  readonly updated_at: string;
  readonly st_items: readonly object[];
  readonly deliveryDate: Date | string;
  readonly deliveryNote: string;
  readonly udf_values: readonly object[];
  readonly warehouse: readonly object[];
}

interface AfterSaving {
  /** Empty the count in progress. */
  readonly clear: true;
  /** Leave the screen. */
  readonly redirect: true;
}

const save = (db: CompanyStore, context: StockTakeContext): AfterSaving =>
  db.write(() => {
    const { cust_code, cust_name: cust_company_name, editStock } = context;
    const st_id = Math.trunc(asNumber(editStock?.st_id)) || randomId();
    const before = db.from('saved_stocktake_items').where({ st_id });
    before.linked('uom_list').delete();
    before.delete();
    db.upsert('saved_stock_take', {
      st_id,
      cust_code,
      cust_company_name,
      salesperson_id: Math.trunc(asNumber(context.salespersonId)),
      created_date: editStock?.created_date ?? new Date(),
      updated_at: new Date(),
      st_items: linesOfTake(st_id, context.stockItems),
    });
    return { clear: true, redirect: true };
  });

/** Saves a stock take. With both flags it offers to send a saved one instead, and returns nothing. */
export const saveStockTakeData = (
  context: StockTakeContext,
  isTransfer = false,
  isUnchanged = false,
): Promise<AfterSaving | undefined> =>
  withCompanyDB<AfterSaving | undefined>(async (db) => {
    if (!isTransfer || !isUnchanged) return save(db, context);
    const { offerToSend } = await import('@/stock/stocktake/offerToSend');
    await offerToSend(db, asNumber(context.editStock?.st_id));
    return undefined;
  }, undefined);
