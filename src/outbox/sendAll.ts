import { isOfficeThere } from '@/server/reachability';
import { watchWork } from '@/server/watchWork';
import { activeCompany } from '@/storage/files/companyList';
import type { SentAs } from '@/storage/schema/outbox';
import type { CompanyStore } from '@/storage/schema/tables';
import { hasNoAnswer } from './deliver';
import { entryOf, waitingItems } from './entries';
import { inTurn } from './inTurn';
import type { KindName } from './kinds';
import { outboxText } from './outboxTexts';
import { isUnderWay, showProgress } from './progress';
import { send, sendAndTell } from './send';
import { isGivenUp } from './underWay';

/** Many records, one after the other. None holds up the others; only when the office doesn't answer at all, all of them wait. */

export interface Batch {
  /** How many were sent; the others were under way already. */
  readonly tried: number;
  /** How many the office has. */
  readonly taken: number;
  /** Those that were not sent at all, since the connection is gone. */
  readonly left: number;
}

export const sendAll = (
  db: CompanyStore,
  kind: KindName,
  ids: readonly string[],
  as: SentAs = 'final',
): Promise<Batch> => {
  const isStillAtWork = watchWork();
  // From the start nobody changes one, or sends it a second time.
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

/** Sends what waits for a connection, of everybody: the office must not deliver what was given up here. */
export const sendWaiting = (db: CompanyStore, client = activeCompany()): Promise<void> =>
  inTurn(`${client} waiting`, async () => {
    for (const item of waitingItems(db)) {
      // It may have gone meanwhile. What is being deleted with its document stays if that can't be deleted.
      if (!entryOf(db, item)?.waits || isGivenUp(db, client, item)) continue;
      if (hasNoAnswer(await sendAndTell(db, item, client)) && !(await isOfficeThere())) return;
    }
  });
