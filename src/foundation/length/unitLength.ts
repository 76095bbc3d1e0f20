import { feetIn } from './parseLength';
import { roundedHalfUp } from './roundedHalfUp';

/** The length of goods that are sold in cut pieces. An empty record means none. */
export interface UnitLength {
  /** Of one piece, as it was typed. */
  readonly formatted?: string;
  /** Of all pieces together, in feet; it is what the price is for. */
  readonly converted?: string | number;
  /** Nobody may change it. */
  readonly ignore?: unknown;
  /** One piece of a length that nobody may change, in feet. */
  readonly base?: number;
}

export const pieceInFeet = ({ ignore, base = 0, formatted }: UnitLength): number =>
  ignore ? base : feetIn(formatted);

/** So many pieces of that length. */
export const inPieces = (length: UnitLength, pieces: number): UnitLength => {
  const feet = pieceInFeet(length);
  if (length.ignore || Number.isNaN(feet)) return length;
  return { ...length, converted: roundedHalfUp(feet * pieces, 2) };
};
