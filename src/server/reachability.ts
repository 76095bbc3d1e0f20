import { config } from '@/config';
import { EVENT_NO_INTERNET } from '@/foundation/constants/events';
import { ask, buttonText, tell } from '@/foundation/messages';
import { EventBus } from '@/foundation/state/EventBus';
import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';
import { fetchFresh } from '@/platform/fetchFresh';
import { readNetworkState } from '@/platform/network';
import { askServerTime } from './pages/account';
import { withinTime } from './request';

const TIME_LIMIT = 5000;
const own = {
  en: {
    advice:
      'We are having some issue in connecting to Internet. Please check your internet connection. Please try to TURN ON Airplane Mode and TURN OFF.',
  },
  zh: { advice: '无法连接网络。请检查网络，或开启飞行模式后再关闭。' },
} as const;

/** Any reply counts, whatever its status. */
export const hasInternet = async (): Promise<boolean> => {
  try {
    // Replies from another host can't be read without its permission, but `no-cors` shows that one arrived.
    const stop = new AbortController();
    const probe = fetchFresh(config.probeAddress, { mode: 'no-cors', signal: stop.signal });
    await withinTime(TIME_LIMIT, probe, stop);
    return true;
  } catch {
    return false;
  }
};

/** Checks the server itself, since a proxy may accept requests while it is down. */
export const isOfficeThere = async (): Promise<boolean> => {
  const answer = withinTime(2 * TIME_LIMIT, askServerTime(), new AbortController());
  return answer.then(
    ({ ok }) => ok,
    () => false,
  );
};

/** Whether the device reports that it has no connection. */
export const isOffline = async (): Promise<boolean> => {
  const { isConnected, isInternetReachable } = await readNetworkState();
  return !isConnected && isInternetReachable === false;
};

/**
 * Like `hasInternet`, but shows a message if there is no connection. With `askUser` the user can choose to
 * retry. `EVENT_NO_INTERNET` reports the choice.
 */
export const isReachable = async (askUser = false): Promise<true | undefined> => {
  if (await hasInternet()) return true;
  if (askUser) {
    ask(inCurrentLanguage(own).advice, { yes: buttonText('retry'), no: buttonText('cancel') }).then((retry) =>
      EventBus.emit(EVENT_NO_INTERNET, retry),
    );
  } else {
    EventBus.emit(EVENT_NO_INTERNET, false);
    tell(inCurrentLanguage(own).advice);
  }
};

export const timeout = (milliseconds: number): Promise<void> =>
  new Promise((resolve) => setTimeout(resolve, milliseconds));
