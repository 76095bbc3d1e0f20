import { currentPosition, type Position } from '@/platform/location';
import { getLastLocation } from '@/storage/access/deviceWriters';
import { useAnswer } from '@/widgets/useAnswer';

/** Where the salesperson was when his way was last noted; phones that note nothing are asked where they are. */
const lastPosition = async (): Promise<Position | null> => {
  const { latitude, longitude } = await getLastLocation();
  return latitude && longitude ? { latitude, longitude } : currentPosition();
};

/** `position` is null when it is unknown, undefined while it is looked up. */
export const usePosition = () => {
  const { answer, isAsking, askAgain } = useAnswer('position', lastPosition);
  return { position: answer, isAsking, askAgain };
};
