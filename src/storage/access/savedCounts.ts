import { EVENT_SAVED_ORDER, EVENT_SAVED_PAYMENT, EVENT_SAVED_ST_TAKE } from '@/foundation/constants/events';
import { CASH, CONSIGNMENT, CREDIT, DORDER, INVOICE, QUOTATION, SALES } from '@/foundation/constants/flags';
import { EventBus } from '@/foundation/state/EventBus';
import { withActiveDB } from '../files/activeStore';
import { activeSalesperson } from '../files/companyList';

/** How much is saved on this device: the figures beside the entries of the drawer. */

const TYPES = {
  order: SALES,
  invoice: INVOICE,
  credit: CREDIT,
  cash: CASH,
  consignment: CONSIGNMENT,
  quotation: QUOTATION,
  delivery: DORDER,
} as const;

export type SavedCounts = Readonly<Record<keyof typeof TYPES | 'checkin' | 'stocktransfer', number>>;

/** Tells the drawer of the salesperson's documents and visits, and of all stock transfers. */
export const countNumberOfOrders = (): Promise<void> =>
  withActiveDB((db) => {
    const salesperson_id = activeSalesperson();
    const documents = db.from('order_table').where({ salesperson_id });
    const ofType = Object.entries(TYPES).map(([name, doc_type]) => [
      name,
      documents.where({ doc_type }).count(),
    ]);
    EventBus.emit(EVENT_SAVED_ORDER, {
      ...Object.fromEntries(ofType),
      checkin: db.from('check_in_table').where({ salesperson_id, status: 1 }).count(),
      stocktransfer: db.from('stock_transfer').count(),
    } satisfies SavedCounts);
  }, undefined);

/** Tells the drawer of everybody's saved stock takes. */
export const countNumberOfStockTake = (): Promise<void> =>
  withActiveDB((db) => {
    EventBus.emit(EVENT_SAVED_ST_TAKE, {
      stock: db.from('saved_stock_take').where({ deleted: false }).count(),
    });
  }, undefined);

/** Tells the drawer of the salesperson's payments that are not cancelled. */
export const countNumberOfPayment = (): Promise<void> =>
  withActiveDB((db) => {
    const payments = db.from('salesperson_payment').where({ cancel_status: 0 });
    EventBus.emit(EVENT_SAVED_PAYMENT, {
      payment: payments.where({ salesperson_id: activeSalesperson() }).count(),
    });
  }, undefined);

export const countSaved = async (): Promise<void> => {
  await Promise.all([countNumberOfOrders(), countNumberOfStockTake(), countNumberOfPayment()]);
};
