import { askWhich, notify, type PossibleAnswer } from '@/foundation/messages';
import { ownTexts } from '@/foundation/texts/ownTexts';
import type { UserState } from './watchUser';

const own = ownTexts({
  en: { open: 'Open it', again: 'Transfer again', later: 'Later', see: 'See' },
  zh: { open: '打开', again: '再次发送', later: '稍后', see: '查看' },
});

interface FailedTransfer {
  /** Names the record. */
  readonly name: string;
  readonly failure?: string;
  /** The reason, and what the user can do. */
  readonly why: string;
  /** The record, as notices name it. */
  readonly about: string;
}

interface NextSteps {
  readonly again: () => Promise<boolean>;
  readonly open?: () => void;
  readonly others?: readonly PossibleAnswer<() => unknown>[];
}

/**
 * Explains why the back office didn't accept a record, and offers the next step: in a dialog if the user is
 * still waiting, otherwise in a notice. Resolves with whether it arrived after all while the user waited.
 */
export const offerNextStep = async (
  user: UserState,
  { name, failure, why, about }: FailedTransfer,
  { again, open, others = [] }: NextSteps,
): Promise<boolean> => {
  const offer = async (): Promise<boolean> => {
    const next = await askWhich<(() => unknown) | undefined>(
      [failure, why].filter(Boolean).join('\n\n'),
      [
        ...(open ? [{ text: own('open'), answer: open }] : []),
        { text: own('again'), answer: again },
        ...others,
        { text: own('later'), answer: undefined, style: 'cancel' },
      ],
      name,
    );
    return (await next?.()) === true;
  };
  if (user === 'waiting') return offer();
  if (user === 'busy')
    notify(`${name}\n${why}`, { tone: 'bad', about, action: { text: own('see'), onPress: offer } });
  return false;
};
