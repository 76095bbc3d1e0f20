import { notify } from '@/foundation/messages';
import { dropNoticesAbout } from '@/foundation/state/notices';
import { report } from '@/platform/report';
import { activeCompany } from '@/storage/files/companyList';
import type { SentAs } from '@/storage/schema/outbox';
import type { CompanyStore } from '@/storage/schema/tables';
import { type Delivery, deliver, hasNoAnswer, mayGoOn } from './deliver';
import { entryOf, isDeleted, mayBeFinal } from './entries';
import type { Item, Outcome } from './kind';
import { KINDS, type KindName, nameOf } from './kinds';
import { outboxText } from './outboxTexts';
import { isOwnerHere, isStored, noteWaiting } from './post';
import { showProgress } from './progress';
import { inFamilyTurn, turnOf, underWay } from './underWay';

/**
 * The outbox. Whatever is sent lies in its own table first; nothing is sent out of a form.
 *
 * - `send(db, kind, id, as)` sends a stored record as a "draft" (the office may see it, it stays here), as
 *   "final" (it leaves the phone with its photos and parts once the office has them), or "cancelled" (it
 *   leaves at once, and the office is told as soon as there is a connection). It answers `{ isTaken, reason }`;
 *   without a reason no readable answer came, and the office may have it.
 * - `sendAndTell(db, item)` does the same for what nobody waits for, `sendAll(db, kind, ids)` for many.
 * - A list reads its records with `withStanding(db, kind, records, idOf)` and shows each in a `SavedCard`.
 * - A new kind is a file in `kinds` and its name in `kinds.ts`. `storedIn(table, key, owner)` gives what follows
 *   from its table; the rest is its wire record and its sender, and, if it has any, what goes `before` it, its
 *   `parts`, and what comes `after` it once it was accepted.
 *
 * Turns, repeats, comparing, photos, telling and removing are the same for all kinds. A row of the table
 * `outbox` stays for each record, so that its number is never given again.
 */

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
  for (const first of KINDS[item.kind].before?.(db, item) ?? []) {
    const outcome = await send(db, first.kind, first.id, first.as, client);
    if (!mayGoOn(first, outcome)) return { reply: outcome, next: [] };
  }
  return deliver(db, item, client);
};

/** Sends a stored record; it leaves the phone when the office has it for good. Who asks twice gets one answer. */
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
  // What was deleted stays so, even if the app ends before the office has heard of it.
  if (as === 'cancelled' && isStored(db, item)) noteWaiting(db, item);
  const sendInTurn = (): Promise<Delivery> => {
    if (as !== 'draft') showProgress(kind, id, outboxText(as === 'final' ? 'sending' : 'deleting'));
    return sendWhole(db, item, client);
  };
  const run = async (): Promise<Outcome> => {
    try {
      const { reply, next } = await inFamilyTurn(db, client, item, sendInTurn);
      // Somebody may have asked for one of them already: it waits for this turn to end.
      for (const follower of next) await sendAndTell(db, follower, client);
      return { ...reply, isLater: as === 'cancelled' && hasNoAnswer(reply) };
    } catch (error) {
      report(error, `sending ${kind} ${id}`);
      return { isTaken: false, isLater: false };
    }
  };
  // A late draft must never overtake the final record.
  const outcome = run();
  // A draft can change while it is on its way, and nobody waits for it.
  if (as === 'draft') return outcome;
  showProgress(kind, id, outboxText('waiting'));
  underWay.set(key, { as, outcome });
  return outcome.finally(() => {
    if (underWay.get(key)?.outcome !== outcome) return;
    underWay.delete(key);
    showProgress(kind, id, undefined);
  });
};

/**
 * For what nobody waits for: a refusal is told to the person whose record it is, and only to him. Saving a
 * record never turns what the office may have for good back into a draft.
 */
export const sendAndTell = async (
  db: CompanyStore,
  item: Item,
  client = activeCompany(),
): Promise<Outcome> => {
  const { kind, id, as } = item;
  if (as === 'draft' && mayBeFinal(db, item)) return { isTaken: false, isLater: false };
  const name = nameOf(db, kind, id);
  const outcome = await send(db, kind, id, as, client);
  if (outcome.reason !== undefined && isOwnerHere(db, item)) {
    const text = as === 'cancelled' ? 'told_not_cancelled' : 'told_refused';
    const about = turnOf(client, item);
    notify(outboxText(text, { name, reason: outcome.reason }), { tone: 'bad', about });
  }
  return outcome;
};

/** Sends what must arrive, such as an order that is paid: by itself again and again, until the office answers. */
export const sendUntilAnswered = (db: CompanyStore, kind: KindName, id: string): Promise<Outcome> => {
  noteWaiting(db, { kind, id, as: 'final' });
  return send(db, kind, id);
};
