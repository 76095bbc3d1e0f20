import type { Reply } from './kind';
import { outboxText } from './outboxTexts';

interface Advice {
  /** The office may have it. */
  readonly noAnswer?: string;
  /** What follows the office's reason. */
  readonly refused?: string;
}

/** Why the office doesn't have what was sent, and what can be done about it. */
export const whyNotTaken = ({ reason, isUnsent }: Reply, { noAnswer, refused }: Advice = {}): string => {
  if (reason) return refused ? `${reason}\n\n${refused}` : reason;
  return isUnsent ? outboxText('unsent') : (noAnswer ?? outboxText('no_answer'));
};
