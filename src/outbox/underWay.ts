import { sourcesOf } from '@/documents/companions';
import type { SentAs } from '@/storage/schema/outbox';
import type { CompanyStore } from '@/storage/schema/tables';
import { inTurn } from './inTurn';
import type { Item, Outcome } from './kind';
import { entryIdOf } from './outboxTable';

/** Records that are being sent or waiting, and their order. */

type Id = Pick<Item, 'kind' | 'id'>;

/** The key for sending a record only once at a time. Companies may use the same numbers. */
export const turnOf = (client: string, { kind, id }: Id): string => `${client} ${entryIdOf(kind, id)}`;

/** Calls whose progress is shown. */
export const underWay = new Map<string, { readonly as: SentAs; readonly outcome: Promise<Outcome> }>();

const sources = (db: CompanyStore, { kind, id }: Id): Id[] =>
  kind === 'document' || kind === 'payment'
    ? sourcesOf(db, kind, id).map((source) => ({ kind: 'document', id: source }))
    : [];

/** Whether a document is being cancelled that this record belongs to. */
export const isGivenUp = (db: CompanyStore, client: string, item: Id): boolean =>
  sources(db, item).some((source) => underWay.get(turnOf(client, source))?.as === 'cancelled');

/** A record and the document it belongs to are never sent at the same time. */
export const inFamilyTurn = <Result>(
  db: CompanyStore,
  client: string,
  item: Id,
  work: () => Promise<Result>,
): Promise<Result> =>
  [item, ...sources(db, item)].reduce<() => Promise<Result>>(
    (next, one) => () => inTurn(turnOf(client, one), next),
    work,
  )();
