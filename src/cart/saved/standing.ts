/*
 * Turns the office's last answer about a document, and the time of its last change, into a tone
 * and a text. The first case that fits wins: no answer, a refusal with its reason, a draft, a
 * cancellation, then a final transfer.
 */
import type { SavedDocument } from './savedDocuments';
import { savedText } from './savedTexts';

/** Where a document stands that is neither being sent nor gone. */
interface Standing {
  /** `bad`: the salesperson has to do something about it. */
  readonly tone: 'quiet' | 'good' | 'bad';
  readonly text: string;
}

export const standingOf = ({
  answer,
  updated_at,
}: Pick<SavedDocument, 'answer' | 'updated_at'>): Standing => {
  if (!answer) return { tone: 'quiet', text: savedText('here') };
  const { sent, isTaken, reason } = answer;
  // Equal times count as unchanged: a refusal at 1000 stays `bad` with a change at 1000, and turns
  // `quiet` with one at 1001.
  const isChangedSince = updated_at.getTime() > answer.at;
  if (reason !== undefined) {
    return isChangedSince
      ? { tone: 'quiet', text: savedText('saved_since', { reason }) }
      : { tone: 'bad', text: savedText('refused', { reason }) };
  }
  if (sent === 'draft') {
    return isTaken && !isChangedSince
      ? { tone: 'good', text: savedText('draft_there') }
      : { tone: 'quiet', text: savedText('here') };
  }
  if (sent === 'cancelled') return { tone: 'bad', text: savedText('not_deleted') };
  return { tone: 'bad', text: savedText(isTaken ? 'unfinished' : 'no_answer') };
};
