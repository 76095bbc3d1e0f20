import { activeSalesperson } from '../files/companyList';
import type { TableName } from '../schema/tables';
import { type Answer, remove } from './remove';

export const deleteFavourites = (): Answer =>
  remove((db) => db.from('user_fav_items').where({ salesperson_id: activeSalesperson() }).delete());

/** Lets the next download of a table begin anew. */
export const deleteParticularLog = (table: string): Answer =>
  remove((db) => db.from('updateLog').where({ table }).delete());

export const deleteParticularTable = (table: TableName): Answer => remove((db) => db.from(table).delete());
