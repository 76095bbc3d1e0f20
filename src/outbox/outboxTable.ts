import type { SentAs } from '@/storage/schema/outbox';
import type { CompanyStore, Row } from '@/storage/schema/tables';
import type { Item, Reply } from './kind';
import type { KindName } from './kinds';

/** Reads and writes rows of the `outbox` table, which keeps the state of each sent record. */

export type Entry = Row<'outbox'>;

export const entryIdOf = (kind: KindName, id: string): string => `${kind}:${id}`;

export const entryOf = (db: CompanyStore, { kind, id }: Pick<Item, 'kind' | 'id'>): Entry | undefined =>
  db.get('outbox', entryIdOf(kind, id));

/** Whether it was sent as final and the server may have it. */
export const mayBeFinal = (db: CompanyStore, item: Pick<Item, 'kind' | 'id'>): boolean => {
  const entry = entryOf(db, item);
  return entry?.sent_as === 'final' && entry.answer !== 'refused';
};

/** For a record of which the server may have an earlier version, although it didn't accept this one. */
export const noteMaybeFinal = (db: CompanyStore, { kind, id }: Pick<Item, 'kind' | 'id'>): void => {
  db.from('outbox')
    .where({ entry_id: entryIdOf(kind, id), waits: false })
    .update({ sent_as: 'final', answer: null, reason: null });
};

interface Sent {
  readonly owner: number;
  readonly sentAt?: Date;
  readonly content?: string | null;
  /** The sent data, if it must outlive the stored record or the current login. */
  readonly record?: object;
  readonly waits: boolean;
  readonly cancelled_after?: string | undefined;
  readonly knock_off?: string | null;
}

/**
 * Call this before sending: from then on the server may have the record, even if the app is closed. A deleted
 * record stays deleted.
 */
export const noteSending = (db: CompanyStore, item: Item, { owner, sentAt, record, ...sent }: Sent): void => {
  const { kind, id, as, madeFor } = item;
  if (as !== 'cancelled' && isDeleted(db, item)) return;
  const before = entryOf(db, item);
  const isCancelledNow = as === 'cancelled' && before?.sent_as !== 'cancelled';
  db.upsert('outbox', {
    ...(isCancelledNow && { was_final: mayBeFinal(db, item) || (before?.sent_at ? false : null) }),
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

type Id = Pick<Item, 'kind' | 'id'>;

const cancelledNext = (db: CompanyStore, { kind, id }: Id) =>
  db.from('outbox').where({ cancelled_after: entryIdOf(kind, id), waits: true });

/** Records that are cancelled only if the server accepts this cancellation. */
export const cancelledAfter = (db: CompanyStore, item: Id): Id[] =>
  cancelledNext(db, item)
    .pick('kind', 'record_id')
    .map((row) => ({ kind: row.kind as KindName, id: row.record_id }))
    .flatMap((next) => [next, ...cancelledAfter(db, next)]);

/** Ignores the reply if the record was sent in another state since. */
export const noteAnswer = (db: CompanyStore, item: Item, { isTaken, reason }: Reply, waits: boolean): void =>
  db.write(() => {
    const refused = reason === undefined ? null : 'refused';
    db.from('outbox')
      .where({ entry_id: entryIdOf(item.kind, item.id), sent_as: item.as })
      .update({
        answer: isTaken ? 'taken' : refused,
        reason: reason ?? null,
        waits,
      });
    if (isTaken) cancelledNext(db, item).update({ cancelled_after: null });
  });

/** The record is stored only until the server knows that it was cancelled. */
export const isDeleted = (db: CompanyStore, item: Pick<Item, 'kind' | 'id'>): boolean => {
  const entry = entryOf(db, item);
  return entry?.sent_as === 'cancelled' && entry.waits;
};

/** Stops sending the record in the background, for example because the user is editing it. */
export const stopAutomaticSending = (db: CompanyStore, kind: KindName, id: string): void => {
  db.from('outbox')
    .where({ entry_id: entryIdOf(kind, id), waits: true })
    .update({ waits: false });
};

/** The server has the record, so only its number is kept. */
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
