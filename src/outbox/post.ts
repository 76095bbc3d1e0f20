import { fingerprint } from '@/foundation/helper/fingerprint';
import { notify } from '@/foundation/messages';
import { report } from '@/platform/report';
import { flush } from '@/platform/sqlite';
import { presentCustomerCode } from '@/storage/access/formerCodes';
import { companyDBIfOpen } from '@/storage/files/activeStore';
import { activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore } from '@/storage/schema/tables';
import type { Item, Reply } from './kind';
import { KINDS } from './kinds';
import { cancelledAfter, entryOf, isDeleted, noteAnswer, noteSending } from './outboxTable';

/** Sends a single record and stores the result in the outbox. */

export const isStored = (db: CompanyStore, { kind, id }: Item): boolean =>
  KINDS[kind].ownerOf(db, id) !== undefined;

/** Also works for records that are no longer stored or never were. */
const ownerOf = (db: CompanyStore, item: Item): number => {
  const kind = KINDS[item.kind];
  const { id, madeFor = id } = item;
  return kind.ownerOf(db, id) ?? kind.ownerOf(db, madeFor) ?? entryOf(db, item)?.salesperson_id ?? 0;
};

export const isOwnerHere = (db: CompanyStore, item: Item): boolean =>
  companyDBIfOpen() === db && activeSalesperson() === ownerOf(db, item);

export const contentOf = (db: CompanyStore, { kind, id }: Item): string =>
  fingerprint(KINDS[kind].contents(db, [id]).get(id));

/** Company settings are available only while a user of the company is logged in. */
const canTell = (db: CompanyStore, { kind, as }: Item): boolean =>
  as === 'cancelled' || !KINDS[kind].needsItsCompany || (companyDBIfOpen() === db && activeSalesperson() > 0);

/** Always later than the previous attempt, even if the clock was set back. */
const newestTime = (before: Date | null | undefined): Date =>
  new Date(Math.max(Date.now(), (before?.getTime() ?? 0) + 1));

/** A form that was open can have saved a former customer code. The back office only knows its present one. */
const wireRecord = (db: CompanyStore, item: Item, sentAt: Date): object | undefined => {
  const record = KINDS[item.kind].wireRecord(db, item, sentAt);
  return record && 'cust_code' in record && typeof record.cust_code === 'string'
    ? { ...record, cust_code: presentCustomerCode(db, record.cust_code) }
    : record;
};

/**
 * Stores the record in its current form for sending in the background. Another user or nobody may be logged
 * in by then.
 */
export const noteWaiting = (db: CompanyStore, item: Item, cancelled_after?: string): void =>
  noteSending(db, item, {
    owner: ownerOf(db, item),
    content: contentOf(db, item),
    record: canTell(db, item) ? wireRecord(db, item, newestTime(entryOf(db, item)?.sent_at)) : undefined,
    waits: true,
    cancelled_after,
  });

/** The data to send; `undefined` if it can be created only after a login to its company. */
const recordToSend = (db: CompanyStore, item: Item, sentAt: Date): object | undefined => {
  const entry = entryOf(db, item);
  const isSame = entry?.waits && (entry.content === null || entry.content === contentOf(db, item));
  if (entry?.record && entry.sent_as === item.as && (isSame || !isStored(db, item))) {
    return JSON.parse(entry.record);
  }
  return canTell(db, item) ? wireRecord(db, item, sentAt) : undefined;
};

/**
 * Takes back a cancellation that wasn't sent. A payment or delivery order that has left the device may never have
 * arrived, so it is sent again.
 */
