import { NOT_EXIST } from '@/foundation/constants/values';
import { getAsyncValue, setAsyncKey } from '@/foundation/helper/deviceValues';

export const getAsyncValueWithoutCallback = getAsyncValue;

/** Returns the stored value, or stores and returns the given one. */
export const storeKeyIfAbsent = async <Value>(key: string, value: Value): Promise<string | Value> => {
  const stored = await getAsyncValue(key);
  if (stored !== NOT_EXIST) return stored;
  setAsyncKey(key, value);
  return value;
};
