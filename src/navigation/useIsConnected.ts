/*
 * Starts from the stored network status and then follows each network event that carries a
 * connection flag.
 */
import { useState } from 'react';
import { EVENT_NETWORK_LISTENER } from '@/foundation/constants/events';
import type { NetworkState } from '@/platform/network';
import { v3db_getNetworkStatus } from '@/storage/access/networkStatus';
import { useEvent } from '@/widgets/useEvent';

/** Whether the device is online, according to the last network event. */
export const useIsConnected = (): boolean => {
  const [isConnected, setIsConnected] = useState(() => v3db_getNetworkStatus().isConnected);
  useEvent(EVENT_NETWORK_LISTENER, (state) => {
    const told = (state as Partial<NetworkState>).isConnected;
    // False must get through, so only undefined is skipped; such an event keeps the last value.
    if (told !== undefined) setIsConnected(told);
  });
  return isConnected;
};
