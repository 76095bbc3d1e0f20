import { EVENT_NETWORK_LISTENER } from '@/foundation/constants/events';
import { YES } from '@/foundation/constants/values';
import { mergeRuns } from '@/foundation/helper/mergeRuns';
import { EventBus } from '@/foundation/state/EventBus';
import { flags, isOn } from '@/foundation/state/flags';
import { watchAppState } from '@/platform/appState';
import { registerDeviceForPush } from '@/server/action/registration';
import { DownloadManager } from '@/server/sync/DownloadManager';
import { AppJson } from '@/startup/AppJson';
import { isSessionOver } from '@/storage/files/session';
import { PushManager } from '../push/PushManager';

const MINUTE = 60_000;

/** Registers the device for the current user. Returns whether they may not work on it. */
export const isDeviceRefused = async (): Promise<boolean> => {
  const id = await PushManager.playerId();
  const verdict = id && (await registerDeviceForPush(id, AppJson.version));
  return verdict === YES && isOn(flags.app_lock_unknown);
};

/**
 * While a user is logged in, downloads settings and missing data, and checks that they may still work. Each
 * screen change triggers a network event, so this runs at most once a minute, but immediately after
 * reconnecting or returning to the app. Returns a function that stops it.
 */
export const keepInStep = (onRefused: () => void): (() => void) => {
  let lastRound = Number.NEGATIVE_INFINITY;
  let isOver = false;

  const runRound = mergeRuns(async () => {
    if (isOver) return;
    await DownloadManager.updateMobileSettings();
    if (!isOver) DownloadManager.fetchMissing();
    if (!isOver && (isSessionOver() || (await isDeviceRefused())) && !isOver) onRefused();
  });

  const listener = EventBus.addEventListener(EVENT_NETWORK_LISTENER, (state) => {
    const isConnected = state instanceof Object && 'isConnected' in state && state.isConnected === true;
    if (!isConnected) lastRound = Number.NEGATIVE_INFINITY;
    if (!isConnected || performance.now() - lastRound < MINUTE) return;
    lastRound = performance.now();
    runRound();
  });
  const stopWatching = watchAppState((activity) => {
    if (activity === 'active') lastRound = Number.NEGATIVE_INFINITY;
  });
  return () => {
    isOver = true;
    EventBus.removeEventListener(listener);
    stopWatching();
  };
};
