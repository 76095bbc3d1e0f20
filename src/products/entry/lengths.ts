import { fixed } from '@/foundation/helper/numbers';
import type { UnitLength } from '../pricing/calculators';

/** The same pieces, but another number of them. */
export const withPieces = (length: UnitLength, before: number, now: number): UnitLength =>
  length.converted === undefined || before === 0
    ? length
    : { ...length, converted: fixed((Number(length.converted) / before) * now, 2) };
