import { feetIn, METERS_PER_FOOT, metresIn } from '@/foundation/length/parseLength';
import { formatLength } from './formatLength';

/** Reads lengths (`PRS`) and writes them (`FMT`). */
export const LengthUnits = {
  PRS: { F: feetIn, FEET: feetIn, M: metresIn, METERS: metresIn, METERS_PER_FOOT },
  FMT: formatLength,
};
