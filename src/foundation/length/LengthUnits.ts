import { formatLength } from './formatLength';
import { feetIn, METERS_PER_FOOT, metresIn } from './parseLength';

/** Reads lengths (`PRS`) and writes them (`FMT`). */
export const LengthUnits = {
  PRS: { F: feetIn, FEET: feetIn, M: metresIn, METERS: metresIn, METERS_PER_FOOT },
  FMT: formatLength,
};
