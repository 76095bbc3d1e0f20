import { useCallback, useEffect, useState } from 'react';
import { currentPosition, type Position } from '@/platform/location';
import { getLastLocation } from '@/storage/access/deviceWriters';

/** The salesperson's last recorded position, or the current one if none was recorded. */
const lastPosition = async (): Promise<Position | null> => {
  const { latitude, longitude } = await getLastLocation();
  return latitude && longitude ? { latitude, longitude } : currentPosition();
};

/** `position` is null if it is unknown, and `undefined` during the first look-up. */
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
