import type { FixOptions, Position } from './location';

const DEFAULT_TIMEOUT = 20_000;

const toPosition = ({ coords }: GeolocationPosition): Position => ({
  latitude: coords.latitude,
  longitude: coords.longitude,
});

/** Null if the user refuses or no position is found in time. */
export const currentPosition = ({
  precise = false,
  timeout = DEFAULT_TIMEOUT,
  maximumAge = 0,
}: FixOptions = {}): Promise<Position | null> =>
  new Promise((resolve) => {
    navigator.geolocation.getCurrentPosition(
      (place) => resolve(toPosition(place)),
      () => resolve(null),
      { enableHighAccuracy: precise, timeout, maximumAge },
    );
  });

/** Pages can't open the browser's settings, so it makes no difference. */
export const isLocationRefused = async (): Promise<boolean> => false;

/** Reports each change of position and ignores errors. Returns a function that stops watching. */
export const watchPosition = (report: (position: Position) => void): (() => void) => {
  const id = navigator.geolocation.watchPosition((place) => report(toPosition(place)), undefined, {
    enableHighAccuracy: true,
  });
  return () => navigator.geolocation.clearWatch(id);
};
