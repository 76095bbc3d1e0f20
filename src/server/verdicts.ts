import { NO, YES, type YesNo } from '@/foundation/constants/values';
import { readNumber } from '@/foundation/helper/numbers';

/** The two ways in which replies say yes. */

export const isOne = (value: unknown): boolean => Math.trunc(readNumber(value)) === 1;

/** Anything but nothing: a refusal may come as the text "0". */
export const isSet = (value: unknown): boolean => Boolean(value) && value !== NO;

/** The way in which our own calls say it. */
export const yesNo = (isDone: boolean): YesNo => (isDone ? YES : NO);
