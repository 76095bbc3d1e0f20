import { among, eq } from '@/storage/engine/conditions';
import type { SentAs } from '@/storage/schema/outbox';
import { type CompanyStore, type Row, type TableName, tables } from '@/storage/schema/tables';
import { entryOf } from './entries';
import type { KindName } from './kinds';

/** What the outbox has to know of each kind of record that is sent. */

/** One record on its way. */
export interface Item {
  readonly kind: KindName;
  readonly id: string;
  readonly as: SentAs;
  /** The sale whose goods a credit note credits. */
  readonly madeFor?: string;
}

/** What the office answered. */
export interface Reply {
  readonly isTaken: boolean;
  /** Its refusal in words; nothing: no readable answer came, so that it may have the record. */
  readonly reason?: string;
  /** The office's number for a refusal that somebody can do something about. */
  readonly refusal?: number;
  /** The phone has no connection, and nothing was sent. */
  readonly isUnsent?: boolean;
}

export interface Outcome extends Reply {
  /** It could not be cancelled at the office yet; that happens by itself once there is a connection. */
  readonly isLater: boolean;
}

export interface PostOptions {
  readonly client: string;
  readonly sentAt: Date;
  readonly as: SentAs;
}

export interface Kind {
  /** Whose the record is; nothing when it is not stored. */
  readonly ownerOf: (db: CompanyStore, id: string) => number | undefined;
  /** What was entered of stored records, by their ids: another value means that they changed. */
  readonly contents: (db: CompanyStore, ids: readonly string[]) => ReadonlyMap<string, unknown>;
  /** How people call it; left out, by its id. */
  readonly nameOf?: (db: CompanyStore, id: string) => string;
  /** Why the office could not use it as it is, in words. */
  readonly whatIsMissing?: (db: CompanyStore, item: Item) => string | undefined;
  /** Records that have to be at the office, and gone from here, before this one is sent. */
  readonly before?: (db: CompanyStore, item: Item) => readonly Item[];
  /** What is sent before it and leaves only with it. Its photos are, too, without being named. */
  readonly parts?: (db: CompanyStore, item: Item) => readonly Item[];
  /** What follows it once the office has accepted it, by itself if need be. */
  readonly after?: (db: CompanyStore, item: Item) => readonly Item[];
  /** It is made, or looked for, with what holds while somebody works for its company; cancelling it needs nothing. */
  readonly needsItsCompany?: true;
  /** As the office takes it; nothing when it is not stored. */
  readonly wireRecord: (db: CompanyStore, item: Item, sentAt: Date) => object | undefined;
  /**
   * Whether an earlier try arrived, for requests that have no id to replace it by. Nothing: the office
   * can't be asked.
   */
  readonly hasArrived?: (record: never) => Promise<boolean | undefined>;
  readonly post: (record: never, options: PostOptions) => Promise<Reply>;
  /** What else changes here once the office has accepted it, in the write that is under way. */
  readonly onTaken?: (db: CompanyStore, item: Item) => void;
  /** Takes it from the phone with all that hangs on it, in the write that is under way. */
  readonly remove: (db: CompanyStore, id: string) => void;
}

type FieldOf<T extends TableName> = keyof Row<T> & string;

/** The part of a kind that follows from the table that keeps its records. */
export const storedIn = <T extends TableName>(table: T, key: FieldOf<T>, owner: FieldOf<T>) => {
  const isNumber = (tables[table].fields as Record<string, { kind: string }>)[key]?.kind === 'integer';
  const keyOf = (id: string): string | number => (isNumber ? Number(id) : id);
  return {
    ownerOf: (db, id) => {
      const row = db.get(table, keyOf(id));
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

/** The same for records that only the outbox keeps. */
export const keptInOutbox = (kind: KindName) => {
  const recordOf = (db: CompanyStore, id: string) => entryOf(db, { kind, id })?.record ?? undefined;
  return {
    ownerOf: (db, id) => (recordOf(db, id) ? entryOf(db, { kind, id })?.salesperson_id : undefined),
    contents: (db, ids) => new Map(ids.map((id) => [id, recordOf(db, id)])),
    wireRecord: (db, { id }) => JSON.parse(recordOf(db, id) ?? 'null') ?? undefined,
    remove: () => {},
  } satisfies Partial<Kind>;
};

/** The reply of a sender that answers with the record's id when it was taken. */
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
