import { useEffect, useRef, useState } from 'react';
import { noteStart } from '@/fieldwork/changeVisit';
import { freshPlace } from '@/fieldwork/freshPlace';
import { NOWHERE, type Place } from '@/fieldwork/visit';
import { EVENT_LOCATION_LISTENER } from '@/foundation/constants/events';
import { EMPTY, NO, NOT_EXIST, YES } from '@/foundation/constants/values';
import { requestLocationPermission } from '@/foundation/helper/permissions';
import { permissionText } from '@/foundation/helper/permissionTexts';
import { tell } from '@/foundation/messages';
import { EventBus } from '@/foundation/state/EventBus';
import { useOnFocus } from '@/navigation/useScreen';
import { openPhoneSettings } from '@/platform/links';
import { currentPosition, isLocationRefused, type Position, watchPosition } from '@/platform/location';
import { geocoding } from '@/server/pages/maps';
import { timeout } from '@/server/reachability';
import { watchWork } from '@/server/watchWork';
import { companyDB } from '@/storage/files/companyDB';
import { useEvent } from '@/widgets/useEvent';
import { useLatest } from '@/widgets/useLatest';

/** Longest wait for the place name, which check-out can do without. */
const NAME_LIMIT = 4000;

/** The phone's position and place name while the check-in screen is open. */
export const useVisitPosition = () => {
  const [here, setHere] = useState<Place>(NOWHERE);
  const newest = useRef(here);
  const change = (changed: Partial<Place>): void => {
    newest.current = { ...newest.current, ...changed };
    setHere(newest.current);
  };
  const [foundAt, setFoundAt] = useState<Date>();
  const turn = useRef(0);

  const move = useLatest(({ latitude, longitude }: Position): void => {
    noteStart(companyDB(), { latitude, longitude, name: EMPTY });
    change({ latitude, longitude });
  });

  /** Looks up the place name. Only the result for the newest position is used. */
  const arrive = useLatest(async (position: Position): Promise<void> => {
    move(position);
    setFoundAt(new Date());
    const { latitude, longitude } = position;
    if (latitude === 0 || longitude === 0) return;
    turn.current += 1;
    const own = turn.current;
    const isStillAtWork = watchWork();
    const name = await geocoding(position);
    if (name === NO || !isStillAtWork()) return;
    noteStart(companyDB(), { latitude, longitude, name });
    if (own === turn.current) change({ name });
  });

  useEffect(() => {
    freshPlace().then((place) => {
      if (place !== NOWHERE && turn.current === 0) arrive(place);
    });
    return () => {
      turn.current = -1;
    };
  }, [arrive]);

  useEvent(EVENT_LOCATION_LISTENER, (position) => void arrive(position as Position));

  useOnFocus(() => {
    let isInView = true;
    let stopWatching = () => {};
    requestLocationPermission().then(async (permission) => {
      if (permission !== YES || !isInView) return;
      stopWatching = watchPosition(move);
      const position = await currentPosition({ precise: true });
      if (position && isInView) EventBus.emit(EVENT_LOCATION_LISTENER, position);
    });
    return () => {
      isInView = false;
      stopWatching();
    };
  });

  /** Looks for the position and its name again, for example after the user has turned on the location service. */
  const findPlace = async (): Promise<void> => {
    const permission = await requestLocationPermission();
    if (permission === NOT_EXIST) await openPhoneSettings();
    if (permission !== YES) return;
    const position = await currentPosition({ precise: true });
    if (position) return Promise.race([arrive(position), timeout(NAME_LIMIT)]);
    // On iOS the permission is only known after the position was requested.
    if (!(await isLocationRefused())) return;
    await tell(permissionText('location_setting'));
    await openPhoneSettings();
  };

  /** `placeNow` is for actions that wait for the user, as a position may arrive in the meantime. */
  return { here, placeNow: () => newest.current, foundAt, findPlace };
};
