import type { SentAs } from '@/storage/schema/outbox';
import type { CompanyStore, Row } from '@/storage/schema/tables';
import type { Item, Reply } from './kind';
import type { KindName } from './kinds';

/** What the outbox remembers of each record that was sent. */

export type Entry = Row<'outbox'>;

export const entryIdOf = (kind: KindName, id: string): string => `${kind}:${id}`;

export const entryOf = (db: CompanyStore, { kind, id }: Pick<Item, 'kind' | 'id'>): Entry | undefined =>
  db.get('outbox', entryIdOf(kind, id));

/** It was sent for good, and the office may have it. */
export const mayBeFinal = (db: CompanyStore, item: Pick<Item, 'kind' | 'id'>): boolean => {
  const entry = entryOf(db, item);
  return entry?.sent_as === 'final' && entry.answer !== 'refused';
};

interface Sent {
  readonly owner: number;
  readonly sentAt?: Date;
  readonly content?: string | null;
  /** What is sent, where it has to outlive what is stored or who works here. */
  readonly record?: object;
  readonly waits: boolean;
}

/** Before it sets out: from now on the office may have it, even if the app ends. */
export const noteSending = (db: CompanyStore, item: Item, { owner, sentAt, record, ...sent }: Sent): void => {
  const { kind, id, as, madeFor } = item;
  db.upsert('outbox', {
    entry_id: entryIdOf(kind, id),
    kind,
    record_id: id,
    salesperson_id: owner,
    sent_as: as,
    sent_at: sentAt,
    made_for: madeFor,
    answer: null,
    reason: null,
    record: record && JSON.stringify(record),
    ...sent,
  });
};

/** Leaves the entry alone when something else has been decided about the record since it was sent. */
export const noteAnswer = (
  db: CompanyStore,
  item: Item,
  { isTaken, reason }: Reply,
  waits: boolean,
): void => {
  const refused = reason === undefined ? null : 'refused';
  db.from('outbox')
    .where({ entry_id: entryIdOf(item.kind, item.id), sent_as: item.as })
    .update({
      answer: isTaken ? 'taken' : refused,
      reason: reason ?? null,
      waits,
    });
};

/** It is still here, but only until the office has been told that it is given up. */
export const isDeleted = (db: CompanyStore, item: Pick<Item, 'kind' | 'id'>): boolean => {
  const entry = entryOf(db, item);
  return entry?.sent_as === 'cancelled' && entry.waits;
};

/** Somebody is changing it: it no longer goes by itself. */
export const takeInHand = (db: CompanyStore, kind: KindName, id: string): void => {
  db.from('outbox')
    .where({ entry_id: entryIdOf(kind, id), waits: true })
    .update({ waits: false });
};

/** The office has it: only its number is remembered. */
export const forgetRecord = (db: CompanyStore, { kind, id }: Item): void => {
  db.from('outbox')
    .where({ entry_id: entryIdOf(kind, id), answer: 'taken' })
    .update({ record: null });
};

export const waitingItems = (db: CompanyStore): Item[] =>
  db
    .from('outbox')
    .where({ waits: true })
    .all()
    .map(({ kind, record_id, sent_as, made_for }) => ({
      kind: kind as KindName,
      id: record_id,
      as: sent_as as SentAs,
      madeFor: made_for ?? undefined,
    }));
