/*
 * Reads or watches the phone's network state and fills in its missing fields: no connection flag
 * counts as offline, no reachability as unknown.
 */
import {
  addNetworkStateListener,
  getNetworkStateAsync,
  type NetworkState as NativeNetworkState,
} from 'expo-network';
import { report } from './report';

export interface NetworkState {
  isConnected: boolean;
  /** Null while unknown. */
  isInternetReachable: boolean | null;
}

const toState = ({ isConnected, isInternetReachable }: NativeNetworkState): NetworkState => ({
  isConnected: isConnected ?? false,
  isInternetReachable: isInternetReachable ?? null,
});

export const readNetworkState = async (): Promise<NetworkState> => {
  try {
    return toState(await getNetworkStateAsync());
  } catch (error) {
    report(error, 'watching the network');
    return { isConnected: false, isInternetReachable: null };
  }
};

/** Reports the current state, then each change. Returns a function that stops watching. */
export const watchNetworkState = (report: (state: NetworkState) => void): (() => void) => {
  // Also set on stopping. The first reading arrives later, so it must neither replace a newer
  // state nor reach a stopped listener.
  let changed = false;
  const subscription = addNetworkStateListener((state) => {
    changed = true;
    // Here `report` is the parameter, which hides the imported error reporter.
    report(toState(state));
  });
  readNetworkState().then((state) => {
    if (!changed) report(state);
  });
  return () => {
    changed = true;
    subscription.remove();
  };
};
