import * as deletion from './deletion';

/** Deletes rows in the active company's database. */
export const DeleteCart = { ...deletion };
