import type { Reply } from './kind';
import { outboxText } from './outboxTexts';

interface Advice {
  /** If there was no reply. */
  readonly noAnswer?: string;
  /** Appended to the server's reason. */
  readonly refused?: string;
}

/** The reason why a record wasn't accepted, and what the user can do. */
export const whyNotTaken = ({ reason, isUnsent }: Reply, { noAnswer, refused }: Advice = {}): string => {
  if (reason) return refused ? `${reason}\n\n${refused}` : reason;
  return isUnsent ? outboxText('unsent') : (noAnswer ?? outboxText('no_answer'));
};
