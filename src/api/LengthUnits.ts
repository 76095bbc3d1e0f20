import { feetIn, METERS_PER_FOOT, metresIn } from '@/foundation/length/parseLength';
import { formatLength } from './formatLength';

/** Parses (`PRS`) and formats (`FMT`) lengths. */
export const LengthUnits = {
  PRS: { F: feetIn, FEET: feetIn, M: metresIn, METERS: metresIn, METERS_PER_FOOT },
  FMT: formatLength,
};
