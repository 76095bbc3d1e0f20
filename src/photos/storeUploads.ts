import { NO, YES } from '@/foundation/constants/values';
import { messageOf } from '@/platform/messageOf';
import { flush } from '@/platform/sqlite';
import { withCompanyDB } from '@/storage/files/activeStore';
import { activeSalesperson } from '@/storage/files/companyList';
import type { UploadImageRecord } from '@/storage/readers/uploadRecord';
import type { CompanyStore, Draft } from '@/storage/schema/tables';

/** Stores photos, files and signatures until they are sent with their document, payment or visit. */

/** The salesperson and time are set when the upload is stored. */
export type SalespersonUploadObj = Omit<UploadImageRecord, 'salesperson_id' | 'taken_time'>;

const toRow = (upload: SalespersonUploadObj): Draft<'salesperson_upload_v2'> => ({
  upload_filename: upload.filename,
  upload_image: upload.base64data,
  upload_type_name: upload.type_name,
  upload_remark: upload.remark,
  upload_salesperson_id: activeSalesperson(),
  upload_location: upload.location,
  upload_bind_id: upload.bind_id,
  upload_bind_type: upload.bind_type,
  taken_date: new Date(),
});

const store = (db: CompanyStore, upload: SalespersonUploadObj): string => {
  let answer: string = YES;
  db.attempt(
    () => db.upsert('salesperson_upload_v2', toRow(upload)),
    (error) => {
      answer = messageOf(error);
    },
  );
  return answer;
};

const storeAll = (uploads: readonly SalespersonUploadObj[]): Promise<string[]> =>
  withCompanyDB(
    async (db) => {
      try {
        const answers = db.write(() => uploads.map((upload) => store(db, upload)));
        await flush();
        return answers;
      } catch (error) {
        return uploads.map(() => messageOf(error));
      }
    },
    uploads.map(() => NO),
  );

/**
 * Returns `YES` once the upload is saved, otherwise the reason. Replaces an existing upload with the same
 * file name.
 */
export const insertImage = async (upload: SalespersonUploadObj): Promise<string> =>
  (await storeAll([upload]))[0] ?? NO;

/**
 * Calls `done` for each upload with the result described for `insertImage`. A failure doesn't affect the
 * others.
 */
export const insertMultiImage = async (
  uploads: readonly SalespersonUploadObj[],
  done: (answer: string) => void,
): Promise<void> => {
  for (const answer of await storeAll(uploads)) done(answer);
};

/** Stores all uploads or none. Returns whether they are saved. */
export const insertTogether = (uploads: readonly SalespersonUploadObj[]): Promise<boolean> =>
  withCompanyDB(async (db) => {
    db.upsert('salesperson_upload_v2', uploads.map(toRow));
    await flush();
    return true;
  }, false);

/** Changes the type of stored uploads and sets their date to now. Returns whether the change is saved. */
export const retypeUploads = (
  types: readonly (readonly [filename: string, type: string])[],
): Promise<boolean> =>
  withCompanyDB(async (db) => {
    db.write(() => {
      for (const [upload_filename, upload_type_name] of types) {
        db.from('salesperson_upload_v2')
          .where({ upload_filename })
          .update({ upload_type_name, taken_date: new Date() });
      }
    });
    await flush();
    return true;
  }, false);

export { deletePhotoByFilename as deleteUploadByName } from '@/storage/delete/uploads';
