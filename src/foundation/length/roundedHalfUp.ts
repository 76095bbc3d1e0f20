import { fixed } from '../helper/numbers';

/** Rounds 1.005 to 1.01, although its binary value is slightly lower. */
export const roundedHalfUp = (value: number, digits: number): string =>
  fixed(value * (1 + Number.EPSILON), digits);
