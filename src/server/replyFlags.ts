import { NO, YES, type YesNo } from '@/foundation/constants/values';
import { asNumber } from '@/storage/access/toRow';

/** Checks for success in replies. */

export const isOne = (value: unknown): boolean => Math.trunc(asNumber(value)) === 1;

/** Refusals may be sent as the text "0". */
export const isSet = (value: unknown): boolean => Boolean(value) && value !== NO;

/** Converts a result to the format of the public functions. */
export const yesNo = (isDone: boolean): YesNo => (isDone ? YES : NO);
