/*
 * Turns a stored upload into the record for screens and requests.
 */
import type { Row } from '../schema/tables';

/** A photo, file or signature in the format of screens and requests. */
export interface UploadImageRecord {
  readonly salesperson_id: number | string;
  readonly filename: string;
  readonly base64data: string;
  readonly taken_time: Date | string;
  readonly location: string | null;
  readonly remark: string | null;
  readonly type_name: string;
  readonly bind_id: string;
  readonly bind_type: string;
}

/**
 * The salesperson comes from the caller, not from the row's own upload_salesperson_id. The row's
 * date is used only if taken_time is omitted or undefined; the other fields are copied unchanged.
 */
export const toUploadRecord = (
  row: Row<'salesperson_upload_v2'>,
  salesperson_id: number | string,
  taken_time: Date | string = row.taken_date,
): UploadImageRecord => ({
  salesperson_id,
  filename: row.upload_filename,
  base64data: row.upload_image,
  taken_time,
  location: row.upload_location,
  remark: row.upload_remark,
  type_name: row.upload_type_name,
  bind_id: row.upload_bind_id,
  bind_type: row.upload_bind_type,
});
