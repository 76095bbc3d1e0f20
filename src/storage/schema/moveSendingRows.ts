import { parseJson } from '@/foundation/helper/parseJson';
import { eq } from '../engine/conditions';
import type { Schema } from '../engine/fields';
import type { Store } from '../engine/Store';

/**
 * Moves sent documents and the numbers of drafts from preferences, where key prefixes distinguished them, to
 * their own tables.
 */

interface Preference {
  readonly pref_key: string;
  readonly pref_name: string | null;
  readonly pref_salesperson: number | null;
}

type Rows = readonly (readonly [table: 'outbox' | 'document_draft', row: Record<string, unknown>])[];

const entry = (record_id: string, { pref_salesperson }: Preference, more: object) =>
  [
    'outbox',
    {
      entry_id: `document:${record_id}`,
      kind: 'document',
      record_id,
      salesperson_id: pref_salesperson ?? 0,
      ...more,
    },
  ] as const;

const draft = (doc_type: string, salesperson_id: number, more: object) =>
  [
    'document_draft',
    { draft_id: `${doc_type}:${salesperson_id}`, doc_type, salesperson_id, ...more },
  ] as const;

/** The content of a sent draft is unknown, so it counts as changed since. */
const answerOf = (text: string | null) => {
  const { sent, at, isTaken, reason } = Object(parseJson(text) || {});
  const refused = reason === undefined ? null : 'refused';
  return {
    sent_as: sent,
    sent_at: new Date(at),
    answer: isTaken ? 'taken' : refused,
    reason,
    content: sent === 'draft' ? '' : null,
  };
};

const MOVES: Readonly<Record<string, (rest: readonly string[], row: Preference) => Rows>> = {
  draft: ([type = '', salesperson, isHeader], { pref_name }) => [
    draft(type, Number(salesperson), isHeader ? { header: pref_name } : { order_id: pref_name }),
  ],
  // Marked a document whose new customer was only stored on saving. Now that happens at once.
  edited: () => [],
  credit: ([made_for], row) => (row.pref_name ? [entry(row.pref_name, row, { made_for })] : []),
  answer: ([id = ''], row) => [entry(id, row, answerOf(row.pref_name))],
  // The document in the cart, which the back office may have received.
  sent: (_rest, row) =>
    row.pref_name ? [entry(row.pref_name, row, { sent_as: 'final', sent_at: new Date() })] : [],
};

export const moveSendingRows = (store: Store<Schema>): void => {
  for (const row of store.from('preference_user').all() as unknown as Preference[]) {
    const [prefix = '', ...rest] = row.pref_key.split(':');
    const move = Object.hasOwn(MOVES, prefix) ? MOVES[prefix] : undefined;
    if (!move) continue;
    for (const [table, moved] of move(rest, row)) store.upsert(table, moved);
    store.from('preference_user').where(eq('pref_key', row.pref_key)).delete();
  }
};
