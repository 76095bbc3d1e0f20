import { PREF_CHECKIN_START } from '@/foundation/constants/keys';
import { NOT_EXIST } from '@/foundation/constants/values';
import { type Condition, eq, ne } from '@/storage/engine/conditions';
import type { CompanyStore, Row, TableName } from '@/storage/schema/tables';
import type { KindName } from './kinds';
import { standings } from './standing';

/** Counts entered data that the server doesn't have yet, for all users of a company or for one. */

type Count = (db: CompanyStore, person?: number) => number;
type FieldOf<T extends TableName> = keyof Row<T> & string;

const rowsOf =
  <T extends TableName>(table: T, owner: FieldOf<T>, ...conditions: Condition<FieldOf<T>>[]) =>
  (db: CompanyStore, person?: number) =>
    db.from(table).where(...conditions, ...(person === undefined ? [] : [eq(owner, person)]));

const count =
  <T extends TableName>(...rows: Parameters<typeof rowsOf<T>>): Count =>
  (db, person) =>
    rowsOf(...rows)(db, person).count();

/** Stock takes can stay on the device after the server has received a draft. */
const stockTake: Count = (db, person) => {
  const stored = rowsOf('saved_stock_take', 'salesperson_id', eq('deleted', false))(db, person).pick('st_id');
  const ids = stored.map(({ st_id }) => String(st_id));
  return [...standings(db, 'stockTake', ids).values()].filter(({ tone }) => tone !== 'good').length;
};

/** A running visit has a record only if documents were made during it. */
const visit: Count = (db, person) =>
  count('check_in_table', 'salesperson_id', ne('status', 0))(db, person) +
  count(
    'preference_user',
    'pref_salesperson',
    eq('pref_key', PREF_CHECKIN_START),
    ne('pref_name', NOT_EXIST),
  )(db, person);

/** Each user has one cart per type, regardless of the number of lines. */
const carts: Count = (db, person) =>
  [
    rowsOf('order_cart_table', 'salesperson_id')(db, person).distinct('doc_type', 'salesperson_id'),
    rowsOf(
      'bundle_event_cart',
      'salesperson_id',
      eq('is_saved', false),
    )(db, person).distinct('salesperson_id'),
    rowsOf('stock_take_cart', 'salesperson_id')(db, person).distinct('salesperson_id'),
    rowsOf('stock_transfer_cart', 'salesperson_id')(db, person).distinct('salesperson_id'),
  ].reduce((sum, open) => sum + open.count(), 0);

/** All other records are removed from the device after the server has accepted them. */
const COUNTS = {
  carts,
  document: count('order_table', 'salesperson_id'),
  payment: count('salesperson_payment', 'salesperson_id', ne('cancel_status', 1)),
  visit,
  stockTake,
  stockTransfer: count('stock_transfer', 'salesperson_id'),
  purchaseRequest: count('purchase_request_coll', 'salesperson_id'),
  serviceRequest: count('outbox', 'salesperson_id', eq('kind', 'serviceRequest'), ne('record', null)),
  photo: count('salesperson_upload_v2', 'upload_salesperson_id', ne('upload_image', '')),
  cancellations: count('outbox', 'salesperson_id', eq('sent_as', 'cancelled'), eq('waits', true)),
  // Reports on visits without a job have no id, and change nothing at the office.
  job: count('outbox', 'salesperson_id', eq('kind', 'job'), ne('record_id', ''), eq('waits', true)),
} satisfies Record<KindName | 'carts' | 'cancellations', Count>;

export type UnsentKind = keyof typeof COUNTS;
export type Unsent = Readonly<Record<UnsentKind, number>>;

export const UNSENT_KINDS = Object.keys(COUNTS) as readonly UnsentKind[];

export const countUnsent: (db: CompanyStore, person?: number) => Unsent = (db, person) =>
  Object.fromEntries(UNSENT_KINDS.map((kind) => [kind, COUNTS[kind](db, person)])) as Unsent;
