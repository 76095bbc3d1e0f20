import { fixed } from '../helper/numbers';

/** Halves go away from zero as people see them: 1.005 is 1.01, though the machine holds a little less. */
export const roundedHalfUp = (value: number, digits: number): string =>
  fixed(value * (1 + Number.EPSILON), digits);
