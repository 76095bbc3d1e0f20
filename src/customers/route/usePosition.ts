import { useCallback, useEffect, useState } from 'react';
import { currentPosition, type Position } from '@/platform/location';
import { getLastLocation } from '@/storage/access/deviceWriters';

/** Where the salesperson was when his way was last noted; phones that note nothing are asked where they are. */
const lastPosition = async (): Promise<Position | null> => {
  const { latitude, longitude } = await getLastLocation();
  return latitude && longitude ? { latitude, longitude } : currentPosition();
};

/** `position` is null when it is unknown, undefined while the first one is looked up. */
export const usePosition = () => {
  const [position, setPosition] = useState<Position | null>();
  const find = useCallback(async () => {
    setPosition((before) => before ?? undefined);
    const found = await lastPosition();
    setPosition((before) => found ?? before ?? null);
  }, []);
  useEffect(() => {
    find();
  }, [find]);
  return { position, find };
};
