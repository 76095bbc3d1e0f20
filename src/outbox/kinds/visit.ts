import { EMPTY } from '@/foundation/constants/values';
import { parseJson } from '@/foundation/helper/parseJson';
import { transferCheckInToAPI } from '@/server/action/transfers';
import { updateVisitSchedStatus } from '@/server/pages/visits';
import { activeCompany } from '@/storage/files/companyList';
import type { CompanyStore, Row } from '@/storage/schema/tables';
import { type Item, type Kind, replyTo, storedIn } from '../kind';

/** Visits to customers. */

/** What the office calls a visit that is through, and one that is given up. */
const STATUS = { final: 2, cancelled: 0 } as const;

/** The documents made on the visit have to be at the office before it; those that went by themselves are. */
const before = (db: CompanyStore, { id, as }: Item): Item[] => {
  if (as === 'draft') return [];
  const documents = new Set(db.get('check_in_table', id)?.documents);
  return [...documents]
    .filter((order_id) => db.get('order_table', order_id))
    .map((order_id) => ({ kind: 'document', id: order_id, as }));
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

const ENDED = 2;

/** Nobody has to come any more for what was planned. */
const endSchedule = (schedule: string | null, client: string): void => {
  const { id } = Object(parseJson(schedule));
  if (id && activeCompany() === client) void updateVisitSchedStatus(id, ENDED);
};

export const visit: Kind = {
  ...storedIn('check_in_table', 'check_in_id', 'salesperson_id'),
  nameOf: (db, id) => db.get('check_in_table', id)?.cust_name || id,
  before,
  wireRecord: (db, { id, as }) => {
    const stored = db.get('check_in_table', id);
    return stored && { ...stored, status: as === 'draft' ? stored.status : STATUS[as] };
  },
  post: async (record: Row<'check_in_table'>, options) => {
    const { client, sentAt, as } = options;
    const reply = await replyTo(record.check_in_id, (onRefused) =>
      transferCheckInToAPI(record, { client, sentAt, onRefused }),
    );
    if (reply.isTaken && as !== 'draft') endSchedule(record.schedule, client);
    return reply;
  },
  onTaken: (db, { id, as }) => {
    const visited = as === 'final' && db.get('check_in_table', id);
    if (visited) noteLastVisit(db, visited);
  },
};
