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
 * Everything that is sent. Customers' own orders and orders of promotional bundles are documents, too; only
 * their wire records differ.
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

/** What people call a record, in messages about it. */
export const nameOf = (db: CompanyStore, kind: KindName, id: string): string =>
  KINDS[kind].nameOf?.(db, id) ?? id;
