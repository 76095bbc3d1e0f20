import { ne } from '@/storage/engine/conditions';
import type { CompanyStore } from '@/storage/schema/tables';
import { standings } from './standing';

/** What people entered and the office doesn't have yet, of everybody who works with a company's data. */

/** A stock take can stay on the phone for good; then the office has it as a draft. */
const unsentStockTakes = (db: CompanyStore): number => {
  const stored = db.from('saved_stock_take').where({ deleted: false }).pick('st_id');
  const ids = stored.map(({ st_id }) => String(st_id));
  return [...standings(db, 'stockTake', ids).values()].filter(({ tone }) => tone !== 'good').length;
};

/** The others leave the phone once the office has them. */
const COUNTS = {
  documents: (db) => db.from('order_table').count(),
  payments: (db) => db.from('salesperson_payment').where(ne('cancel_status', 1)).count(),
  visits: (db) => db.from('check_in_table').count(),
  stockTakes: unsentStockTakes,
  stockTransfers: (db) => db.from('stock_transfer').count(),
  purchaseRequests: (db) => db.from('purchase_request_coll').count(),
  serviceRequests: (db) =>
    db.from('outbox').where({ kind: 'serviceRequest' }).where(ne('record', null)).count(),
  photos: (db) => db.from('salesperson_upload_v2').where(ne('upload_image', '')).count(),
  cancellations: (db) => db.from('outbox').where({ sent_as: 'cancelled', waits: true }).count(),
} satisfies Record<string, (db: CompanyStore) => number>;

export type UnsentKind = keyof typeof COUNTS;
export type Unsent = Readonly<Record<UnsentKind, number>>;

export const UNSENT_KINDS = Object.keys(COUNTS) as readonly UnsentKind[];

export const countUnsent = (db: CompanyStore): Unsent =>
  Object.fromEntries(UNSENT_KINDS.map((kind) => [kind, COUNTS[kind](db)])) as Unsent;
