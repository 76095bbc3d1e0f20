import { EVENT_NETWORK_LISTENER } from '@/foundation/constants/events';
import type { NetworkState } from '@/platform/network';
import { report } from '@/platform/report';
import { companyDBIfOpen } from '../files/activeStore';
import { companyDB } from '../files/companyDB';
import { activeSalesperson } from '../files/companyList';
import { prefText, store } from './preferenceRows';

interface NetworkStatus {
  readonly isConnected: boolean;
  readonly isInternetReachable: boolean;
}

/** The last known network state. */
export const v3db_getNetworkStatus = (): NetworkStatus => {
  const text = companyDB().get('preference_user', EVENT_NETWORK_LISTENER)?.pref_name;
  return text ? (JSON.parse(text) as NetworkStatus) : { isConnected: true, isInternetReachable: true };
};

/** Writes only if the state changed. A full device must not keep the caller from telling the app. */
export const noteNetworkStatus = (status: Partial<NetworkState>): void => {
  const [db, owner, text] = [companyDBIfOpen(), activeSalesperson(), JSON.stringify(status)];
  try {
    if (db && prefText(db, owner, EVENT_NETWORK_LISTENER) !== text)
      store(db, owner, EVENT_NETWORK_LISTENER, text);
  } catch (error) {
    report(error, 'storing the network state');
  }
};
