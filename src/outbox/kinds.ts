import type { CompanyStore } from '@/storage/schema/tables';
import type { Kind } from './kind';
import { document } from './kinds/document';
import { job } from './kinds/job';
import { payment } from './kinds/payment';
import { photo } from './kinds/photo';
import { purchaseRequest } from './kinds/purchaseRequest';
import { serviceRequest } from './kinds/serviceRequest';
import { stockTake } from './kinds/stockTake';
import { stockTransfer } from './kinds/stockTransfer';
import { visit } from './kinds/visit';

/**
 * All kinds of records that are sent. Customers' own orders and bundle orders are documents, too; only their
 * data for the server differs.
 */
const kinds = {
  document,
  payment,
  photo,
  visit,
  stockTake,
  stockTransfer,
  purchaseRequest,
  serviceRequest,
  job,
};

export type KindName = keyof typeof kinds;

export const KINDS: Readonly<Record<KindName, Kind>> = kinds;

/** Name of a record in messages to the user. */
export const nameOf = (db: CompanyStore, kind: KindName, id: string): string =>
  KINDS[kind].nameOf?.(db, id) ?? id;
