import { config } from '@/config';
import { EVENT_NO_INTERNET } from '@/foundation/constants/events';
import { ask, buttonText, tell } from '@/foundation/messages';
import { EventBus } from '@/foundation/state/EventBus';
import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';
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

/** Whether the internet answers at all; any status counts. */
export const hasInternet = async (): Promise<boolean> => {
  try {
    // A page of another host may be read by nobody here, but its answer can be waited for.
    const stop = new AbortController();
    const probe = fetch(config.probeAddress, { mode: 'no-cors', cache: 'no-store', signal: stop.signal });
    await withinTime(TIME_LIMIT, probe, stop);
    return true;
  } catch {
    return false;
  }
};

/** Whether the back office itself answers: something may take its calls while it is down. */
export const isOfficeThere = async (): Promise<boolean> => {
  const answer = withinTime(2 * TIME_LIMIT, askServerTime(), new AbortController());
  return answer.then(
    ({ ok }) => ok,
    () => false,
  );
};

/** Whether the phone itself knows that nothing can leave it. */
export const isOffline = async (): Promise<boolean> => {
  const { isConnected, isInternetReachable } = await readNetworkState();
  return !isConnected && isInternetReachable === false;
};

/**
 * As `hasInternet`. If there is none the user is told, and asked to retry with `askUser`, and `EVENT_NO_INTERNET`
 * says what he chose.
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
