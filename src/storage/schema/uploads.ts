import { date, integer, table, text } from '../engine/fields';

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

/** A photo or file of a document, payment or visit. It is deleted after the upload. */
export const salesperson_upload_v2 = table('upload_filename', upload, { index: ['upload_bind_id'] });

/** Replaced by `salesperson_upload_v2`. */
export const salesperson_upload = table('upload_image', upload);

/** An attachment type that the company offers. */
export const salesperson_upload_type = table('type_name', {
  type_name: text,
  type_status: integer,
});
