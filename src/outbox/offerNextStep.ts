import { askWhich, notify, type PossibleAnswer } from '@/foundation/messages';
import { ownTexts } from '@/foundation/texts/ownTexts';
import type { UserState } from '@/navigation/watchUser';
import type { Outcome } from './kind';
import { type Advice, whyNotTaken } from './whyNotTaken';

const own = ownTexts({
  en: { open: 'Open it', again: 'Transfer again', later: 'Later', see: 'See' },
  zh: { open: '打开', again: '再次发送', later: '稍后', see: '查看' },
});

interface FailedTransfer extends Advice {
  readonly outcome: Outcome;
  /** Names the record. */
  readonly name: string;
  readonly failure?: string;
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
  { outcome, name, failure, ...advice }: FailedTransfer,
  { again, open, others = [] }: NextSteps,
): Promise<boolean> => {
  const why = whyNotTaken(outcome, advice);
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
  if (user === 'busy') {
    const action = { text: own('see'), onPress: offer };
    notify(`${name}\n${why}`, { tone: 'bad', about: outcome.about, action });
  }
  return false;
};
