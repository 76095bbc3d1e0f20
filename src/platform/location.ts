import {
  Accuracy,
  getCurrentPositionAsync,
  getForegroundPermissionsAsync,
  getLastKnownPositionAsync,
  type LocationObject,
  requestForegroundPermissionsAsync,
  watchPositionAsync,
} from 'expo-location';
import { report } from './report';

export interface Position {
  latitude: number;
  longitude: number;
}

export interface FixOptions {
  precise?: boolean;
  /** Maximum time to wait, in milliseconds. */
  timeout?: number;
  /** Maximum age of a cached position, in milliseconds. */
  maximumAge?: number;
}

const DEFAULT_TIMEOUT = 20_000;

const toPosition = ({ coords }: LocationObject): Position => ({
  latitude: coords.latitude,
  longitude: coords.longitude,
});

const fix = async ({ precise = false, maximumAge = 0 }: FixOptions): Promise<Position | null> => {
  const { granted } = await requestForegroundPermissionsAsync();
  if (!granted) return null;
  const recent = maximumAge > 0 ? await getLastKnownPositionAsync({ maxAge: maximumAge }) : null;
  const accuracy = precise ? Accuracy.High : Accuracy.Balanced;
  return toPosition(recent ?? (await getCurrentPositionAsync({ accuracy })));
};

/** Null if the user refuses or no position is found in time. */
export const currentPosition = async (options: FixOptions = {}): Promise<Position | null> => {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const tooLate = new Promise<null>((resolve) => {
    timer = setTimeout(() => resolve(null), options.timeout ?? DEFAULT_TIMEOUT);
  });
  try {
    return await Promise.race([fix(options), tooLate]);
  } catch (error) {
    report(error, 'finding the position');
    return null;
  } finally {
    clearTimeout(timer);
  }
};

/** Whether the user refused the location, and can now only allow it in the phone's settings. */
export const isLocationRefused = async (): Promise<boolean> => {
  const { granted, canAskAgain } = await getForegroundPermissionsAsync();
  return !granted && !canAskAgain;
};

/** Reports each change of position and ignores errors. Returns a function that stops watching. */
export const watchPosition = (listener: (position: Position) => void): (() => void) => {
  let stopped = false;
  const start = async () => {
    const { granted } = await requestForegroundPermissionsAsync();
    if (!granted || stopped) return null;
    const subscription = await watchPositionAsync({ accuracy: Accuracy.High, distanceInterval: 1 }, (place) =>
      listener(toPosition(place)),
    );
    if (stopped) subscription.remove();
    return subscription;
  };
  const starting = start().catch((error) => {
    report(error, 'finding the position');
    return null;
  });
  return () => {
    stopped = true;
    starting.then((subscription) => subscription?.remove());
  };
};
