import { asNumber } from '../access/toRow';

/** Ids are numbers in rows, but text in preferences and on screens. */
export type Id = number | string;

export const wholeNumber = (id: Id): number => Math.trunc(asNumber(id));
