import { date, integer, table, text } from '../engine/fields';

/** Photos, files and their types. */

const upload = {
  upload_filename: text,
  upload_image: text,
  upload_type_name: text,
  upload_remark: text.maybe,
  upload_salesperson_id: integer,
  upload_location: text.maybe,
  upload_bind_id: text,
  upload_bind_type: text,
  taken_date: date,
};

/** A photo or file that belongs to a document, payment or visit. It is deleted once the office has it. */
export const salesperson_upload_v2 = table('upload_filename', upload, { index: ['upload_bind_id'] });

/** The older form: a file was known by its content. */
export const salesperson_upload = table('upload_image', upload);

/** An attachment type offered when a photo or file is added, from the upload-type download. */
export const salesperson_upload_type = table('type_name', {
  type_name: text,
  type_status: integer,
});
