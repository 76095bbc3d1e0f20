import { isOfficeThere } from '@/server/reachability';
import { watchWork } from '@/server/watchWork';
import { activeCompany } from '@/storage/files/companyList';
import type { SentAs } from '@/storage/schema/outbox';
import type { CompanyStore } from '@/storage/schema/tables';
import { hasNoAnswer } from './deliver';
import { inTurn } from './inTurn';
import type { Item } from './kind';
import { KINDS, type KindName } from './kinds';
import { entryOf, waitingItems } from './outboxTable';
import { outboxText } from './outboxTexts';
import { isUnderWay, showProgress } from './progress';
import { send, sendAndTell } from './send';
import { isGivenUp } from './underWay';

/**
 * Sends several records one after the other. If one fails, the next is tried, unless the server doesn't reply
 * at all.
 */

export interface Batch {
  /** Number of records that weren't already being sent. */
  readonly tried: number;
  /** Number of accepted records. */
  readonly taken: number;
  /** Number of records that weren't sent because the connection was lost. */
  readonly left: number;
}

export const sendAll = (
  db: CompanyStore,
  kind: KindName,
  ids: readonly string[],
  as: SentAs = 'final',
): Promise<Batch> => {
  const isStillAtWork = watchWork();
  // Prevents all of them from being changed or sent again.
  const free = ids.filter((id) => !isUnderWay(kind, id));
  for (const id of free) showProgress(kind, id, outboxText('waiting'));
  return inTurn('many', async () => {
    let taken = 0;
    let left = free.length;
    for (const id of free) {
      if (!isStillAtWork()) break;
      left -= 1;
      const outcome = await send(db, kind, id, as);
      if (outcome.isTaken || outcome.isLater) taken += 1;
      else if (hasNoAnswer(outcome) && !(await isOfficeThere())) break;
    }
    for (const id of free.slice(free.length - left)) showProgress(kind, id, undefined);
    return { tried: free.length, taken, left };
  });
};

/** A record that sends others itself goes first, and those held back by another's cancellation go last. */
const placeOf = (db: CompanyStore, item: Item): number => {
  if (KINDS[item.kind].before) return 0;
  return entryOf(db, item)?.cancelled_after ? 2 : 1;
};

/** Sends the waiting records of all users. Cancellations must arrive in time to prevent a delivery. */
export const sendWaiting = (db: CompanyStore, client = activeCompany()): Promise<void> =>
  inTurn(`${client} waiting`, async () => {
    for (const item of waitingItems(db).sort((a, b) => placeOf(db, a) - placeOf(db, b))) {
      // It may no longer wait. If its document is being deleted, it stays until that has succeeded.
      const entry = entryOf(db, item);
      if (!entry?.waits || isGivenUp(db, client, item)) continue;
      // The refusal of another cancellation can have made it valid again.
      const as = entry.sent_as as SentAs;
      if (hasNoAnswer(await sendAndTell(db, { ...item, as }, client)) && !(await isOfficeThere())) return;
    }
  });
