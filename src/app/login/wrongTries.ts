import { deviceStore } from '@/platform/deviceStore';

/** Prevents guessing passwords offline: after every fifth wrong attempt the waiting time doubles. */

const EACH = 5;
const FIRST_WAIT = 30_000;
const LONGEST_WAIT = 24 * 60 * 60 * 1000;

interface Tries {
  readonly wrong: number;
  /** No password is checked before this time. */
  readonly until: number;
}

const keyOf = (username: string): string => `@wrongTries.${username.toLowerCase()}`;

const triesOf = (username: string): Tries =>
  JSON.parse(deviceStore.get(keyOf(username)) ?? '{"wrong":0,"until":0}') as Tries;

/** In ms. */
const waitAfter = (wrong: number): number =>
  wrong % EACH === 0 ? Math.min(FIRST_WAIT * 2 ** (wrong / EACH - 1), LONGEST_WAIT) : 0;

/** The remaining time in seconds; 0 if another attempt is allowed. Never longer because the clock was set back. */
export const waitBeforeTry = (username: string): number => {
  const { wrong, until } = triesOf(username);
  const left = Math.min(until - Date.now(), waitAfter(wrong));
  return Math.max(0, Math.ceil(left / 1000));
};

export const noteTry = (username: string, isRight: boolean): void => {
  if (isRight) {
    deviceStore.remove(keyOf(username));
    return;
  }
  const wrong = triesOf(username).wrong + 1;
  deviceStore.set(keyOf(username), JSON.stringify({ wrong, until: Date.now() + waitAfter(wrong) }));
};
