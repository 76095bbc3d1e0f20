import { EVENT_NETWORK_LISTENER } from '@/foundation/constants/events';
import { EventBus } from '@/foundation/state/EventBus';
import { watchAppState } from '@/platform/appState';
import { type NetworkState, readNetworkState, watchNetworkState } from '@/platform/network';
import { noteNetworkStatus } from '@/storage/access/networkStatus';

/** Publishes the network state to the app. Only this file emits its event. */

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

/** A network without internet access counts as offline. */
const take = (state: NetworkState): void => {
  last = state.isInternetReachable === false ? { ...state, isConnected: false } : state;
  publish(last);
};

/** Publishes the last known state, then the current one. */
export const recheckNetwork = async (): Promise<void> => {
  publish(last);
  take(await readNetworkState());
};

/** Reports each change, and the state when the app becomes active. Returns a function that stops watching. */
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
