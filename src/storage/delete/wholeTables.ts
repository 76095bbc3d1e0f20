/*
 * Deletes the active salesperson's favourites in one transaction; other salespersons' rows stay.
 */
import { activeSalesperson } from '../files/companyList';
import { type Answer, remove } from './remove';

export const deleteFavourites = (): Answer =>
  remove((db) => db.from('user_fav_items').where({ salesperson_id: activeSalesperson() }).delete());
