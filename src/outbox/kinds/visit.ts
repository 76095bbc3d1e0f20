import { EMPTY } from '@/foundation/constants/values';
import { parseJson } from '@/foundation/helper/parseJson';
import { transferCheckInToAPI } from '@/server/action/transfers';
import type { CompanyStore, Row } from '@/storage/schema/tables';
import { isDeleted } from '../entries';
import { type Item, type Kind, replyTo, storedIn } from '../kind';
import { noteJobEnded } from './job';

/** Visits to customers. */

/** What the office calls a visit that is through, and one that is given up. */
const STATUS = { final: 2, cancelled: 0 } as const;

/** The documents made on the visit have to be at the office before it; those that went by themselves are. */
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

/** The customer list shows who was met last, and when. */
export const noteLastVisit = (
  db: CompanyStore,
  visited: Pick<Row<'check_in_table'>, 'cust_id' | 'person_meet' | 'check_in_date'>,
): void => {
  const customer = db.from('customer_table').where({ cust_id: visited.cust_id }).first();
  if (!customer) return;
  db.upsert('lastcheckin', {
    cust_code: customer.cust_code,
    meeting_person: visited.person_meet ?? EMPTY,
    updated_at: visited.check_in_date,
  });
};

/** Nobody has to come any more for what was planned. */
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
