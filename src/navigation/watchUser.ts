import { notify, tell } from '@/foundation/messages';
import type { Notice } from '@/foundation/state/notices';
import { currentDialog } from '@/platform/dialogs';
import { isTyping } from '@/platform/isTyping';
import { watchWork } from '@/server/watchWork';
import { container } from './go';
import type { RouteName } from './routes';

/**
 * `waiting`: still on the same screen without starting anything new. `gone`: the user or company has changed.
 */
export type UserState = 'waiting' | 'busy' | 'gone';

const openScreen = (): string | undefined => container.getCurrentRoute()?.name;

interface WatchOptions {
  /** The screen on which the user waits; the current one by default. */
  readonly place?: RouteName;
  /** Whether the user has started something new there. */
  readonly hasBegun?: () => boolean;
}

/**
 * Returns a function that tells what the user is doing later. A result may open a dialog only if the user is
 * still waiting for it.
 */
export const watchUser = ({ place, hasBegun = () => false }: WatchOptions = {}): (() => UserState) => {
  const waitsOn = place ?? openScreen();
  const isStillAtWork = watchWork();
  return () => {
    if (!isStillAtWork()) return 'gone';
    const isWaiting = openScreen() === waitsOn && !currentDialog() && !isTyping() && !hasBegun();
    return isWaiting ? 'waiting' : 'busy';
  };
};

/** Shows errors in a dialog only if the user is waiting for the result, otherwise in a notice. */
export const tellResult = (user: UserState, message: string, tone: Notice['tone']): void => {
  if (user === 'gone') return;
  if (tone === 'bad' && user === 'waiting') tell(message, 'danger');
  else notify(message.replace(/\n+/g, '\n'), { tone });
};
