import { among, eq } from '@/storage/engine/conditions';
import type { SentAs } from '@/storage/schema/outbox';
import { type CompanyStore, type Draft, type Row, type TableName, tables } from '@/storage/schema/tables';
import type { KindName } from './kinds';
import { entryOf } from './outboxTable';

/** What the outbox needs to know about each kind of record. */

/** A record to be sent. */
export interface Item {
  readonly kind: KindName;
  readonly id: string;
  readonly as: SentAs;
  /** For a credit note, the id of the sale. */
  readonly madeFor?: string;
}

/** The server's reply. */
export interface Reply {
  readonly isTaken: boolean;
  /** Reason for a refusal. Missing if there was no valid reply: the server may then have the record. */
  readonly reason?: string;
  /** What the user must know about an accepted record. */
  readonly warning?: string | undefined;
  /** The server's code for refusals that the user can resolve. */
  readonly refusal?: number;
  /** Nothing was sent because the device is offline or full. */
  readonly isUnsent?: boolean;
}

export interface Outcome extends Reply {
  /** The cancellation is repeated in the background when there is a connection. */
  readonly isLater: boolean;
  /** For notices about the record, which end when it is sent or deleted. */
  readonly about: string;
}

export interface PostOptions {
  readonly client: string;
  readonly sentAt: Date;
  readonly as: SentAs;
}

export interface Kind {
  /** Id of the salesperson; `undefined` if the record isn't stored. */
  readonly ownerOf: (db: CompanyStore, id: string) => number | undefined;
  /** The entered data of stored records by id. A different value means that the record was changed. */
  readonly contents: (db: CompanyStore, ids: readonly string[]) => ReadonlyMap<string, unknown>;
  /** Name for display; defaults to the id. */
  readonly nameOf?: (db: CompanyStore, id: string) => string;
  /** Returns the reason if the server couldn't process the record as it is. */
  readonly whatIsMissing?: (db: CompanyStore, item: Item) => string | undefined;
  /** Records that must be accepted and removed from the device before this one is sent. */
  readonly before?: (db: CompanyStore, item: Item) => readonly Item[];
  /** Records that are sent first and removed together with this one. Photos are always included. */
  readonly parts?: (db: CompanyStore, item: Item) => readonly Item[];
  /** Records that follow after this one was accepted, in the background if necessary. */
  readonly after?: (db: CompanyStore, item: Item) => readonly Item[];
  /**
   * The record can be created or found only while a user of its company is logged in. Cancelling is always
   * possible.
   */
  readonly needsItsCompany?: true;
  /** The data for the server; `undefined` if the record isn't stored. */
  readonly wireRecord: (db: CompanyStore, item: Item, sentAt: Date) => object | undefined;
  /** The data of a cancellation, for a record that stays because its document does. */
  readonly kept?: (record: never, isFinal: boolean) => object;
  /** Details of the sent data that later records need. Missing ones keep their value. */
  readonly noted?: (record: never) => Pick<Draft<'outbox'>, 'knock_off'>;
  /**
   * Whether an earlier attempt arrived, for requests without an id that could replace it. `undefined` if the
   * server can't be asked.
   */
  readonly hasArrived?: (record: never) => Promise<boolean | undefined>;
  readonly post: (record: never, options: PostOptions) => Promise<Reply>;
  /** Further changes after the record was accepted, in the current transaction. */
  readonly onTaken?: (db: CompanyStore, item: Item) => void;
  /** Deletes the record and all its parts from the device, in the current transaction. */
  readonly remove: (db: CompanyStore, id: string) => void;
}

type FieldOf<T extends TableName> = keyof Row<T> & string;

/** Members of a kind that follow from the table of its records. */
export const storedIn = <T extends TableName>(table: T, key: FieldOf<T>, owner: FieldOf<T>) => {
  const isNumber = (tables[table].fields as Record<string, { kind: string }>)[key]?.kind === 'integer';
  const keyOf = (id: string): string | number => (isNumber ? Number(id) : id);
  return {
    ownerOf: (db, id) => {
      const [row] = db
        .from(table)
        .where(eq(key, keyOf(id)))
        .pick(owner);
      return row && (Number(row[owner]) || 0);
    },
    contents: (db, ids) =>
      new Map(
        db
          .from(table)
          .where(among(key, ids.map(keyOf)))
          .all()
          .map((row) => [String(row[key]), row]),
      ),
    remove: (db, id) => {
      db.from(table)
        .where(eq(key, keyOf(id)))
        .delete();
    },
  } satisfies Partial<Kind>;
};

/** The same for records that are stored only in the outbox. */
export const keptInOutbox = (kind: KindName) => {
  const recordOf = (db: CompanyStore, id: string) => entryOf(db, { kind, id })?.record ?? undefined;
  return {
    ownerOf: (db, id) => (recordOf(db, id) ? entryOf(db, { kind, id })?.salesperson_id : undefined),
    contents: (db, ids) => new Map(ids.map((id) => [id, recordOf(db, id)])),
    wireRecord: (db, { id }) => JSON.parse(recordOf(db, id) ?? 'null') ?? undefined,
    remove: () => {},
  } satisfies Partial<Kind>;
};

/** Converts the result of a transfer function, which is the record's id if it was accepted. */
export const replyTo = async (
  id: string | number,
  send: (onRefused: (reason: string) => void) => Promise<unknown>,
): Promise<Reply> => {
  let reason: string | undefined;
  const answer = await send((heard) => {
    reason = heard;
  });
  const isTaken = String(answer) === String(id);
  return { isTaken, reason, ...(reason !== undefined && { refusal: Number(answer) }) };
};
