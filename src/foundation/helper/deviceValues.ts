/*
 * Wraps the device's store so that its errors are logged instead of thrown. Callers can't tell a
 * failed read from a missing value, nor learn that a write failed.
 */
import { NOT_EXIST } from '@/foundation/constants/values';
import { deviceStore } from '@/platform/deviceStore';
import { Log } from './logging';

/** Key-value store of the device, shared by all companies. Missing and empty values return "-1". */

const read = (key: string): string => {
  try {
    // `||` and not `??`, so that an empty text also counts as missing.
    return deviceStore.get(String(key)) || NOT_EXIST;
  } catch (error) {
    Log(error, 'device store');
    return NOT_EXIST;
  }
};

export const getAsyncValue = async (key: string): Promise<string> => read(key);

export const setAsyncKey = (key: string, value: unknown): void => {
  try {
    // Values are kept as text: null becomes "null", and a plain object must be serialised by the
    // caller.
    deviceStore.set(String(key), String(value));
  } catch (error) {
    Log(error, 'device store');
  }
};

export const removeStoredKey = (key: string): void => {
  try {
    deviceStore.remove(String(key));
  } catch (error) {
    Log(error, 'device store');
  }
};

export const getAllAsyncKeysAndValues = async (): Promise<[key: string, value: string][]> => {
  try {
    // Empty values stay "" here, unlike in `getAsyncValue`.
    return deviceStore.keys().map((key) => [key, deviceStore.get(key) ?? '']);
  } catch (error) {
    Log(error, 'device store');
    return [];
  }
};
