export { isObjEmpty as isEmptyObj } from '@/foundation/helper/values';

export const isSymbol = (value: unknown): value is symbol => typeof value === 'symbol';

export const isNull = (value: unknown): value is null => value === null;

export const isMissing = (value: unknown): value is undefined => value === undefined;

/** Sets the date to local midnight and returns its time value. Texts are returned unchanged. */
export const precise_date = (value: Date | string): number | string =>
  typeof value === 'string' ? value : value.setHours(0, 0, 0, 0);
