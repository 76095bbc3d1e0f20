import { notify, tell } from '@/foundation/messages';
import type { Notice } from '@/foundation/state/notices';
import { currentDialog } from '@/platform/dialogs';
import { isTyping } from '@/platform/isTyping';
import { watchWork } from '@/server/watchWork';
import { container } from './go';
import type { RouteName } from './routes';

/** `waiting`: he is still where he was, and has begun nothing new. `gone`: somebody else works here. */
type UserState = 'waiting' | 'busy' | 'gone';

const openScreen = (): string | undefined => container.getCurrentRoute()?.name;

interface WatchOptions {
  /** The screen on which he waits; left out, the present one. */
  readonly place?: RouteName;
  /** Whether he has begun something new there. */
  readonly hasBegun?: () => boolean;
}

/** Tells later what the user does by then: a dialog may come up only in front of who waits for it. */
export const watchUser = ({ place, hasBegun = () => false }: WatchOptions = {}): (() => UserState) => {
  const waitsOn = place ?? openScreen();
  const isStillAtWork = watchWork();
  return () => {
    if (!isStillAtWork()) return 'gone';
    const isWaiting = openScreen() === waitsOn && !currentDialog() && !isTyping() && !hasBegun();
    return isWaiting ? 'waiting' : 'busy';
  };
};

/** A failure interrupts only a user who waits for the result. */
export const tellResult = (user: UserState, message: string, tone: Notice['tone']): void => {
  if (user === 'gone') return;
  if (tone === 'bad' && user === 'waiting') tell(message, 'danger');
  else notify(message.replace(/\n+/g, '\n'), { tone });
};
