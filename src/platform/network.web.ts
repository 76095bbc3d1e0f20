import type { NetworkState } from './network';

const currentState = (): NetworkState => {
  // Node, which runs the tests, has no such state.
  const isOnline = globalThis.navigator?.onLine ?? true;
  return { isConnected: isOnline, isInternetReachable: isOnline };
};

export const readNetworkState = async (): Promise<NetworkState> => currentState();

/** Reports the current state, then each change. Returns a function that stops watching. */
export const watchNetworkState = (report: (state: NetworkState) => void): (() => void) => {
  const tell = () => report(currentState());
  const start = setTimeout(tell);
  window.addEventListener('online', tell);
  window.addEventListener('offline', tell);
  return () => {
    clearTimeout(start);
    window.removeEventListener('online', tell);
    window.removeEventListener('offline', tell);
  };
};
