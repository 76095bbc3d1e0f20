import { notify } from '@/foundation/messages';
import { dropNoticesAbout } from '@/foundation/state/notices';
import { fullDeviceText } from '@/foundation/texts/fullDevice';
import { report } from '@/platform/report';
import { activeCompany } from '@/storage/files/companyList';
import type { SentAs } from '@/storage/schema/outbox';
import type { CompanyStore } from '@/storage/schema/tables';
import { type Delivery, deliver, hasNoAnswer, mayGoOn } from './deliver';
import type { Item, Outcome } from './kind';
import { KINDS, type KindName, nameOf } from './kinds';
import { cancelledAfter, entryOf, isDeleted, mayBeFinal } from './outboxTable';
import { outboxText } from './outboxTexts';
import { DeviceFull, isOwnerHere, isStored, keepValid, noteWaiting, refuse } from './post';
import { isUnderWay, showProgress } from './progress';
import { inFamilyTurn, turnOf, underWay } from './underWay';

/** Sends stored records to the server. README.md explains the outbox. */

const sendWhole = async (db: CompanyStore, item: Item, client: string): Promise<Delivery> => {
  const entry = entryOf(db, item);
  if (item.as !== 'cancelled' && isDeleted(db, item)) {
    const reason = item.as === 'final' ? outboxText('deleted') : undefined;
    return { reply: { isTaken: false, reason }, next: [] };
  }
  if (!isStored(db, item) && !entry?.record) {
    const isTaken = entry?.answer === 'taken' && entry.sent_as === item.as;
    return { reply: { isTaken, reason: isTaken ? undefined : outboxText('not_here') }, next: [] };
  }
  const before = KINDS[item.kind].before?.(db, item) ?? [];
  for (const first of before) {
    const outcome = await send(db, first.kind, first.id, first.as, client);
    if (mayGoOn(first, outcome)) continue;
    if (item.as !== 'cancelled') return { reply: outcome, next: [] };
    // Those that are no longer stored were deleted before the refusal, and are still to be cancelled.
    for (const other of before) if (isStored(db, other)) keepValid(db, other);
    return { reply: refuse(db, item, outcome), next: [] };
  }
  return deliver(db, item, client);
};

/**
 * Sends a stored record. It is removed from the device after the server has accepted it as final. Concurrent
 * calls share one request.
 */
export const send = (
  db: CompanyStore,
  kind: KindName,
  id: string,
  as: SentAs = 'final',
  client = activeCompany(),
): Promise<Outcome> => {
  const key = turnOf(client, { kind, id });
  const known = underWay.get(key);
  if (known?.as === as) return known.outcome;
  dropNoticesAbout(key);

  const item: Item = { kind, id, as };
  // Keeps the records deleted even if they are just being sent or the app is closed before the server knows.
  if (as === 'cancelled' && isStored(db, item))
    for (const deleted of [...(KINDS[kind].before?.(db, item) ?? []), item]) noteWaiting(db, deleted);
  const sendInTurn = (): Promise<Delivery> => {
    if (as !== 'draft') showProgress(kind, id, outboxText(as === 'final' ? 'sending' : 'deleting'));
    return sendWhole(db, item, client);
  };
  const run = async (): Promise<Outcome> => {
    try {
      const { reply, next } = await inFamilyTurn(db, client, item, sendInTurn);
      // Sent after this turn has ended, because another call may already be waiting for the same record.
      for (const follower of next) await sendAndTell(db, follower, client);
      return { ...reply, isLater: as === 'cancelled' && hasNoAnswer(reply), about: key };
    } catch (error) {
      report(error, `sending ${kind} ${id}`);
      const isUnsent = error instanceof DeviceFull;
      return {
        isTaken: false,
        isLater: false,
        isUnsent,
        reason: isUnsent ? fullDeviceText('full') : undefined,
        about: key,
      };
    }
  };
  // Joins the queue immediately, so that a later draft can't overtake the final record.
  const outcome = run();
  // Drafts can change while being sent, and no screen shows their progress.
  if (as === 'draft') return outcome;
  // Prevents what is sent first from being changed while it waits for its turn.
  const held = (KINDS[kind].before?.(db, item) ?? []).filter((first) => !isUnderWay(first.kind, first.id));
  for (const record of [...held, item]) showProgress(record.kind, record.id, outboxText('waiting'));
  underWay.set(key, { as, outcome });
  return outcome.finally(() => {
    for (const first of held) showProgress(first.kind, first.id, undefined);
    if (underWay.get(key)?.outcome !== outcome) return;
    underWay.delete(key);
    showProgress(kind, id, undefined);
  });
};

/** A payment can have the same number as its document. */
const namedAs = (kind: KindName, id: string): string =>
  kind === 'payment' ? outboxText('payment', { id }) : id;

/**
 * For sending in the background. A refusal is shown only to the record's owner. Drafts aren't sent if the
 * server may have the final record.
 */
export const sendAndTell = async (
  db: CompanyStore,
  item: Item,
  client = activeCompany(),
): Promise<Outcome> => {
  const { kind, id, as } = item;
  const about = turnOf(client, item);
  if (as === 'draft' && mayBeFinal(db, item)) return { isTaken: false, isLater: false, about };
  const name = nameOf(db, kind, id);
  const others = cancelledAfter(db, item).map((other) => namedAs(other.kind, other.id));
  const outcome = await send(db, kind, id, as, client);
  if (outcome.reason !== undefined && isOwnerHere(db, item)) {
    const text = as === 'cancelled' ? 'told_not_cancelled' : 'told_refused';
    const what = as === 'cancelled' ? namedAs(kind, name) : name;
    const told = outboxText(text, { name: what, reason: outcome.reason });
    const kept = others.length > 0 ? outboxText('also_kept', { others: others.join(', ') }) : '';
    notify([told, kept].filter(Boolean).join('\n'), { tone: 'bad', about });
  }
  return outcome;
};

/** For records that must arrive, such as paid orders. They are sent repeatedly until the server replies. */
export const sendUntilAnswered = (db: CompanyStore, kind: KindName, id: string): Promise<Outcome> => {
  noteWaiting(db, { kind, id, as: 'final' });
  return send(db, kind, id);
};
