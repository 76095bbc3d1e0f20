import { noteAnswer } from '@/documents/transfer/officeAnswer';
import { transferOrderAndRelatedDocuments } from '@/documents/transfer/transferDocuments';
import { DELETED, NOT_DELETED, YES } from '@/foundation/constants/flags';
import { turns } from '@/server/sync/turns';
import { watchWork } from '@/server/watchWork';
import { heldDB } from '@/storage/files/heldStore';
import { once } from '../underWay';
import { savedText } from './savedTexts';

/** Sends saved documents for good, one after the other, whatever screen is open meanwhile. */

const inTurn = turns(1);

/** After so many without an answer in a row, the others needn't wait for theirs. */
const PATIENCE = 3;

export interface Sent {
  /** How many were sent; the others were under way already. */
  readonly tried: number;
  /** How many the office has. */
  readonly taken: number;
  /** Why others were not taken. */
  readonly reasons: readonly string[];
}

/**
 * From the start all of them are marked as under way, so that nobody changes or sends one a second time.
 * `DELETED` cancels them.
 */
export const sendSaved = async (
  documentIds: readonly string[],
  cancelStatus: number = NOT_DELETED,
): Promise<Sent> => {
  const isStillAtWork = watchWork();
  const reasons: string[] = [];
  let tried = 0;
  let taken = 0;
  let unanswered = 0;

  const send = async (documentId: string, report: (text: string) => void): Promise<void> => {
    if (!isStillAtWork()) return;
    if (unanswered >= PATIENCE) {
      return noteAnswer(heldDB(), documentId, { sent: 'final', at: Date.now(), isTaken: false });
    }
    report(savedText(cancelStatus === DELETED ? 'deleting' : 'sending'));
    const told = reasons.length;
    const answer = await transferOrderAndRelatedDocuments(documentId, cancelStatus, report, (reason) =>
      reasons.push(reason),
    );
    if (answer === YES) taken += 1;
    unanswered = answer === YES || reasons.length > told ? 0 : unanswered + 1;
  };

  const sendOnce = (documentId: string): Promise<void> =>
    once(documentId, (report) => {
      tried += 1;
      report(savedText('waiting'));
      return inTurn(() => send(documentId, report));
    });
  await Promise.all(documentIds.map(sendOnce));
  return { tried, taken, reasons };
};
