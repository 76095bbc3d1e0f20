import { fingerprint } from '@/foundation/helper/fingerprint';
import { flush } from '@/platform/sqlite';
import { companyDBIfOpen } from '@/storage/files/activeStore';
import { activeSalesperson } from '@/storage/files/companyList';
import { noteSentUnkept } from '@/storage/files/sentUnkept';
import type { CompanyStore } from '@/storage/schema/tables';
import { entryOf, isDeleted, noteAnswer, noteSending } from './entries';
import type { Item, Reply } from './kind';
import { KINDS } from './kinds';

/** One record on its way to the office, and what is remembered of that. */

export const isStored = (db: CompanyStore, { kind, id }: Item): boolean =>
  KINDS[kind].ownerOf(db, id) !== undefined;

/** Whose it is, also when it is gone from here or was never stored. */
const ownerOf = (db: CompanyStore, item: Item): number => {
  const kind = KINDS[item.kind];
  const { id, madeFor = id } = item;
  return kind.ownerOf(db, id) ?? kind.ownerOf(db, madeFor) ?? entryOf(db, item)?.salesperson_id ?? 0;
};

export const isOwnerHere = (db: CompanyStore, item: Item): boolean =>
  companyDBIfOpen() === db && activeSalesperson() === ownerOf(db, item);

export const contentOf = (db: CompanyStore, { kind, id }: Item): string =>
  fingerprint(KINDS[kind].contents(db, [id]).get(id));

/** The settings of its company hold while somebody works for it. */
const canTell = (db: CompanyStore, { kind, as }: Item): boolean =>
  as === 'cancelled' || !KINDS[kind].needsItsCompany || (companyDBIfOpen() === db && activeSalesperson() > 0);

/** From now on it goes by itself, as it is now: later somebody else may work here, or nobody. */
export const noteWaiting = (db: CompanyStore, item: Item): void =>
  noteSending(db, item, {
    owner: ownerOf(db, item),
    content: contentOf(db, item),
    record: canTell(db, item) ? KINDS[item.kind].wireRecord(db, item, new Date()) : undefined,
    waits: true,
  });

/** What is sent; nothing when that can't be told before somebody works for its company again. */
const recordToSend = (db: CompanyStore, item: Item, sentAt: Date): object | undefined => {
  const entry = entryOf(db, item);
  const isSame = entry?.waits && (entry.content === null || entry.content === contentOf(db, item));
  if (entry?.record && entry.sent_as === item.as && (isSame || !isStored(db, item))) {
    return JSON.parse(entry.record);
  }
  return canTell(db, item) ? KINDS[item.kind].wireRecord(db, item, sentAt) : undefined;
};

/**
 * A refusal is an answer too, but somebody has to hear it: no list tells of a record that is gone. What has changed
 * on the way still waits.
 */
const settle = (db: CompanyStore, item: Item, reply: Reply): Reply => {
  const entry = entryOf(db, item);
  const isHeard = reply.reason !== undefined && (isStored(db, item) || isOwnerHere(db, item));
  const isThere = reply.isTaken && (item.as === 'cancelled' || entry?.content === contentOf(db, item));
  noteAnswer(db, item, reply, entry?.waits === true && !isThere && !isHeard);
  return reply;
};

/** Notes why a record could not even set out. */
export const refuse = (db: CompanyStore, item: Item, reply: Reply): Reply => {
  const waits = entryOf(db, item)?.waits === true;
  noteSending(db, item, { owner: ownerOf(db, item), content: contentOf(db, item), waits });
  return settle(db, item, reply);
};

/** Later than any earlier try, even if the clock was set back since. */
const newestTime = (before: Date | null | undefined): Date =>
  new Date(Math.max(Date.now(), (before?.getTime() ?? 0) + 1));

export const post = async (db: CompanyStore, item: Item, client: string): Promise<Reply> => {
  const kind = KINDS[item.kind];
  const before = entryOf(db, item);
  const content = contentOf(db, item);
  // Photos are long on their way: one that arrived is not sent again with the next try.
  const isThere = before?.answer === 'taken' && before.content === content;
  if (item.kind === 'photo' && isThere) return { isTaken: true };

  // Somebody has deleted it since it set out.
  if (item.as !== 'cancelled' && isDeleted(db, item)) return { isTaken: false };

  const sentAt = newestTime(before?.sent_at);
  const record = recordToSend(db, item, sentAt);
  if (!record) return { isTaken: false };
  if (kind.hasArrived && before?.sent_at && !before.answer) {
    const hasArrived = await kind.hasArrived(record as never);
    if (hasArrived !== false) return settle(db, item, { isTaken: hasArrived === true });
  }
  const waits = item.as === 'cancelled' || (before?.waits === true && before.sent_as === item.as);
  noteSending(db, item, {
    owner: ownerOf(db, item),
    sentAt,
    content,
    record: waits ? record : undefined,
    waits,
  });
  // When the browser can't keep it the window says so; the record can be sent all the same.
  const isKept = await flush().then(
    () => true,
    () => false,
  );
  const noteElsewhere = (): void => {
    const entry = entryOf(db, item);
    if (entry && !isKept) noteSentUnkept(client, entry);
  };
  noteElsewhere();
  const reply = settle(db, item, await kind.post(record as never, { client, sentAt, as: item.as }));
  noteElsewhere();
  return reply;
};
