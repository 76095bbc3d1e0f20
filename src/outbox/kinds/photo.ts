import { YES } from '@/foundation/constants/values';
import { getFormattedDateTime } from '@/foundation/helper/dateTexts';
import { uploadSingleImage } from '@/server/action/uploads';
import { among } from '@/storage/engine/conditions';
import { toUploadRecord, type UploadImageRecord } from '@/storage/readers/uploadRecord';
import { type Kind, storedIn } from '../kind';

/** Photos, files and signatures. Those of a record are sent with it automatically. */
export const photo: Kind = {
  ...storedIn('salesperson_upload_v2', 'upload_filename', 'upload_salesperson_id'),
  // A picture never changes under its name, and reading it is slow.
  contents: (db, names) =>
    new Map(
      db
        .from('salesperson_upload_v2')
        .where(among('upload_filename', names))
        .pick('upload_filename', 'upload_bind_id', 'upload_type_name', 'upload_remark')
        .map((row) => [row.upload_filename, row]),
    ),
  wireRecord: (db, { id }) => {
    const row = db.get('salesperson_upload_v2', id);
    return row && toUploadRecord(row, row.upload_salesperson_id, getFormattedDateTime(row.taken_date));
  },
  post: async (record: UploadImageRecord, { client }) => ({
    isTaken: (await uploadSingleImage(record, client)) === YES,
  }),
};
