import { transferCheckInToAPI } from '@/server/action/transfers';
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

export const visit: Kind = {
  ...storedIn('check_in_table', 'check_in_id', 'salesperson_id'),
  before,
  wireRecord: (db, { id, as }) => {
    const stored = db.get('check_in_table', id);
    return stored && { ...stored, status: as === 'draft' ? stored.status : STATUS[as] };
  },
  post: (record: Row<'check_in_table'>, options) =>
    replyTo(record.check_in_id, (onRefused) => transferCheckInToAPI(record, { ...options, onRefused })),
};
