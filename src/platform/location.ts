import {
  Accuracy,
  getCurrentPositionAsync,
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
  /** Milliseconds to wait for a fix. */
  timeout?: number;
  /** A fix younger than this, in milliseconds, will do. */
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

/** Where the device is; null when that isn't allowed or can't be found out in time. */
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

/** Tells the position as it changes; trouble is passed over. Returns the way to stop. */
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
