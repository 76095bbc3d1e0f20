import { EMPTY } from '@/foundation/constants/values';
import { parseJson } from '@/foundation/helper/parseJson';
import { transferCheckInToAPI } from '@/server/action/transfers';
import type { CompanyStore, Row } from '@/storage/schema/tables';
import { type Item, type Kind, replyTo, storedIn } from '../kind';
import { isDeleted } from '../outboxTable';
import { noteJobEnded } from './job';

/** Visits to customers. */

/** Status of a finished and of a cancelled visit. */
const STATUS = { final: 2, cancelled: 0 } as const;

/** Documents created during the visit must be accepted first. Those sent separately already were. */
const before = (db: CompanyStore, { id, as }: Item): Item[] => {
  if (as === 'draft') return [];
  const documents = new Set(db.get('check_in_table', id)?.documents);
  return [...documents]
    .filter((order_id) => db.get('order_table', order_id))
    .map(
      (id): Item => ({
        kind: 'document',
        id,
        as: isDeleted(db, { kind: 'document', id }) ? 'cancelled' : as,
      }),
    );
};

/** Updates the last visit shown in the customer list. */
export const noteLastVisit = (
  db: CompanyStore,
  visited: Pick<Row<'check_in_table'>, 'cust_id' | 'person_meet' | 'check_in_date'>,
): void => {
  // A customer whose code has changed has two rows.
  const rows = db.from('customer_table').where({ cust_id: visited.cust_id });
  const customer = rows.sort('customer_status', 'down').first();
  if (!customer) return;
  db.upsert('lastcheckin', {
    cust_code: customer.cust_code,
    meeting_person: visited.person_meet ?? EMPTY,
    updated_at: visited.check_in_date,
  });
};

/** The scheduled job ends with the visit. */
const after = (db: CompanyStore, { id, as }: Item): Item[] => {
  const stored = db.get('check_in_table', id);
  const job = Object(parseJson(stored?.schedule)).id;
  return stored && job && as !== 'draft' ? [noteJobEnded(db, stored.salesperson_id, job)] : [];
};

export const visit: Kind = {
  ...storedIn('check_in_table', 'check_in_id', 'salesperson_id'),
  nameOf: (db, id) => db.get('check_in_table', id)?.cust_name || id,
  before,
  wireRecord: (db, { id, as }) => {
    const stored = db.get('check_in_table', id);
    return stored && { ...stored, status: as === 'draft' ? stored.status : STATUS[as] };
  },
  after,
  post: (record: Row<'check_in_table'>, options) =>
    replyTo(record.check_in_id, (onRefused) => transferCheckInToAPI(record, { ...options, onRefused })),
  onTaken: (db, { id, as }) => {
    const visited = as === 'final' && db.get('check_in_table', id);
    if (visited) noteLastVisit(db, visited);
  },
};
