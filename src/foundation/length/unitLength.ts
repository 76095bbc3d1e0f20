import { feetIn } from './parseLength';
import { roundedHalfUp } from './roundedHalfUp';

/** Length of products that are cut to size. An empty object means none. */
export interface UnitLength {
  /** Length of one piece, as entered. */
  readonly formatted?: string;
  /** Total length of all pieces in feet. The price is per foot. */
  readonly converted?: string | number;
  /** Set if the length can't be changed. */
  readonly ignore?: unknown;
  /** Fixed length of one piece in feet. */
  readonly base?: number;
}

export const pieceInFeet = ({ ignore, base = 0, formatted }: UnitLength): number =>
  ignore ? base : feetIn(formatted);

/** Sets the total length for this number of pieces. */
export const inPieces = (length: UnitLength, pieces: number): UnitLength => {
  const feet = pieceInFeet(length);
  if (length.ignore || Number.isNaN(feet)) return length;
  return { ...length, converted: roundedHalfUp(feet * pieces, 2) };
};
