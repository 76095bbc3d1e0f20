/*
 * Reports a salesperson's position for as long as the component that calls the hook is mounted.
 * `mayWatch` first settles the setting, the consent and the system permission. After that,
 * positions come from the running watch, or from a single request when the app changes to a state
 * other than background, and `share` checks each one before storing and announcing it. The consent
 * event runs `watch` again, and the cleanup ends all sources through `isAtWork` and the stop
 * functions.
 */
import { useEffect } from 'react';
import { EVENT_LOCATION_CONSENT, EVENT_LOCATION_LISTENER } from '@/foundation/constants/events';
import { NO, YES } from '@/foundation/constants/values';
import { requestLocationPermission } from '@/foundation/helper/permissions';
import { tell } from '@/foundation/messages';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { EventBus } from '@/foundation/state/EventBus';
import { flags } from '@/foundation/state/flags';
import { watchAppState } from '@/platform/appState';
import { currentPosition, type Position, watchPosition } from '@/platform/location';
import { sendUserLocation } from '@/server/pages/visits';
import { insertLocation } from '@/storage/access/deviceWriters';
import { readPreference, storePreference } from '@/storage/access/userPreferences';
import { activeCompany, activeSalesperson } from '@/storage/files/companyList';

/** The user can withdraw their consent in the settings at any time. */
const hasAgreed = (): boolean => readPreference('sharesLocation') === true;

/** Asks once. A refusal applies until the user changes it in the settings. */
const mayWatch = async (): Promise<boolean> => {
  if (flags.app_location !== YES) return false;
  if (readPreference('sharesLocation') === undefined) {
    const { loc_reason, loc_share } = currentLanguage.language();
    await tell(loc_reason, 'plain', loc_share);
    storePreference('sharesLocation', true);
  }
  if (!hasAgreed()) return false;
  const permission = await requestLocationPermission();
  if (permission === NO) storePreference('sharesLocation', false);
  return permission === YES;
};

/** Sends the salesperson's position to the back office while they work, if they agreed. */
export const useLocationSharing = (): void => {
  useEffect(() => {
    const company = activeCompany();
    const salesperson = activeSalesperson();
    let isAtWork = true;
    let stopWatching = () => {};
    const share = (position: Position | null): void => {
      // Company and salesperson are read once, at mount. A position that arrives after a switch to
      // another company is dropped, so it isn't recorded for the earlier salesperson.
      if (!position || !isAtWork || company !== activeCompany() || !hasAgreed()) return;
      const { latitude, longitude } = position;
      insertLocation(salesperson, { latitude, longitude }, sendUserLocation);
      EventBus.emit(EVENT_LOCATION_LISTENER, { latitude, longitude });
    };

    const watch = async (): Promise<void> => {
      // A consent event can come while a watch is running, so the old one ends first. Otherwise
      // two watches would report each position.
      stopWatching();
      stopWatching = () => {};
      // The hook may be unmounted while the question or the permission dialog is open. Without the
      // second check, a watch would start after the cleanup and never stop.
      if ((await mayWatch()) && isAtWork) stopWatching = watchPosition(share);
    };
    void watch();
    const listener = EventBus.addEventListener(EVENT_LOCATION_CONSENT, watch);
    const stopFollowing = watchAppState(async (state) => {
      if (state !== 'background' && hasAgreed()) share(await currentPosition());
    });
    return () => {
      isAtWork = false;
      EventBus.removeEventListener(listener);
      stopWatching();
      stopFollowing();
    };
  }, []);
};
