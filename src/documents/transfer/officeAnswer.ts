import { among } from '@/storage/engine/conditions';
import type { CompanyStore } from '@/storage/schema/tables';
import { attempted } from '../attempted';

/** What the office said to a saved document when it was last sent. It goes with the document. */

export interface OfficeAnswer {
  /** As a draft, which can still change; for good; or to be cancelled. */
  readonly sent: 'draft' | 'final' | 'cancelled';
  /** When it set out. */
  readonly at: number;
  readonly isTaken: boolean;
  /** Why not; nothing when no answer came. */
  readonly reason?: string;
}

const PREFIX = 'answer:';

export const noteAnswer = (db: CompanyStore, order_id: string, answer: OfficeAnswer): void => {
  const document = db.from('order_table').where({ order_id }).pick('salesperson_id')[0];
  if (!document) return;
  const row = {
    pref_key: PREFIX + order_id,
    pref_name: JSON.stringify(answer),
    pref_salesperson: document.salesperson_id,
  };
  attempted(db, () => db.upsert('preference_user', row));
};

export const forgetAnswer = (db: CompanyStore, order_id: string): void => {
  db.from('preference_user')
    .where({ pref_key: PREFIX + order_id })
    .delete();
};

/** By the documents' numbers; one that was never sent has none. */
export const answersTo = (
  db: CompanyStore,
  documentIds: readonly string[],
): ReadonlyMap<string, OfficeAnswer> => {
  const keys = documentIds.map((id) => PREFIX + id);
  const rows = db.from('preference_user').where(among('pref_key', keys)).pick('pref_key', 'pref_name');
  return new Map(rows.map((row) => [row.pref_key.slice(PREFIX.length), JSON.parse(row.pref_name ?? '{}')]));
};
