import { NO } from '@/foundation/constants/values';
import { readNumber } from '@/foundation/helper/numbers';

/** The two ways in which replies say yes. */

export const isOne = (value: unknown): boolean => Math.trunc(readNumber(value)) === 1;

/** Anything but nothing: a refusal may come as the text "0". */
export const isSet = (value: unknown): boolean => Boolean(value) && value !== NO;
