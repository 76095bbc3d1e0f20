/*
 * Counts the saved records of one kind. `countSaved` picks the counter by kind and gives it the
 * active salesperson, so the figure is read from the store at each call.
 */
import { CASH, CONSIGNMENT, CREDIT, DORDER, INVOICE, QUOTATION, SALES } from '@/foundation/constants/values';
import { activeSalesperson } from '../files/companyList';
import type { CompanyStore } from '../schema/tables';

type Count = (db: CompanyStore, salesperson_id: number) => number;

/**
 * Fixes the document type when the table below is built; store and salesperson follow with each
 * call.
 */
const documents =
  (doc_type: string): Count =>
  (db, salesperson_id) =>
    db.from('order_table').where({ salesperson_id, doc_type }).count();

/** Saved records by kind, as many as their lists show. Stock transfers are listed for all users. */
const COUNTS = {
  order: documents(SALES),
  invoice: documents(INVOICE),
  credit: documents(CREDIT),
  cash: documents(CASH),
  consignment: documents(CONSIGNMENT),
  quotation: documents(QUOTATION),
  delivery: documents(DORDER),
  checkin: (db, salesperson_id) => db.from('check_in_table').where({ salesperson_id, status: 1 }).count(),
  stocktransfer: (db) => db.from('stock_transfer').count(),
  stock: (db, salesperson_id) =>
    db.from('saved_stock_take').where({ salesperson_id, deleted: false }).count(),
  payment: (db, salesperson_id) =>
    db.from('salesperson_payment').where({ cancel_status: 0, salesperson_id }).count(),
} satisfies Record<string, Count>;

/**
 * Taken from the keys of `COUNTS`, which `satisfies` keeps exact. A type annotation there would
 * widen them to any string.
 */
export type SavedKind = keyof typeof COUNTS;

export const countSaved = (db: CompanyStore, kind: SavedKind): number =>
  COUNTS[kind](db, activeSalesperson());
