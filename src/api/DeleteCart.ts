import * as deletion from './deletion';

/** Removes rows from the active company's database. */
export const DeleteCart = { ...deletion };
