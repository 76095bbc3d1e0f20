import type { Reply } from './kind';
import { outboxText } from './outboxTexts';

export interface Advice {
  /** If there was no reply. */
  readonly noAnswer?: string | undefined;
  /** Appended to the server's reason. */
  readonly refused?: string | undefined;
}

/** The reason why a record wasn't accepted, and what the user can do. */
export const whyNotTaken = ({ reason, isUnsent }: Reply, { noAnswer, refused }: Advice = {}): string => {
  if (isUnsent) return reason ?? outboxText('unsent');
  if (reason) return refused ? `${reason}\n\n${refused}` : reason;
  return noAnswer ?? outboxText('no_answer');
};
