/*
 * Deletes upload rows by filename, answering YES even when none match.
 */
import { type Answer, remove } from './remove';

export const deletePhotoByFilename = (filename: string): Answer =>
  remove((db) => db.from('salesperson_upload_v2').where({ upload_filename: filename }).delete());