export const keepValid = (db: CompanyStore, { kind, id }: Pick<Item, 'kind' | 'id'>): void => {
  const entry = entryOf(db, { kind, id });
  if (entry?.sent_as !== 'cancelled' || !entry.waits) return;
  const { entry_id, record, made_for, cancelled_after } = entry;
  const isFinal = entry.was_final || db.get('outbox', cancelled_after)?.was_final === true;
  const isHere = isStored(db, { kind, id, as: 'draft' });
  const kept = record && !isHere && !made_for && KINDS[kind].kept?.(JSON.parse(record) as never, isFinal);
  db.upsert('outbox', {
    entry_id,
    sent_as: kept || isFinal ? 'final' : 'draft',
    waits: Boolean(kept),
    record: kept ? JSON.stringify(kept) : null,
    cancelled_after: null,
  });
};

/**
 * Stores the reply. A refusal ends the repeats only if the user learns of it: deleted records aren't in any
 * list. Records that were changed while being sent also keep waiting.
 */
const settle = (db: CompanyStore, item: Item, reply: Reply): Reply => {
  const entry = entryOf(db, item);
  const isHeard = reply.reason !== undefined && (isStored(db, item) || isOwnerHere(db, item));
  const isThere = reply.isTaken && (item.as === 'cancelled' || entry?.content === contentOf(db, item));
  const waits = entry?.waits === true && !isThere && !isHeard;
  db.write(() => {
    noteAnswer(db, item, reply, waits);
    if (!reply.isTaken && !waits) for (const kept of cancelledAfter(db, item)) keepValid(db, kept);
  });
  return reply;
};

/** Stores the reason why a record couldn't be sent. */
export const refuse = (db: CompanyStore, item: Item, reply: Reply): Reply => {
  const waits = entryOf(db, item)?.waits === true;
  noteSending(db, item, { owner: ownerOf(db, item), content: contentOf(db, item), waits });
  return settle(db, item, reply);
};

/** Nothing was sent, because the device is full. */
export class DeviceFull extends Error {}

/**
 * Whether everything entered so far will be there after a restart, including what `note` stores. On a full
 * device phones throw while storing, and browsers afterwards.
 */
export const isAllKept = async (note: () => void = () => {}): Promise<boolean> => {
  try {
    note();
    await flush();
    return true;
  } catch (error) {
    report(error, 'storing what is sent');
    return false;
  }
};

export const post = async (db: CompanyStore, item: Item, client: string): Promise<Reply> => {
  const kind = KINDS[item.kind];
  const before = entryOf(db, item);
  const content = contentOf(db, item);
  // Photos are large, so don't send those again that have already arrived.
  const isThere = before?.answer === 'taken' && before.content === content;
  if (item.kind === 'photo' && isThere) return { isTaken: true };

  // The user has deleted the record since sending started.
  if (item.as !== 'cancelled' && isDeleted(db, item)) return { isTaken: false };
  // It stays valid until the document that it belongs to is cancelled.
  if (item.as === 'cancelled' && before?.cancelled_after) return { isTaken: false };

  const sentAt = newestTime(before?.sent_at);
  const record = recordToSend(db, item, sentAt);
  if (!record) return { isTaken: false };
  if (kind.hasArrived && before?.sent_at && !before.answer) {
    // The server shows a record only to its owner.
    const hasArrived = isOwnerHere(db, item) ? await kind.hasArrived(record as never) : undefined;
    if (hasArrived !== false) return settle(db, item, { isTaken: hasArrived === true });
  }
  const waits = item.as === 'cancelled' || (before?.waits === true && before.sent_as === item.as);
  const isNoted = await isAllKept(() =>
    noteSending(db, item, {
      owner: ownerOf(db, item),
      sentAt,
      content,
      record: waits ? record : undefined,
      waits,
      ...kind.noted?.(record as never),
    }),
  );
  // Otherwise the record could be sent twice, because the app wouldn't know of it after a restart.
  if (!isNoted && item.as === 'final') throw new DeviceFull('Nothing can be stored');
  if (!isNoted) return { isTaken: false };
  const reply = await kind.post(record as never, { client, sentAt, as: item.as });
  if (reply.warning && isOwnerHere(db, item)) notify(reply.warning, { tone: 'bad' });
  return settle(db, item, reply);
};
