import { sourcesOf } from '@/documents/companions';
import type { SentAs } from '@/storage/schema/outbox';
import type { CompanyStore } from '@/storage/schema/tables';
import { entryIdOf } from './entries';
import { inTurn } from './inTurn';
import type { Item, Outcome } from './kind';

/** What is being sent, or waits for its turn, and who goes first. */

type Id = Pick<Item, 'kind' | 'id'>;

/** One record is sent by one at a time; companies may use the same numbers. */
export const turnOf = (client: string, { kind, id }: Id): string => `${client} ${entryIdOf(kind, id)}`;

/** What somebody waits for. */
export const underWay = new Map<string, { readonly as: SentAs; readonly outcome: Promise<Outcome> }>();

const sources = (db: CompanyStore, { kind, id }: Id): Id[] =>
  kind === 'document' || kind === 'payment'
    ? sourcesOf(db, kind, id).map((source) => ({ kind: 'document', id: source }))
    : [];

/** The document that it belongs to is being deleted, and takes it along. */
export const isGivenUp = (db: CompanyStore, client: string, item: Id): boolean =>
  sources(db, item).some((source) => underWay.get(turnOf(client, source))?.as === 'cancelled');

/** A record and the document that it belongs to are never on their way at the same time. */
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
