import { asNumber } from '../access/toRow';

/** An id as rows, stored texts and screens hold it. */
export type Id = number | string;

export const wholeNumber = (id: Id): number => Math.trunc(asNumber(id));
