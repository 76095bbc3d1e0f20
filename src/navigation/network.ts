import { EVENT_NETWORK_LISTENER } from '@/foundation/constants/events';
import { EventBus } from '@/foundation/state/EventBus';
import { watchAppState } from '@/platform/appState';
import { type NetworkState, readNetworkState, watchNetworkState } from '@/platform/network';
import { noteNetworkStatus } from '@/storage/access/networkStatus';

/** Tells the whole app of the network; nothing else emits its event. */

const UNTIL_TOLD = 1000;
const UNTIL_NEXT_CHECK = 5000;

let last: Partial<NetworkState> = {};
let nextCheck: ReturnType<typeof setTimeout> | undefined;

const publish = (state: Partial<NetworkState>): void => {
  clearTimeout(nextCheck);
  if (state.isConnected === false) nextCheck = setTimeout(recheckNetwork, UNTIL_NEXT_CHECK);
  setTimeout(() => EventBus.emit(EVENT_NETWORK_LISTENER, state), UNTIL_TOLD);
  noteNetworkStatus(state);
};

/** A network that does not lead to the internet is none. */
const take = (state: NetworkState): void => {
  last = state.isInternetReachable === false ? { ...state, isConnected: false } : state;
  publish(last);
};

/** Tells the last state again, and then how it is now. */
export const recheckNetwork = async (): Promise<void> => {
  publish(last);
  take(await readNetworkState());
};

/** Tells of each change, and of the state when the app comes back. Returns the way to stop. */
export const watchNetwork = (report: (state: NetworkState) => void): (() => void) => {
  const stopNetwork = watchNetworkState((state) => {
    take(state);
    report(state);
  });
  const stopApp = watchAppState((activity) => {
    if (activity === 'active') recheckNetwork();
  });
  return () => {
    stopNetwork();
    stopApp();
    clearTimeout(nextCheck);
  };
};
