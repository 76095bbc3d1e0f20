import { type Answer, remove } from './remove';

/** Photos and files that wait for their upload. */

export const deletePhotoByFilename = (filename: string): Answer =>
  remove((db) => db.from('salesperson_upload_v2').where({ upload_filename: filename }).delete());
